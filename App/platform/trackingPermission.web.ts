import type { TrackingPermission } from './trackingPermission.types'

// Browsers don't ask, so customers are not tracked.
export const askTrackingPermission: TrackingPermission['askTrackingPermission'] = async () => false
export const isTrackingAllowed: TrackingPermission['isTrackingAllowed'] = async () => false
