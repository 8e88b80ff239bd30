/** Stores texts by key. A text that the device has no room for is kept as long as the app runs. */
export type KeyValueStore = {
  /** Rejects if the text can't be read. */
  getItem(key: string): Promise<string | null>
  setItem(key: string, text: string): Promise<void>
  removeItem(key: string): Promise<void>
}
