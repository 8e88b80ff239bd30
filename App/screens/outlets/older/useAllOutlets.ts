import { useEffect, useRef, useState } from 'react'
import { BusinessData } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { getAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { phoneOs } from '../../../platform/phoneOs'
import type { DeliveryAddress } from '../../../records/address'
import type { StoreData } from '../../../records/outlet'
import { SCREEN_OUTLET_SELECTION_SCRN } from '../../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../../services/analytics/firebaseEvents'
import { fetchAddresses } from '../../../services/outlets/addressBook'
import { loadAllOutlets } from '../../../services/outlets/allOutlets'
import { markClosedOutlets } from '../../../services/outlets/openingHours'
import { isLoggedIn } from '../../../services/storage/storageHelpers'
import { withCityHeadings } from '../outletCardTexts'

/** The content is loaded after the screen has slid in. */
const SLIDE_IN_MS = 300

/**
 * Loads all outlets and the saved addresses. At the start of the app, a brand's only outlet is chosen automatically.
 */
export function useAllOutlets(source: string | undefined, choose: (outlet: StoreData) => void) {
  const [isLoading, setIsLoading] = useState(true)
  const [outlets, setOutlets] = useState<StoreData[]>()
  const [addresses, setAddresses] = useState<DeliveryAddress[]>([])
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isOpen = useRef(true)

  async function show(stores: StoreData[]) {
    const listed = markClosedOutlets(withCityHeadings(stores))
    setOutlets(listed)
    const mustSignIn = phoneOs() === 'android' && !(await isLoggedIn())
    if (!isOpen.current) return
    if (!mustSignIn && source === 'app start' && listed.length === 1) {
      timer.current = setTimeout(() => {
        setIsLoading(false)
        choose(listed[0])
      }, 400)
      return
    }
    setIsLoading(false)
    if (mustSignIn) timer.current = setTimeout(openLogin, 200)
  }

  function load() {
    setIsLoading(true)
    void loadAllOutlets().then(stores => (stores ? show(stores) : setIsLoading(false)))
    const known = getAppState().addressesListResponse
    if (known) return setAddresses(known.rows ?? [])
    void fetchAddresses(BusinessData.PARENT_ID).then(book => book?.rows && setAddresses(book.rows))
  }

  useEffect(() => {
    void trackOutletScreen(SCREEN_OUTLET_SELECTION_SCRN)
    timer.current = setTimeout(load, SLIDE_IN_MS)
    return () => {
      isOpen.current = false
      clearTimeout(timer.current)
    }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  return { isLoading, hasFailed: !isLoading && !outlets, load, outlets: outlets ?? [], addresses }
}

const openLogin = () => NavigationService.navigateAndReset(Screens.LoginScreen, { nextRoute: 'current location' })
