import { AccessibilityInfo } from 'react-native'

// The system answers later than the first drawing asks; until then things move.
let isReduced = false
const updateSetting = (isReducedNow: boolean) => void (isReduced = isReducedNow)
AccessibilityInfo.isReduceMotionEnabled().then(updateSetting, () => {})
AccessibilityInfo.addEventListener('reduceMotionChanged', updateSetting)

/** True when the customer has asked the system for less motion. */
export const isMotionReduced = (): boolean => isReduced
