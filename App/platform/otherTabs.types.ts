/** Tells when another tab of the browser has stored something under this key; returns how to stop listening. */
export type OnStorageFromOtherTab = (key: string, listener: () => void) => () => void
/** Does this while no other tab of the browser does its own. */
export type WithTabLock = (work: () => Promise<void>) => Promise<void>
