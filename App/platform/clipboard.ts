import { setStringAsync } from 'expo-clipboard'

/** Puts a text on the clipboard. False when the browser doesn't allow it. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false)
