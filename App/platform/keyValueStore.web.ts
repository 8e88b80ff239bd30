import type { KeyValueStore } from './keyValueStore.types'

type PageStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>

const RESERVE_KEY = 'reserve'
const RESERVE_SIZE = 8000

/**
 * `setItem` stores a text in the first of these that has room for it. Other tabs and the next visit can only read the
 * first one. The second one survives a reload. Customers can block both.
 */
const storages = [withReserve(storageOf('localStorage')), storageOf('sessionStorage'), memoryStorage()].filter(
  storage => storage !== undefined,
)

export const pageStorage: PageStorage = {
  getItem(key) {
    // If several have the key, another tab has stored its text later.
    for (const storage of storages) {
      const text = storage.getItem(key)
      if (text !== null) return text
    }
    return null
  },
  setItem(key, text) {
    let isStored = false
    for (const storage of storages)
      if (!isStored && tryToStore(storage, key, text)) isStored = true
      // An older text must not remain: it would be read at the next visit.
      else storage.removeItem(key)
  },
  removeItem(key) {
    for (const storage of storages) storage.removeItem(key)
  },
}

function storageOf(name: 'localStorage' | 'sessionStorage'): PageStorage | undefined {
  try {
    return globalThis[name] ?? undefined
  } catch {
    return undefined // Even reading the property can throw.
  }
}

function tryToStore(storage: PageStorage, key: string, text: string): boolean {
  try {
    storage.setItem(key, text)
    return true
  } catch {
    return false
  }
}

/**
 * Reserves some room, so that the app can still store order locks when the storage is full. If other tabs didn't see
 * them, the customer could pay twice.
 */
function withReserve(storage: PageStorage | undefined): PageStorage | undefined {
  if (!storage) return undefined
  tryToStore(storage, RESERVE_KEY, ' '.repeat(RESERVE_SIZE))
  return {
    getItem: key => storage.getItem(key),
    removeItem: key => storage.removeItem(key),
    setItem(key, text) {
      if (tryToStore(storage, key, text)) return
      // Larger texts would leave too little for the others.
      if (text.length < RESERVE_SIZE / 4) storage.removeItem(RESERVE_KEY)
      storage.setItem(key, text)
    },
  }
}

function memoryStorage(): PageStorage {
  const texts = new Map<string, string>()
  return {
    getItem: key => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, text),
    removeItem: key => void texts.delete(key),
  }
}

export const getItem: KeyValueStore['getItem'] = async key => pageStorage.getItem(key)
export const setItem: KeyValueStore['setItem'] = async (key, text) => pageStorage.setItem(key, text)
export const removeItem: KeyValueStore['removeItem'] = async key => pageStorage.removeItem(key)
