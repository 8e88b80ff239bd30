import { registerDevice } from '../shared/push'
import { done, refuse } from '../shared/replies'
import { get, post, type Route } from '../shared/router'

/** Devices for push messages, and the app's campaign reports. */
export const pushRoutes: Route[] = [
  get('notification/add', ({ fields: { fcm_id, mobile } }) => {
    if (!fcm_id || !mobile) return refuse('A device needs its token and a phone number.')
    registerDevice(fcm_id, mobile)
    return done()
  }),
  // Reports need no work here. Tests read them from the request log.
  post('crm_api/track/push/campaign/click', () => done()),
  post('crm_api/track/push/campaign/orders', () => done()),
  post('api/track-event', () => done()),
]
