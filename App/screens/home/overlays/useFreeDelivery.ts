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

/** Is the order to be brought, as far as is known? Nobody else gains from free delivery. */
export const isForDelivery = ({ orderType, currentStoreData: outlet }: AppState) =>
  (!showOrderTypeView || sameId(orderType, ORDER_TYPES.DELIVERY)) && isOn(outlet ? outlet.onlineDeliveryOn : 0)

/** What the cart's growing has just earned; null most of the time. It waits until the sheet about an item is closed. */
export function useFreeDelivery() {
  const [reached, setReached] = useState<FreeDelivery | null>(null)
  const [isSheetOpen, setIsSheetOpen] = useState(false)
  const mayShow = useAppState(state => isForDelivery(state) && !state.disableFreeDeliveryModal)
  useEffect(() => BOTTOM_SHEET_STATE_CHANGE.listen(setIsSheetOpen), [])
  useEffect(() => watchCart(setReached), [])
  return { reached: mayShow && !isSheetOpen ? reached : null, end: () => setReached(null) }
}

/** The line must have come to the cart, and its card to rest, before anything covers them (ms). */
const CELEBRATION_DELAY_MS = 500

/** Watches without drawing anything: most changes of a cart reach nothing. */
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
      // In the cart itself the bill says it.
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
