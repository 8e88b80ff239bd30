/** The link that opened the app, if one did. */
export type LaunchLink = () => Promise<string | null>
/** Links that arrive while the app is running; returns how to stop listening. */
export type OnLink = (listener: (url: string) => void) => () => void
