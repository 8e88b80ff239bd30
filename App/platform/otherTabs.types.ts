/** Calls the listener when another browser tab stores something under this key. Returns how to stop that. */
export type OnStorageFromOtherTab = (key: string, listener: () => void) => () => void
/** Runs the work while no other browser tab runs work of its own. */
export type WithTabLock = <Result>(work: () => Promise<Result>) => Promise<Result>
