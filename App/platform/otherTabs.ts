import type { OnStoredElsewhere } from './otherTabs.types'

/** A phone runs the app once. */
export const onStoredElsewhere: OnStoredElsewhere = () => () => {}
