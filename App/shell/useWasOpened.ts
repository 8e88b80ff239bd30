import { useEffect, useState } from 'react'
import { isOpened, onForeground } from '../platform/appLifecycle'

/**
 * Has anybody opened the app? One that a push message has started unseen would look in vain for the customer's place,
 * and show what it has found then hours later.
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
