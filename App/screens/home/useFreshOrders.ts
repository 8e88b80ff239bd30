import { useEffect, useRef } from 'react'
import { onForeground } from '../../platform/appLifecycle'
import { useIsHomeOnTop } from './useIsHomeOnTop'

/** An order goes on while its customer is elsewhere: whoever comes back to the home screen sees how far it has come. */
export function useFreshOrders(mayBeUnderWay: boolean, refresh: () => void) {
  const isOnTop = useIsHomeOnTop()
  const wasOnTop = useRef(isOnTop)
  const comeBack = useRef(() => {})
  comeBack.current = () => isOnTop && mayBeUnderWay && refresh()

  useEffect(() => {
    if (!wasOnTop.current) comeBack.current()
    wasOnTop.current = isOnTop
  }, [isOnTop])
  useEffect(() => onForeground(isActive => isActive && comeBack.current()), [])
}
