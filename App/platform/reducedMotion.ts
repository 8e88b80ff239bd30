import { AccessibilityInfo } from 'react-native'

// The system answers later than the first drawing asks; until then things move.
let isReduced = false
const hear = (answer: boolean) => void (isReduced = answer)
AccessibilityInfo.isReduceMotionEnabled().then(hear, () => {})
AccessibilityInfo.addEventListener('reduceMotionChanged', hear)

/** True when the customer has asked the system for less motion. */
export const isMotionReduced = (): boolean => isReduced
