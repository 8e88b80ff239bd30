import AsyncStorage from '@react-native-async-storage/async-storage'
import type { KeyValueStore } from './keyValueStore.types'

export const getItem: KeyValueStore['getItem'] = key => AsyncStorage.getItem(key)
export const setItem: KeyValueStore['setItem'] = (key, text) => AsyncStorage.setItem(key, text)
export const removeItem: KeyValueStore['removeItem'] = key => AsyncStorage.removeItem(key)
