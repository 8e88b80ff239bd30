import { Platform } from 'react-native'

export const isBrowser: boolean = false

/** For rules that differ between Android and iOS */
export const phoneOs = (): 'android' | 'ios' => (Platform.OS === 'android' ? 'android' : 'ios')

/** Returns the major version. On Android `Platform.Version` is the API level instead, 35 for Android 15. */
export function osVersion(): number {
  const version = Platform.OS === 'android' ? Platform.constants.Release : Platform.Version
  return Number.parseInt(String(version), 10) || 0
}
