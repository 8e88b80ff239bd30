import type { KeyValueStore } from './keyValueStore.types'

/** For secrets; null where there is no such store. */
export type ProtectedStore = KeyValueStore | null
