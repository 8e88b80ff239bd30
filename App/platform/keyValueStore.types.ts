/** Texts by key, kept when the app closes. Reads and writes reject when the store can't be used or is full. */
export type KeyValueStore = {
  getItem(key: string): Promise<string | null>
  setItem(key: string, text: string): Promise<void>
  removeItem(key: string): Promise<void>
}
