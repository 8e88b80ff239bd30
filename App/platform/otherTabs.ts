import type { AloneAmongTabs, OnStoredElsewhere } from './otherTabs.types'

/** A phone runs the app once. */
export const onStoredElsewhere: OnStoredElsewhere = () => () => {}
export const aloneAmongTabs: AloneAmongTabs = work => work()
