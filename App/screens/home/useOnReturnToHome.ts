import { useEffect, useRef } from 'react'
import { onForeground } from '../../platform/appLifecycle'
import { useIsHomeFocused } from './useIsHomeFocused'

/** Runs when the customer comes back to the home screen, from another screen or from another app. */
export function useOnReturnToHome(onReturn: () => void) {
  const isOnTop = useIsHomeFocused()
  // Browsers draw the home screen before it opens: the first time is no return.
  const hasOpened = useRef(false)
  const comeBack = useRef(onReturn)
  comeBack.current = () => isOnTop && onReturn()

  useEffect(() => {
    if (hasOpened.current) comeBack.current()
    if (isOnTop) hasOpened.current = true
  }, [isOnTop])
  useEffect(() => onForeground(isActive => isActive && comeBack.current()), [])
}
