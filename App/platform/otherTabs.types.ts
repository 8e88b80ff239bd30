/** Tells when another tab of the browser has stored something under this key; returns how to stop listening. */
export type OnStoredElsewhere = (key: string, listener: () => void) => () => void
