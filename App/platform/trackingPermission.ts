import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency'
import type { TrackingPermission } from './trackingPermission.types'

// Only iPhones ask the customer. Android always agrees.
const isGranted = (request: Promise<{ granted: boolean }>) => request.then(({ granted }) => granted).catch(() => false)

export const askTrackingPermission: TrackingPermission['askTrackingPermission'] = () =>
  isGranted(requestTrackingPermissionsAsync())
export const isTrackingAllowed: TrackingPermission['isTrackingAllowed'] = () => isGranted(getTrackingPermissionsAsync())
