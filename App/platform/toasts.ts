import { Platform, ToastAndroid } from 'react-native'
import { failureText } from './failureText'

/** A request to the toast host: "plain" is the short note that everybody uses. */
export type Toast = {
  type: 'plain' | 'error' | 'warningToast'
  text1: string
  position: 'top' | 'bottom'
  topOffset?: number
}
/** The platform's messages arrive here as they are, absent ones and numbers included: Android shows nothing but text. */
type ToastText = string | null | undefined
const isText = (text: ToastText): text is string => typeof text === 'string' && text !== ''

const listeners = new Set<(toast: Toast) => void>()

/** Called for each toast that the app draws itself. */
export function onToast(listener: (toast: Toast) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function requestToast(text: ToastText, toast: Omit<Toast, 'text1'>) {
  if (!isText(text)) return
  for (const listener of listeners) listener({ ...toast, text1: text })
}

/** A short note that goes away by itself: Android's own on Android, ours elsewhere. */
export function showToast(text: ToastText) {
  if (Platform.OS !== 'android') requestToast(text, { type: 'plain', position: 'bottom' })
  else if (isText(text)) ToastAndroid.show(text, ToastAndroid.SHORT)
}

/** What a press that came to nothing answers: the platform's own words, where it has any. */
export const showFailure = (text?: ToastText) => showToast(isText(text) ? text : failureText())

/** Several notes at once: Android shows its own one after another, ours have to share one. */
export function showToasts(texts: string[]) {
  if (Platform.OS === 'android') texts.forEach(showToast)
  else showToast(texts.join('\n'))
}

export const showCustomInfoToast = (text: ToastText) => requestToast(text, { type: 'error', position: 'top' })

export const showCustomWarningToast = (text: ToastText) =>
  requestToast(text, { type: 'warningToast', position: 'top', topOffset: 28 })
