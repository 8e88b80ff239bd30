/** Tells when the app comes to the front (true) and when it leaves it (false); returns how to stop listening. */
export type OnForeground = (listener: (active: boolean) => void) => () => void
/** False only in an iPhone's app that nobody has opened: a push message can start it unseen. */
export type IsOpened = () => boolean
