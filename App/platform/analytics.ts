import { getAnalytics, logEvent as logFirebaseEvent } from '@react-native-firebase/analytics'
import { buildSetting } from '../config/buildSettings'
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

type Facebook = typeof import('react-native-fbsdk-next')
let facebook: Promise<Facebook> | undefined

/** Starts Facebook with the first event. Its package wants the app's id as soon as it is loaded, else Android ends the app. */
const startFacebook = () =>
  (facebook ??= import('react-native-fbsdk-next').then(started => {
    started.Settings.initializeSDK()
    return started
  }))

/** An event is never worth a failed order: whatever goes wrong ends here. */
async function quietly(send: (facebook: Facebook) => void) {
  if (!buildSetting('FACEBOOK_APP_ID')) return
  try {
    send(await startFacebook())
  } catch (error) {
    console.debug('Facebook event not sent:', error)
  }
}

export const logEvent: Analytics['logEvent'] = async (name, values = {}) => {
  await logFirebaseEvent(getAnalytics(), name, sendable(values))
}

export const logFacebookEvent: Analytics['logFacebookEvent'] = (name, values, value = 0) =>
  void quietly(({ AppEventsLogger }) => AppEventsLogger.logEvent(name, amount(value), flat(values)))

export const logFacebookPurchase: Analytics['logFacebookPurchase'] = (value, currency, values) =>
  void quietly(({ AppEventsLogger }) => AppEventsLogger.logPurchase(amount(value), currency, flat(values)))

export const logAggregatedEvent: Analytics['logAggregatedEvent'] = (name, value, currency, values) =>
  void quietly(({ AEMReporterIOS }) =>
    AEMReporterIOS.logAEMEvent(name, amount(value), currency, values && flat(values)),
  )

export const setAnalyticsUser: Analytics['setAnalyticsUser'] = id =>
  void quietly(({ AppEventsLogger }) => AppEventsLogger.setUserID(id))

export const setAnalyticsUserDetails: Analytics['setAnalyticsUserDetails'] = details =>
  void quietly(({ AppEventsLogger }) => AppEventsLogger.setUserData(details))
