/** `onEnd` may come more than once. */
export type IntroProps = { onEnd: () => void }
