import { getAnalytics, logEvent as logFirebaseEvent } from '@react-native-firebase/analytics'
import { buildSetting } from '../config/buildSettings'
import type { Analytics, EventValues } from './analytics.types'

/** A single missing value or NaN would lose the whole event, and on iPhones even crash the app. */
const removeEmptyValues = (values: EventValues): EventValues =>
  JSON.parse(JSON.stringify(values), (_key, value) => value ?? undefined)

/** Facebook accepts only texts and numbers, so lists are sent as JSON. */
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

/** Loads Facebook's SDK with the first event. On Android, loading it without an app id crashes the app. */
const startFacebook = () =>
  (facebook ??= import('react-native-fbsdk-next').then(started => {
    started.Settings.initializeSDK()
    return started
  }))

/** Errors are only logged, because a lost event must not break an order. */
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
