import * as SecureStore from 'expo-secure-store'
import type { ProtectedStore } from './protectedStore.types'

// A push message can wake the app while the phone is locked, so secrets must be readable after the first unlock.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }

/** Decrypting a text takes a while, and every request needs one. */
const cachedTexts = new Map<string, string | null>()

export const protectedStore: ProtectedStore = {
  async getItem(key) {
    if (cachedTexts.has(key)) return cachedTexts.get(key)!
    const text = await SecureStore.getItemAsync(key, options)
    cachedTexts.set(key, text)
    return text
  },
  async setItem(key, text) {
    await SecureStore.setItemAsync(key, text, options)
    cachedTexts.set(key, text)
  },
  async removeItem(key) {
    await SecureStore.deleteItemAsync(key, options)
    cachedTexts.set(key, null)
  },
}
