import { isInForeground, onForeground } from '../../platform/appLifecycle'
import { HOUR_MS, timeSince } from '../texts/dateHelpers'

/** If the customer returns after this time, what the server has sent is loaded again. */
export const STALE_AFTER_MS = 30 * 60_000

/** `isTouch`: the customer is touching the page, and may be pressing a button. */
type ReturnListener = (isTouch: boolean) => void

const listeners = new Set<ReturnListener>()
let returnedAt = Date.now()
// A push message can start the app hours before the customer opens it.
onForeground(isActive => void (isActive && (returnedAt = Date.now())))

/**
 * Calls the listener when the customer returns to the app. An app that stays in the foreground reports a return at the
 * first touch after half an hour, and when the outlet opens or closes.
 */
export function onReturnToApp(listener: ReturnListener): () => void {
  listeners.add(listener)
  const stopListening = onForeground(isActive => {
    if (!isActive) return
    returnedAt = Date.now()
    listener(false)
  })
  return () => {
    listeners.delete(listener)
    stopListening()
  }
}

export function reportReturn(isTouch = false) {
  returnedAt = Date.now()
  for (const listener of listeners) listener(isTouch)
}

/** The view around the whole app calls it for each touch and each move of a mouse. */
export const reportTouch = () => void (timeSince(returnedAt) >= STALE_AFTER_MS && reportReturn(true))

const ABSENT_AFTER_MS = 2 * HOUR_MS

/** False if the app is in the background, or open without a touch for two hours. */
export const isCustomerPresent = () => isInForeground() && timeSince(returnedAt) < ABSENT_AFTER_MS
