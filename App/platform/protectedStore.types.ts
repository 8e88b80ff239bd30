import type { KeyValueStore } from './keyValueStore.types'

/** For secrets. Null if the device has no such store. All functions reject if it fails. */
export type ProtectedStore = KeyValueStore | null
