import { useEffect, useState } from 'react'
import { Screens } from '../../config/Screens'
import { UPDATE_SHOW_LOADER } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import type { DeliveryAddress } from '../../records/address'
import type { StoreSelectionReply } from '../../records/outlet'
import { SCREEN_OUTLET_SELECTION_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { GET_STORE_SELECTION_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'
import { buildCityGroups, type CityGroup } from './cityGroups'

/** The content is loaded after the screen has slid in. */
const SLIDE_IN_MS = 500

/** Loads the saved addresses and the cities. If a link names a locality, its outlets open at once. */
export function useStoreSelection(params: Routes['StoreSelectorScreenNew'], isFocused: () => boolean) {
  const [isLoading, setIsLoading] = useState(true)
  const [hasFailed, setHasFailed] = useState(false)
  const [addresses, setAddresses] = useState<DeliveryAddress[]>([])
  const [cityGroups, setCityGroups] = useState<CityGroup[]>([])

  function show({ address_list = [], city }: StoreSelectionReply) {
    const known = getAppState().addressesListResponse?.rows
    setAddresses(known?.length ? known : address_list)
    if (!city) return
    setCityGroups(buildCityGroups(city))
    const { source, locality } = params ?? {}
    if (locality && isFocused())
      NavigationService.navigate(Screens.NearestStoreListScreen, { cityData: null, source, locality })
  }

  async function load() {
    setIsLoading(true)
    setHasFailed(false)
    const user = await getUserData()
    const url = GET_STORE_SELECTION_API(user?.contactMappingId ?? '')
    const reply = await fetchReply<StoreSelectionReply>(url)
    setIsLoading(false)
    setHasFailed(!reply?.city)
    if (reply) show(reply)
  }

  useEffect(() => {
    void trackOutletScreen(SCREEN_OUTLET_SELECTION_SCRN)
    dispatchAction({ type: UPDATE_SHOW_LOADER, showLoader: false })
    const start = setTimeout(load, SLIDE_IN_MS)
    return () => clearTimeout(start)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  return { isLoading, hasFailed, load, addresses, cityGroups }
}
