import { isMotionReduced } from './reducedMotion'

/** How long something takes to move to its place (ms): it stands there at once for customers who want less motion. */
export const animationDuration = (time: number): number => (isMotionReduced() ? 0 : time)
