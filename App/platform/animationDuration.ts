import { isMotionReduced } from './reducedMotion'

/** Returns 0 if the customer has asked for less motion. */
export const animationDuration = (time: number): number => (isMotionReduced() ? 0 : time)
