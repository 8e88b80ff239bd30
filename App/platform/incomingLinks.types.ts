/** Returns the link that opened the app. */
export type LaunchLink = () => Promise<string | null>
/** Calls the listener for links that arrive while the app is running. Returns a function that stops this. */
export type OnLink = (listener: (url: string) => void) => () => void
