import { useEffect, useRef, useState } from 'react'
import { Screens } from '../../../config/Screens'
import { UPDATE_REFRESH_HOME } from '../../../core/AppActionTypes'
import { dispatchAction, getAppState, useAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { phoneOs } from '../../../platform/phoneOs'
import { showFailure, showToast } from '../../../platform/toasts'
import type { DeliveryAddress } from '../../../records/address'
import { type Loose, sameId } from '../../../records/readers'
import { loadAddressBook } from '../../../services/outlets/addressBook'
import { explainLocationSettings, locateCustomer, type LocateProblem } from '../../../services/outlets/locateCustomer'
import { findNearestOpenOutlet } from '../../../services/outlets/nearestOpenOutlet'
import { openOutletSelector } from '../../../services/outlets/outletSelector'
import { suppressLocationPrompt } from '../../../services/outlets/suppressLocationPrompt'
import { switchStore } from '../../../services/outlets/switchStore'
import { getUserData, saveStoreAddress } from '../../../services/storage/storageHelpers'

const LOCATE_TIMEOUT_MS = 60_000
const CLOSE_DELAY_MS = 200

export type LocationSheetOwner = {
  showSheet: boolean
  /** If given, closing also suppresses the location prompt until the next start. */
  onClose?: () => void
  locationBottomSheetShown?: () => void
}

type Search = 'position' | 'address'
type SearchPosition = { latitude?: Loose; longitude?: Loose }

/** Provides the sheet's actions: find the open outlet nearest to the customer or to an address, or search by hand. */
export function useLocationSheet({ showSheet, onClose, locationBottomSheetShown }: LocationSheetOwner) {
  const addressBook = useAppState(state => state.addressesListResponse)
  const [isLoading, setIsLoading] = useState(false)
  const [search, setSearch] = useState<Search | null>(null)
  const isOpen = useRef(false)
  const isSearching = useRef(false)
  const isWanted = () => isOpen.current

  useEffect(() => {
    if (!showSheet) return
    isOpen.current = true
    void loadAddresses()
  }, [showSheet])
  useEffect(() => () => void (isOpen.current = false), [])

  async function loadAddresses() {
    if (getAppState().addressesListResponse || !(await getUserData())) return
    setIsLoading(true)
    await loadAddressBook()
    setIsLoading(false)
  }

  /** The sheet calls this a second time after its closing animation. */
  function close() {
    if (!isOpen.current) return
    isOpen.current = false
    endSearch()
    if (!onClose) return
    onClose()
    locationBottomSheetShown?.()
    suppressLocationPrompt()
  }

  function startSearch(newSearch: Search): boolean {
    if (isSearching.current) return false
    isSearching.current = true
    setSearch(newSearch)
    return true
  }
  function endSearch() {
    isSearching.current = false
    setSearch(null)
  }

  async function enable() {
    if (!startSearch('position')) return
    const found = await locateCustomer({ timeout: LOCATE_TIMEOUT_MS, isWanted })
    if (typeof found !== 'string') return goToNearestOutlet(found, null)
    if (isWanted()) await explainLocateProblem(found)
    endSearch()
  }

  const pickAddress = (address: DeliveryAddress) => {
    if (startSearch('address')) void goToNearestOutlet(address, address)
  }

  async function goToNearestOutlet(position: SearchPosition, address: DeliveryAddress | null) {
    // Null if no open outlet is near, undefined without a reply
    const outlet = await findNearestOpenOutlet(position)
    if (!isWanted()) return endSearch()
    if (outlet === undefined) {
      endSearch()
      return showFailure()
    }
    if (outlet === null) return openSelector('home', true)
    const current = getAppState().currentStoreData
    if (current && sameId(outlet.id, current.id)) {
      dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
      void saveStoreAddress(address)
    } else if (!(await switchStore(outlet, { address, goToExplore: false }))) {
      return endSearch()
    }
    setTimeout(close, CLOSE_DELAY_MS)
  }

  function openSelector(source: string, showNoNearestOutletMsg?: boolean) {
    close()
    openOutletSelector({ source, showNoNearestOutletMsg })
  }
  function searchByName() {
    close()
    NavigationService.navigate(Screens.OutletSearchScreen)
  }

  return {
    addresses: addressBook?.rows?.slice(0, 2) ?? [],
    isLoading,
    search,
    enable,
    pickAddress,
    close,
    viewAll: () => openSelector('location_bottom_sheet'),
    searchByName,
  }
}

const NOT_GRANTED = 'Location permission not granted'

async function explainLocateProblem(problem: LocateProblem) {
  const isIphone = phoneOs() === 'ios'
  if (problem === 'blocked' || problem === 'disabled') {
    const goesToSettings = await explainLocationSettings(problem)
    if (isIphone && problem === 'blocked' && !goesToSettings) showToast(NOT_GRANTED)
  } else if (problem === 'denied' || problem === 'coarse') {
    showToast(NOT_GRANTED)
    // If an iPhone gives no clear permission now, asking again would not help.
    if (isIphone) suppressLocationPrompt()
  } else if (problem !== 'off' && problem !== 'CANCELLED') {
    showFailure()
  }
}
