import type { KeyValueStore } from './keyValueStore.types'

type PageStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>

/** The browser's local storage. If the customer has blocked it, data stays in memory for this visit. */
export const pageStorage = localStorageOf(globalThis) ?? memoryStorage()

function localStorageOf(page: { localStorage?: PageStorage }): PageStorage | undefined {
  try {
    return page.localStorage
  } catch {
    return undefined // Even reading the property can throw.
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

// Async, so that a full storage rejects as on phones.
export const getItem: KeyValueStore['getItem'] = async key => pageStorage.getItem(key)
export const setItem: KeyValueStore['setItem'] = async (key, text) => pageStorage.setItem(key, text)
export const removeItem: KeyValueStore['removeItem'] = async key => pageStorage.removeItem(key)
