import { useCallback, useRef } from 'react'
import type { View } from 'react-native'
import { isBrowser } from './phoneOs'

/**
 * Returns a ref for buttons that replace one another. Browsers lose the focus together with the old button; the new one
 * then gets it.
 */
export function useReplacedFocus() {
  const focusedBefore = useRef<Element>(null)
  return useCallback((button: View | null) => {
    if (!isBrowser) return
    const focused = document.activeElement
    // React removes the old button from the page after this call.
    if (!button) focusedBefore.current = focused
    else if (focusedBefore.current?.isConnected === false && focused === document.body) button.focus()
  }, [])
}
