import { setStringAsync } from 'expo-clipboard'

/** Returns false if the browser doesn't allow it. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false)
