import type { ProtectedStore } from './protectedStore.types'

/** Browsers have no storage that the page's other scripts couldn't read. */
export const protectedStore: ProtectedStore = null
