/**
 * Calls the listener with true when the app comes to the foreground, and with false when it leaves it. Returns a
 * function that stops this.
 */
export type OnForeground = (listener: (active: boolean) => void) => () => void
/** Returns false while the customer is in another app, or in another tab of the browser. */
export type IsInForeground = () => boolean
/** False only on iPhones, if a push message has started the app in the background. */
export type IsOpened = () => boolean
