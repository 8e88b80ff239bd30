import { getAppState } from '../../core/AppContext'
import { logAggregatedEvent, logEvent, logFacebookEvent } from '../../platform/analytics'
import { APP_OPEN_EVENT } from './analyticsConstants'

/** Tells that a screen was opened, by one of the names in analyticsConstants. */
export async function firebaseTrackScreenView(name: string) {
  await logEvent('screen_view', { screen_name: name }).catch(() => {})
}

/** The same for a screen whose content depends on the outlet: its locality and city follow the name. */
export function trackOutletScreen(name: string) {
  const outlet = getAppState().currentStoreData
  return firebaseTrackScreenView(outlet ? `${name} - ${outlet.locality}, ${outlet.city}` : name)
}

export async function firebaseAppOpenEvent() {
  await logEvent(APP_OPEN_EVENT)
  logFacebookEvent(APP_OPEN_EVENT)
  logAggregatedEvent(APP_OPEN_EVENT, 0, '')
}
