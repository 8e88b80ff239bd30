import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency'
import type { TrackingPermission } from './trackingPermission.types'

// Only iPhones ask this question. Android answers yes at once.
const isGranted = (request: Promise<{ granted: boolean }>) => request.then(({ granted }) => granted).catch(() => false)

export const askTrackingPermission: TrackingPermission['askTrackingPermission'] = () =>
  isGranted(requestTrackingPermissionsAsync())
export const isTrackingAllowed: TrackingPermission['isTrackingAllowed'] = () => isGranted(getTrackingPermissionsAsync())
