import { useEffect, useState } from 'react'
import { isOpened, onForeground } from '../platform/appLifecycle'

/**
 * Returns false until the customer opens the app. A push message can start it in the background: it would then fail to
 * find the customer, and show the result hours later.
 */
export function useWasOpened(): boolean {
  const [wasOpened, setWasOpened] = useState(isOpened)
  useEffect(() => {
    if (wasOpened) return
    if (isOpened()) return setWasOpened(true)
    return onForeground(isActive => isActive && setWasOpened(true))
  }, [wasOpened])
  return wasOpened
}
