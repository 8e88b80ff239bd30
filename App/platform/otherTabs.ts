import type { WithTabLock, OnStorageFromOtherTab } from './otherTabs.types'

/** A phone runs the app once. */
export const onStorageFromOtherTab: OnStorageFromOtherTab = () => () => {}
export const withTabLock: WithTabLock = work => work()
