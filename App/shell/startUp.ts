import { DEFAULT_CHANNEL_ID } from '../config/brand'
import { hideBootSplash } from '../platform/bootSplash'
// Reads the page's address, which is gone when the first screen has come.
import '../platform/installReferrer'
import { createChannel } from '../platform/notifications'
import { firebaseAppOpenEvent } from '../services/analytics/firebaseEvents'
import { followSignInOfOtherTabs } from '../services/session/followSignInOfOtherTabs'

/** Runs beside the first drawing: none of these waits for another, and a failure of one stops nothing. */
export function startServices(): () => void {
  const runSafely = (step: () => unknown) => Promise.resolve().then(step).catch(reportStartFailure)
  void runSafely(() => createChannel({ id: DEFAULT_CHANNEL_ID, name: 'Default Channel' }))
  void runSafely(firebaseAppOpenEvent)
  const splashTimer = setTimeout(() => void runSafely(hideBootSplash), 500)
  const stopFollowing = followSignInOfOtherTabs()
  return () => {
    clearTimeout(splashTimer)
    stopFollowing()
  }
}

const reportStartFailure = (error: unknown) => console.warn('Start-up:', error instanceof Error ? error.message : error)
