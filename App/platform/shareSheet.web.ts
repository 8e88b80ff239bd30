import { setStringAsync } from 'expo-clipboard'
import type { ShareSheet } from './shareSheet.types'
import { showToast } from './toasts'

export const share: ShareSheet = async ({ title, message, url }) => {
  // Most messages already contain the link.
  const extra = url && !message.includes(url) ? url : undefined
  try {
    await navigator.share({ title, text: message, url: extra })
    return true
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return false
  }
  return copy(extra ? `${message} ${extra}` : message)
}

/** For browsers without a share dialog, such as most on computers. */
async function copy(text: string): Promise<boolean> {
  const copied = await setStringAsync(text).catch(() => false)
  if (copied) showToast('Copied. Paste it wherever you like to share it.')
  return copied
}
