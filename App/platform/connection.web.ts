import { isInForeground, onForeground } from './appLifecycle'
import type { IsOffline, OnOnline } from './connection.types'

export const isOffline: IsOffline = () => !navigator.onLine

/** A hidden page waits until the customer returns to it. */
export const onOnline: OnOnline = listener => {
  let isWaiting = false
  function report() {
    isWaiting = !isInForeground()
    if (!isWaiting) listener()
  }
  const reportIfWaiting = () => isWaiting && report()
  addEventListener('online', report)
  const stopListening = onForeground(reportIfWaiting)
  return () => {
    removeEventListener('online', report)
    stopListening()
  }
}
