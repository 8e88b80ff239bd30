/** Returns true if the phone knows that it has no internet connection. */
export type IsOffline = () => boolean
/** Calls the listener when the phone is back online. Returns a function that stops this. */
export type OnOnline = (listener: () => void) => () => void
