import type { KeyValueStore } from './keyValueStore.types'

type PageStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>

const RESERVE_KEY = 'reserve'
const RESERVE_SIZE = 8000

/**
 * A text is in the first of these that has room for it. Only the first is shared with other tabs and read at the next
 * visit; the second one survives a reload. Customers can block both.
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
 * Keeps some room for when the storage is full. Other tabs must see that an order is locked, or it could be paid twice.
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
