import { getAnalytics, logEvent as logFirebaseEvent } from '@react-native-firebase/analytics'
import { AEMReporterIOS, AppEventsLogger, Settings } from 'react-native-fbsdk-next'
import type { Analytics, EventValues } from './analytics.types'

/** Leaves out what is missing or no number: a single such value costs the whole event, on iPhones even the app. */
const sendable = (values: EventValues): EventValues =>
  JSON.parse(JSON.stringify(values), (_key, value) => value ?? undefined)

/** Facebook takes texts and numbers only, so lists travel as their JSON text. */
const flat = (values: EventValues = {}): Record<string, string | number> =>
  Object.fromEntries(
    Object.entries(sendable(values)).map(([name, value]) => [
      name,
      typeof value === 'number' ? value : typeof value === 'string' ? value : JSON.stringify(value),
    ]),
  )
const amount = (value: number) => (Number.isFinite(value) ? value : 0)

// Facebook starts here, with the first event, and not by itself when the phone opens the app.
let started = false

/** An event is never worth a failed order: whatever goes wrong ends here. */
function quietly(send: () => void) {
  try {
    if (!started) Settings.initializeSDK()
    started = true
    send()
  } catch (error) {
    console.debug('Facebook event not sent:', error)
  }
}

export const logEvent: Analytics['logEvent'] = async (name, values = {}) => {
  await logFirebaseEvent(getAnalytics(), name, sendable(values))
}

export const logFacebookEvent: Analytics['logFacebookEvent'] = (name, values, value = 0) =>
  quietly(() => AppEventsLogger.logEvent(name, amount(value), flat(values)))

export const logFacebookPurchase: Analytics['logFacebookPurchase'] = (value, currency, values) =>
  quietly(() => AppEventsLogger.logPurchase(amount(value), currency, flat(values)))

export const logAggregatedEvent: Analytics['logAggregatedEvent'] = (name, value, currency, values) =>
  quietly(() => AEMReporterIOS.logAEMEvent(name, amount(value), currency, values && flat(values)))

export const setAnalyticsUser: Analytics['setAnalyticsUser'] = id => quietly(() => AppEventsLogger.setUserID(id))

export const setAnalyticsUserDetails: Analytics['setAnalyticsUserDetails'] = details =>
  quietly(() => AppEventsLogger.setUserData(details))
