import { useEffect, useState } from 'react'
import { considerSavedOutletSelection, showOrderTypeView } from '../../../config/flags'
import { Screens } from '../../../config/Screens'
import {
  UPDATE_REFRESH_HOME,
  UPDATE_SHOW_CLOSED_MODAL,
  UPDATE_SHOW_LOCKER_NUDGE,
  UPDATE_SHOW_PROMOS_NUDGE,
} from '../../../core/AppActionTypes'
import { dispatchAction, getAppState, useAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { isActive, type StoreData } from '../../../records/outlet'
import { chooseOrderType } from '../../../services/outlets/orderTypes'
import { useGpsState } from '../../../services/outlets/useGpsState'
import { useIsHomeFocused } from '../useIsHomeFocused'
import { applyOutletToOrder, needsOrderType, restoreOrderType } from './orderTypeDecision'

type Facts = {
  /** The outlet's record: a new object each time it arrives */
  outletRecord?: StoreData
  /** The update prompt is open, and nothing else may show. */
  mustUpdate: boolean
  /** A table's link is being checked, which may set the order type to dine-in. */
  isCheckingTable: boolean
  /** The server has sent a banner that hasn't been shown yet. */
  hasNewNudge: boolean
}

/**
 * Decides which sheet the home screen shows, one at a time: first the order type, then the location. The notice of a
 * closed outlet, the popup banner and the strip of offers wait until both are settled.
 */
export function useExploreSheets({ outletRecord, mustUpdate, isCheckingTable, hasNewNudge }: Facts) {
  const orderTypePrompt = useOrderTypePrompt()
  const [choosesTable, setChoosesTable] = useState(false)
  // Sheets cover all screens, so wait until no other screen is open.
  const mayShow = useIsHomeFocused() && !mustUpdate && !isCheckingTable
  const locationPrompt = useLocationPrompt()
  const areTypesSettled = !showOrderTypeView || orderTypePrompt.isWanted === false

  useEffect(() => {
    if (outletRecord) void applyOutletToOrder(outletRecord).then(orderTypePrompt.recheck)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each record
  }, [outletRecord])
  useClosedOutlet(areTypesSettled && locationPrompt.isWanted === false)
  useNudges(areTypesSettled && locationPrompt.isWanted !== true && !mustUpdate, hasNewNudge)

  function startDineInScan() {
    const { orderType: previousOrderType } = getAppState()
    setChoosesTable(false)
    const end = () => dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
    NavigationService.navigate(Screens.LocationLoadingScreen, {
      source: 'dine in',
      showSelectOrderTypeBottomSheet: () => void chooseOrderType(previousOrderType || '').then(orderTypePrompt.recheck),
      onTableDataReceived: end,
    })
  }

  return {
    isOrderTypeWanted: orderTypePrompt.isWanted === true,
    showsOrderType: mayShow && showOrderTypeView && orderTypePrompt.isWanted === true && !choosesTable,
    showsTableChoice: mayShow && choosesTable,
    showsLocation: mayShow && locationPrompt.isWanted === true && areTypesSettled,
    onOrderTypeClosed(_orderType?: number | '', noneAvailable?: boolean) {
      if (noneAvailable) orderTypePrompt.giveUp()
      else orderTypePrompt.recheck()
    },
    chooseTable: () => setChoosesTable(true),
    onTableChoiceClosed() {
      setChoosesTable(false)
      orderTypePrompt.recheck()
    },
    startDineInScan,
    onLocationClosed: locationPrompt.end,
  }
}

/** `isWanted` is undefined until the outlet's record and the saved order type have been read. */
function useOrderTypePrompt() {
  const isMissing = useAppState(state => needsOrderType(state.orderType, state.orderTypeList))
  const [isChecked, setIsChecked] = useState<boolean>()
  // Restore it before the feed arrives: if the header showed the order types later, the feed would move down.
  useEffect(() => void restoreOrderType(), [])
  return {
    isWanted: isChecked && isMissing,
    recheck: () => void restoreOrderType().then(() => setIsChecked(true)),
    /** For outlets that offer no order types */
    giveUp: () => setIsChecked(false),
  }
}

function useLocationPrompt() {
  const { isReady, isGpsEnabled, permissionAvailable, checkGpsStatus } = useGpsState()
  const isDisabled = useAppState(state => state.disableLocationModal)
  const [isWanted, setIsWanted] = useState<boolean>()
  // eslint-disable-next-line react-hooks/exhaustive-deps -- only when the tab opens
  useEffect(() => void checkGpsStatus(), [])
  useEffect(() => {
    if (!isReady || considerSavedOutletSelection) return
    const decision = setTimeout(() => {
      const { deepLinkBusinessUri, disableLocationModal } = getAppState()
      const isOff = isGpsEnabled === false || permissionAvailable === false
      setIsWanted(isOff && !deepLinkBusinessUri && !disableLocationModal)
    }, 200)
    return () => clearTimeout(decision)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- decided once, by what the phone has reported until then
  }, [isReady])
  return { isWanted: isWanted && !isDisabled, end: () => setIsWanted(false) }
}

function useClosedOutlet(isSettled: boolean) {
  const outlet = useAppState(state => state.currentStoreData)
  useEffect(() => {
    // The outlet may have closed or opened while the app was in the background.
    if (isSettled && outlet) dispatchAction({ type: UPDATE_SHOW_CLOSED_MODAL, showClosedModal: !isActive(outlet) })
  }, [isSettled, outlet])
}

/** The popup comes first. The strip of offers shows only if there is no popup, or after it was closed. */
function useNudges(isSettled: boolean, hasNewNudge: boolean) {
  const mayShow = useAppState(state => state.disableLocationModal) && isSettled
  const popup = useAppState(state => state.showLockerNudge)
  const hasTooltip = useAppState(state => state.showLocTooltip)
  useEffect(() => {
    if (!mayShow) return
    if (popup === 'def' && hasNewNudge && !hasTooltip)
      dispatchAction({ type: UPDATE_SHOW_LOCKER_NUDGE, showLockerNudge: true })
    if (popup === false) dispatchAction({ type: UPDATE_SHOW_PROMOS_NUDGE, showPromosNudge: true })
  }, [mayShow, popup, hasTooltip, hasNewNudge])
}
