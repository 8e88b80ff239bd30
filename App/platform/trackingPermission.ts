import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency'
import type { TrackingPermission } from './trackingPermission.types'

// Only iPhones ask this question. Android answers yes at once.
const granted = (answer: Promise<{ granted: boolean }>) => answer.then(({ granted }) => granted).catch(() => false)

export const askTrackingPermission: TrackingPermission['askTrackingPermission'] = () =>
  granted(requestTrackingPermissionsAsync())
export const trackingAllowed: TrackingPermission['trackingAllowed'] = () => granted(getTrackingPermissionsAsync())
