import type { KeyValueStore } from './keyValueStore.types'

const storage = findLocalStorage()
/** Texts that the local storage can't take. They last until the page is closed. */
const memory = new Map<string, string>()

/** Returns undefined if the customer has blocked it. */
function findLocalStorage(): Storage | undefined {
  try {
    return globalThis.localStorage
  } catch {
    return undefined
  }
}

export const pageStorage: Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> = {
  // If both have the key, another tab has stored its text later.
  getItem: key => storage?.getItem(key) ?? memory.get(key) ?? null,
  setItem(key, text) {
    try {
      localStorage.setItem(key, text) // Throws if it is full or blocked.
      memory.delete(key)
    } catch {
      // An older text must not remain: it would be read at the next visit.
      storage?.removeItem(key)
      memory.set(key, text)
    }
  },
  removeItem(key) {
    storage?.removeItem(key)
    memory.delete(key)
  },
}

export const getItem: KeyValueStore['getItem'] = async key => pageStorage.getItem(key)
export const setItem: KeyValueStore['setItem'] = async (key, text) => pageStorage.setItem(key, text)
export const removeItem: KeyValueStore['removeItem'] = async key => pageStorage.removeItem(key)
