import { Platform, ToastAndroid } from 'react-native'
import { failureText } from './failureText'

/** "plain" is the usual short note. */
export type Toast = {
  type: 'plain' | 'error' | 'warningToast'
  text1: string
  position: 'top' | 'bottom'
  topOffset?: number
}
/**
 * Callers pass on the server's messages unchecked: they can be missing or numbers, but Android's toasts accept only
 * texts.
 */
type ToastText = string | null | undefined
const isText = (text: ToastText): text is string => typeof text === 'string' && text !== ''

const listeners = new Set<(toast: Toast) => void>()

/** Calls the listener for each toast that the app renders itself. */
export function onToast(listener: (toast: Toast) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function requestToast(text: ToastText, toast: Omit<Toast, 'text1'>) {
  if (!isText(text)) return
  for (const listener of listeners) listener({ ...toast, text1: text })
}

/** Android shows its own toasts. Elsewhere the app renders them. */
export function showToast(text: ToastText) {
  if (Platform.OS !== 'android') requestToast(text, { type: 'plain', position: 'bottom' })
  else if (isText(text)) ToastAndroid.show(text, ToastAndroid.SHORT)
}

/** Shows the server's message, or a general one if there is none. */
export const showFailure = (text?: ToastText) => showToast(isText(text) ? text : failureText())

/** Android shows its toasts one after another. Ours replace each other, so they are joined. */
export function showToasts(texts: string[]) {
  if (Platform.OS === 'android') texts.forEach(showToast)
  else showToast(texts.join('\n'))
}

export const showCustomInfoToast = (text: ToastText) => requestToast(text, { type: 'error', position: 'top' })

export const showCustomWarningToast = (text: ToastText) =>
  requestToast(text, { type: 'warningToast', position: 'top', topOffset: 28 })
