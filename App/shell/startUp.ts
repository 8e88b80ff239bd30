import { DEFAULT_CHANNEL_ID } from '../config/brand'
import { buildSetting } from '../config/buildSettings'
import { hideBootSplash } from '../platform/bootSplash'
// Imported early: it reads the page's URL, which is cleared when the first screen opens.
import '../platform/installReferrer'
import { createChannel } from '../platform/notifications'
import { isBrowser } from '../platform/phoneOs'
import { showFieldAboveKeyboard } from '../platform/showFieldAboveKeyboard'
import { firebaseAppOpenEvent } from '../services/analytics/firebaseEvents'
import { followOpeningHours } from '../services/outlets/followOpeningHours'
import { prolongBankLocks } from '../services/payments/orderLock'
import { followSignInOfOtherTabs } from '../services/session/followSignInOfOtherTabs'

/** Starts all services at once, beside the first render. A failure of one doesn't stop the others. */
export function startServices(): () => void {
  reportMissingSettings()
  const runSafely = (step: () => unknown) => Promise.resolve().then(step).catch(reportStartFailure)
  void runSafely(() => createChannel({ id: DEFAULT_CHANNEL_ID, name: 'Default Channel' }))
  void runSafely(firebaseAppOpenEvent)
  void runSafely(prolongBankLocks)
  const splashTimer = setTimeout(() => void runSafely(hideBootSplash), 500)
  const stops = [followSignInOfOtherTabs(), followOpeningHours(), showFieldAboveKeyboard()]
  return () => {
    clearTimeout(splashTimer)
    for (const stop of stops) stop()
  }
}

const reportStartFailure = (error: unknown) => console.warn('Start-up:', error instanceof Error ? error.message : error)

function reportMissingSettings() {
  const needed = ['API_URL', 'salt_key', ...(isBrowser ? ['GATEWAY_SCRIPT_URL'] : [])]
  const missing = needed.filter(name => !buildSetting(name))
  if (missing.length) console.error(`Settings are missing: ${missing.join(', ')}. See .env.example.`)
}
