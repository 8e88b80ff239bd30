import type { ProtectedStore } from './protectedStore.types'

/** Whatever a page could hide a secret in, its own scripts could read as well. */
export const protectedStore: ProtectedStore = null
