const question = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)')

export const isMotionReduced = (): boolean => Boolean(question?.matches)
