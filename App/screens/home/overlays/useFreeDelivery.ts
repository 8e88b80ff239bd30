import { useEffect, useState } from 'react'
import { ORDER_TYPES } from '../../../config/brand'
import { showOrderTypeView } from '../../../config/flags'
import { getAppState, subscribeToAppState, useAppState } from '../../../core/AppContext'
import type { AppState } from '../../../core/appState'
import { isOn, sameId } from '../../../records/readers'
import { cartLinesTotal } from '../../../services/cart/localTotal'
import { BOTTOM_SHEET_STATE_CHANGE } from '../../../services/menu/itemEvents'
import { getAddedMenuItems } from '../../../services/storage/storageHelpers'
import { type FreeDelivery, freeDeliveryOf, noFreeDelivery, watchFreeDelivery } from './freeDelivery'

/** Returns true if the order will be delivered, as far as is known: only then does free delivery matter. */
export const isForDelivery = ({ orderType, currentStoreData: outlet }: AppState) =>
  (!showOrderTypeView || sameId(orderType, ORDER_TYPES.DELIVERY)) && isOn(outlet ? outlet.onlineDeliveryOn : 0)

/** `reached` is the free delivery that was just earned, or null. It waits while the sheet of an item is open. */
export function useFreeDelivery() {
  const [reached, setReached] = useState<FreeDelivery | null>(null)
  const [isSheetOpen, setIsSheetOpen] = useState(false)
  const mayShow = useAppState(state => isForDelivery(state) && !state.disableFreeDeliveryModal)
  useEffect(() => BOTTOM_SHEET_STATE_CHANGE.listen(setIsSheetOpen), [])
  useEffect(() => watchCart(setReached), [])
  return { reached: mayShow && !isSheetOpen ? reached : null, end: () => setReached(null) }
}

/** Gives the customer time to see the item arrive in the cart, before the celebration covers it. */
const CELEBRATION_DELAY_MS = 500

/** Subscribes outside React, because most changes of the cart need no render here. */
function watchCart(onReached: (delivery: FreeDelivery) => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isStopped = false
  let stopWatching = () => {}
  let known = noFreeDelivery

  async function start() {
    const linesAtStart = await storedLineCount()
    const isReached = watchFreeDelivery(linesAtStart)
    function check() {
      const state = getAppState()
      const lines = state.addedMenuItems
      known = freeDeliveryOf(state.currentStoreData, known)
      const total = cartLinesTotal(lines, state.menuFeedResponse)
      const mayCelebrate = isForDelivery(state) && !state.disableFreeDeliveryModal
      if (!isReached({ lineCount: lines.length, total, amount: known.amount }, mayCelebrate)) return
      const delivery = known
      clearTimeout(timer)
      // The cart screen is open: its bill already shows the free delivery.
      timer = setTimeout(() => getAppState().disableFreeDeliveryModal || onReached(delivery), CELEBRATION_DELAY_MS)
    }
    if (isStopped) return
    check()
    stopWatching = subscribeToAppState(check)
  }
  void start()
  return () => {
    isStopped = true
    stopWatching()
    clearTimeout(timer)
  }
}

async function storedLineCount(): Promise<number> {
  try {
    const stored = await getAddedMenuItems()
    return JSON.parse(stored ?? '[]').length || 0
  } catch {
    return 0
  }
}
