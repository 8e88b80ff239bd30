import type { KeyValueStore } from './keyValueStore.types'

type PageStorage = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>

/** The browser's local storage. People who block it can still order: this visit then remembers in memory. */
export const pageStorage = localStorageOf(globalThis) ?? memoryStorage()

function localStorageOf(page: { localStorage?: PageStorage }): PageStorage | undefined {
  try {
    return page.localStorage
  } catch {
    return undefined // Reading the property is already refused.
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

// Async, so that a full store rejects as it does on phones.
export const getItem: KeyValueStore['getItem'] = async key => pageStorage.getItem(key)
export const setItem: KeyValueStore['setItem'] = async (key, text) => pageStorage.setItem(key, text)
export const removeItem: KeyValueStore['removeItem'] = async key => pageStorage.removeItem(key)
