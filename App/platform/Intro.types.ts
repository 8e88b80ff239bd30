/** `onEnd` may be called several times. */
export type IntroProps = { onEnd: () => void }
