import { AccessibilityInfo } from 'react-native'

/**
 * Lets the screen reader speak a message. Phones need it for each message that appears by itself: iPhones ignore live
 * regions, Android ignores new ones, and the roles "alert" and "status" speak on neither.
 */
export const announce = (message: string) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(message, { queue: true })
