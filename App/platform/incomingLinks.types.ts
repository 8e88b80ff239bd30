/** Returns the link that opened the app. */
export type LaunchLink = () => Promise<string | null>
/** Makes `launchLink` return this link after a reload of the page, until called with null. Phones never reload. */
export type KeepLink = (url: string | null) => void
/** Calls the listener for links that arrive while the app is running. Returns a function that stops this. */
export type OnLink = (listener: (url: string) => void) => () => void
