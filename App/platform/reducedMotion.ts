import { AccessibilityInfo } from 'react-native'

// The system replies after the first render. Until then everything moves.
let isReduced = false
const updateSetting = (isReducedNow: boolean) => void (isReduced = isReducedNow)
AccessibilityInfo.isReduceMotionEnabled().then(updateSetting, () => {})
AccessibilityInfo.addEventListener('reduceMotionChanged', updateSetting)

/** Returns true if the customer has asked the system for less motion. */
export const isMotionReduced = (): boolean => isReduced
