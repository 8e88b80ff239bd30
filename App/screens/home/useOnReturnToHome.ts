import { useEffect, useRef } from 'react'
import { onReturnToApp } from '../../services/timing/customerReturn'
import { useIsHomeFocused } from './useIsHomeFocused'

/** Calls `onReturn` when the customer returns to the home screen, from another screen or from another app. */
export function useOnReturnToHome(onReturn: () => void) {
  const isFocused = useIsHomeFocused()
  // Browsers render the home screen before it is focused, so the first focus is not a return.
  const hasOpened = useRef(false)
  const latestOnReturn = useRef(onReturn)
  latestOnReturn.current = () => isFocused && onReturn()

  useEffect(() => {
    if (hasOpened.current) latestOnReturn.current()
    if (isFocused) hasOpened.current = true
  }, [isFocused])
  useEffect(() => onReturnToApp(() => latestOnReturn.current()), [])
}
