import { Platform } from 'react-native'

export const isBrowser: boolean = false

/** The phone's system, for the rules that differ between the two. */
export const phoneOs = (): 'android' | 'ios' => (Platform.OS === 'android' ? 'android' : 'ios')

/** The leading number of the system's version. Android's `Version` is its API level, 35 for Android 15. */
export function osVersion(): number {
  const version = Platform.OS === 'android' ? Platform.constants.Release : Platform.Version
  return Number.parseInt(String(version), 10) || 0
}
