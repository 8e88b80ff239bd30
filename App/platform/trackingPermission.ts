import { getTrackingPermissionsAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency'
import { buildSetting } from '../config/buildSettings'
import type { TrackingPermission } from './trackingPermission.types'

/**
 * Only iPhones ask the customer. Builds without Facebook don't track, and give no reason for the question: iPhones would
 * then end the app.
 */
async function isGranted(request: () => Promise<{ granted: boolean }>): Promise<boolean> {
  if (!buildSetting('FACEBOOK_APP_ID')) return false
  return request()
    .then(({ granted }) => granted)
    .catch(() => false)
}

export const askTrackingPermission: TrackingPermission['askTrackingPermission'] = () =>
  isGranted(requestTrackingPermissionsAsync)
export const isTrackingAllowed: TrackingPermission['isTrackingAllowed'] = () => isGranted(getTrackingPermissionsAsync)
