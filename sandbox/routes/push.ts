import { registerDevice } from '../shared/push'
import { done, refuse } from '../shared/replies'
import type { Route } from '../shared/router'

/** Devices for push messages, and the app's campaign reports. */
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
  // Reports need no work here. Tests read them from the request log.
  { method: 'POST', path: 'crm_api/track/push/campaign/click', handle: () => done() },
  { method: 'POST', path: 'crm_api/track/push/campaign/orders', handle: () => done() },
  { method: 'POST', path: 'api/track-event', handle: () => done() },
]
