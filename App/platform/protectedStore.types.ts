import type { KeyValueStore } from './keyValueStore.types'

/** For secrets. Null if the device has no such store. */
export type ProtectedStore = KeyValueStore | null
