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
  /** The outlet's record, each time that it has come anew */
  outletRecord?: StoreData
  /** Nothing else may show over the prompt to update. */
  mustUpdate: boolean
  /** The customer may be about to sit down, and then the order type is known. */
  isCheckingTable: boolean
  /** The platform has sent a nudge that was not shown yet. */
  hasNewNudge: boolean
}

/**
 * What the feed asks the customer before anything else: one question after the other, the order type first. Whatever
 * else wants to show on the home screen waits for the last answer.
 */
export function useExploreSheets({ outletRecord, mustUpdate, isCheckingTable, hasNewNudge }: Facts) {
  const orderTypePrompt = useOrderTypePrompt()
  const [choosesTable, setChoosesTable] = useState(false)
  // Sheets lie over all screens, so they wait while another one is open.
  const mayShow = useIsHomeFocused() && !mustUpdate && !isCheckingTable
  const locationPrompt = useLocationPrompt()
  const areTypesSettled = !showOrderTypeView || orderTypePrompt.isWanted === false

  useEffect(() => {
    if (outletRecord) void applyOutletToOrder(outletRecord).then(orderTypePrompt.recheck)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- for each record once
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

/** `isWanted` is undefined until the outlet and the device have told what is known. */
function useOrderTypePrompt() {
  const isMissing = useAppState(state => needsOrderType(state.orderType, state.orderTypeList))
  const [isChecked, setIsChecked] = useState<boolean>()
  // The types have their place before the feed comes, and nothing moves down for them.
  useEffect(() => void restoreOrderType(), [])
  return {
    isWanted: isChecked && isMissing,
    recheck: () => void restoreOrderType().then(() => setIsChecked(true)),
    /** The outlet offers nothing to choose from. */
    giveUp: () => setIsChecked(false),
  }
}

function useLocationPrompt() {
  const { isReady, isGpsEnabled, permissionAvailable, checkGpsStatus } = useGpsState()
  const isDisabled = useAppState(state => state.disableLocationModal)
  const [isWanted, setIsWanted] = useState<boolean>()
  // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the tab opens
  useEffect(() => void checkGpsStatus(), [])
  useEffect(() => {
    if (!isReady || considerSavedOutletSelection) return
    const decision = setTimeout(() => {
      const { deepLinkBusinessUri, disableLocationModal } = getAppState()
      const isOff = isGpsEnabled === false || permissionAvailable === false
      setIsWanted(isOff && !deepLinkBusinessUri && !disableLocationModal)
    }, 200)
    return () => clearTimeout(decision)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- decided once, on what the phone has answered by then
  }, [isReady])
  return { isWanted: isWanted && !isDisabled, end: () => setIsWanted(false) }
}

function useClosedOutlet(isSettled: boolean) {
  const outlet = useAppState(state => state.currentStoreData)
  useEffect(() => {
    if (isSettled && outlet && !isActive(outlet))
      dispatchAction({ type: UPDATE_SHOW_CLOSED_MODAL, showClosedModal: true })
  }, [isSettled, outlet])
}

/** The popup comes first; the strip of offers waits until it is known that there is none. */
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
