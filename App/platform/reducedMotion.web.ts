const reducedMotionQuery = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)')

export const isMotionReduced = (): boolean => Boolean(reducedMotionQuery?.matches)
