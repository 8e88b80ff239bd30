import AsyncStorage from '@react-native-async-storage/async-storage'
import type { KeyValueStore } from './keyValueStore.types'

type Change = {
  /** Null removes the key. */
  text: string | null
  isRefused?: boolean
}
/** The latest changes that the phone hasn't stored, because they are pending or because it is full */
const unsaved = new Map<string, Change>()

async function save(key: string, text: string | null): Promise<void> {
  const change: Change = { text }
  unsaved.set(key, change)
  const isLatest = () => unsaved.get(key) === change
  try {
    await (text === null ? AsyncStorage.removeItem(key) : AsyncStorage.setItem(key, text))
  } catch {
    change.isRefused = true
    // An older text must not remain: it would be read after a restart.
    if (text !== null && isLatest()) void AsyncStorage.removeItem(key).catch(() => {})
    return
  }
  if (isLatest()) unsaved.delete(key)
  // There is room again, at least for small texts.
  for (const [otherKey, other] of unsaved) if (other.isRefused) void save(otherKey, other.text)
}

export const getItem: KeyValueStore['getItem'] = async key => {
  const change = unsaved.get(key)
  return change ? change.text : AsyncStorage.getItem(key)
}
export const setItem: KeyValueStore['setItem'] = save
export const removeItem: KeyValueStore['removeItem'] = key => save(key, null)
