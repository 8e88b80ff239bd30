import { registerDevice } from '../shared/push'
import { done, refuse } from '../shared/replies'
import type { Route } from '../shared/router'

/** Devices for push messages, and what the app reports about campaigns. */
export const pushRoutes: Route[] = [
  {
    method: 'GET',
    path: 'notification/add',
    handle({ fields: { fcm_id, mobile } }) {
      if (!fcm_id || !mobile) return refuse('A device needs its token and a phone number.')
      registerDevice(fcm_id, mobile)
      return done()
    },
  },
  // The reports are only counted elsewhere; the log of requests keeps them for tests.
  { method: 'POST', path: 'crm_api/track/push/campaign/click', handle: () => done() },
  { method: 'POST', path: 'crm_api/track/push/campaign/orders', handle: () => done() },
  { method: 'POST', path: 'api/track-event', handle: () => done() },
]
