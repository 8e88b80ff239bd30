/**
 * Calls the listener with true when the app comes to the foreground, and with false when it leaves it. Returns a
 * function that stops this.
 */
export type OnForeground = (listener: (active: boolean) => void) => () => void
/** Returns false while the customer is in another app, or in another tab of the browser. */
export type IsInForeground = () => boolean
/** False if the app has started without the customer: by a push message on an iPhone, or in a hidden browser tab. */
export type IsOpened = () => boolean
