import { getAppState } from '../../core/AppContext'
import { logAggregatedEvent, logEvent, logFacebookEvent } from '../../platform/analytics'
import { APP_OPEN_EVENT } from './analyticsConstants'

/** `name` is one of the `SCREEN_` constants. */
export async function firebaseTrackScreenView(name: string) {
  await logEvent('screen_view', { screen_name: name }).catch(() => {})
}

/** Like `firebaseTrackScreenView`, but adds the outlet's locality and city. */
export function trackOutletScreen(name: string) {
  const outlet = getAppState().currentStoreData
  return firebaseTrackScreenView(outlet ? `${name} - ${outlet.locality}, ${outlet.city}` : name)
}

export async function firebaseAppOpenEvent() {
  await logEvent(APP_OPEN_EVENT)
  logFacebookEvent(APP_OPEN_EVENT)
  logAggregatedEvent(APP_OPEN_EVENT, 0, '')
}
