/*
 * Records events in a list on the global object instead of sending them. Firebase and Facebook
 * events share the list in the order of their calls, and `service` tells them apart.
 */
import type { Analytics, EventValues } from './analytics.types'

type SentEvent = { service: 'firebase' | 'facebook'; name: string; values: EventValues }

const MAX_EVENTS = 100
const events: SentEvent[] = []
// This is the array itself, not a copy, so it must be changed in place: a new array would leave
// `APP_EVENTS` with the old events.
Object.assign(globalThis, { APP_EVENTS: events })

/** Browsers send no events. The page keeps the last ones for tests. */
function recordEvent(event: SentEvent) {
  events.push(event)
  // The 101st event drops the first.
  if (events.length > MAX_EVENTS) events.shift()
}

export const logEvent: Analytics['logEvent'] = async (name, values = {}) =>
  recordEvent({ service: 'firebase', name, values })

export const logFacebookEvent: Analytics['logFacebookEvent'] = (name, values = {}) =>
  recordEvent({ service: 'facebook', name, values })

export const logFacebookPurchase: Analytics['logFacebookPurchase'] = (_value, _currency, values) =>
  recordEvent({ service: 'facebook', name: 'Purchase', values })

export const logAggregatedEvent: Analytics['logAggregatedEvent'] = () => {}
export const setAnalyticsUser: Analytics['setAnalyticsUser'] = () => {}
export const setAnalyticsUserDetails: Analytics['setAnalyticsUserDetails'] = () => {}
