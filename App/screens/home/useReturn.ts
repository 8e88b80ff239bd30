import { useEffect, useRef } from 'react'
import { onForeground } from '../../platform/appLifecycle'
import { useIsHomeOnTop } from './useIsHomeOnTop'

/** Runs when the customer comes back to the home screen, from another screen or from another app. */
export function useReturn(onReturn: () => void) {
  const isOnTop = useIsHomeOnTop()
  const wasOnTop = useRef(isOnTop)
  const comeBack = useRef(onReturn)
  comeBack.current = () => isOnTop && onReturn()

  useEffect(() => {
    if (!wasOnTop.current) comeBack.current()
    wasOnTop.current = isOnTop
  }, [isOnTop])
  useEffect(() => onForeground(isActive => isActive && comeBack.current()), [])
}
