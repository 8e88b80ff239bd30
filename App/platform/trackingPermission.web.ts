import type { TrackingPermission } from './trackingPermission.types'

// A page has nobody to ask: nothing about the person is passed on.
export const askTrackingPermission: TrackingPermission['askTrackingPermission'] = async () => false
export const isTrackingAllowed: TrackingPermission['isTrackingAllowed'] = async () => false
