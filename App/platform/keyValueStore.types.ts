/** Stores texts by key. All functions reject if the storage is full or not available. */
export type KeyValueStore = {
  getItem(key: string): Promise<string | null>
  setItem(key: string, text: string): Promise<void>
  removeItem(key: string): Promise<void>
}
