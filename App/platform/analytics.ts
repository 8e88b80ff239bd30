import { getAnalytics, logEvent as logFirebaseEvent } from '@react-native-firebase/analytics'
import { buildSetting } from '../config/buildSettings'
import type { Analytics, EventValues } from './analytics.types'

/** Leaves out what is missing or no number: a single such value costs the whole event, on iPhones even the app. */
const removeEmptyValues = (values: EventValues): EventValues =>
  JSON.parse(JSON.stringify(values), (_key, value) => value ?? undefined)

/** Facebook takes texts and numbers only, so lists travel as their JSON text. */
const flatten = (values: EventValues = {}): Record<string, string | number> =>
  Object.fromEntries(
    Object.entries(removeEmptyValues(values)).map(([name, value]) => [
      name,
      typeof value === 'number' ? value : typeof value === 'string' ? value : JSON.stringify(value),
    ]),
  )
const toFiniteAmount = (value: number) => (Number.isFinite(value) ? value : 0)

type Facebook = typeof import('react-native-fbsdk-next')
let facebook: Promise<Facebook> | undefined

/** Starts Facebook with the first event. Its package wants the app's id as soon as it is loaded, else Android ends the app. */
const startFacebook = () =>
  (facebook ??= import('react-native-fbsdk-next').then(started => {
    started.Settings.initializeSDK()
    return started
  }))

/** An event is never worth a failed order: whatever goes wrong ends here. */
async function sendToFacebook(send: (facebook: Facebook) => void) {
  if (!buildSetting('FACEBOOK_APP_ID')) return
  try {
    send(await startFacebook())
  } catch (error) {
    console.debug('Facebook event not sent:', error)
  }
}

export const logEvent: Analytics['logEvent'] = async (name, values = {}) => {
  await logFirebaseEvent(getAnalytics(), name, removeEmptyValues(values))
}

export const logFacebookEvent: Analytics['logFacebookEvent'] = (name, values, value = 0) =>
  void sendToFacebook(({ AppEventsLogger }) => AppEventsLogger.logEvent(name, toFiniteAmount(value), flatten(values)))

export const logFacebookPurchase: Analytics['logFacebookPurchase'] = (value, currency, values) =>
  void sendToFacebook(({ AppEventsLogger }) =>
    AppEventsLogger.logPurchase(toFiniteAmount(value), currency, flatten(values)),
  )

export const logAggregatedEvent: Analytics['logAggregatedEvent'] = (name, value, currency, values) =>
  void sendToFacebook(({ AEMReporterIOS }) =>
    AEMReporterIOS.logAEMEvent(name, toFiniteAmount(value), currency, values && flatten(values)),
  )

export const setAnalyticsUser: Analytics['setAnalyticsUser'] = id =>
  void sendToFacebook(({ AppEventsLogger }) => AppEventsLogger.setUserID(id))

export const setAnalyticsUserDetails: Analytics['setAnalyticsUserDetails'] = details =>
  void sendToFacebook(({ AppEventsLogger }) => AppEventsLogger.setUserData(details))
