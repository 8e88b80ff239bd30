/** Does the phone know that it has no internet? */
export type IsOffline = () => boolean
/** Tells when the internet is back; returns how to stop listening. */
export type OnOnline = (listener: () => void) => () => void
