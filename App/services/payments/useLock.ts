import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { reuseIfEqual } from '../../records/readers'
import { delay } from '../api/fetchReply'
import { openAwaitedOrder } from './followOrder'
import { LOCK_CHECK_INTERVAL_MS, type OrderLock } from './orderLock'

/**
 * Returns the lock that `find` finds while the screen is focused. If the order has been placed when the lock ends, it
 * opens.
 */
export function useLock(find: () => Promise<OrderLock | undefined>): OrderLock | undefined {
  const [lock, setLock] = useState<OrderLock>()
  useFocusEffect(
    useCallback(() => {
      let isFocused = true
      async function follow() {
        let previous: OrderLock | undefined
        while (isFocused) {
          const current = await find()
          if (!isFocused) return
          setLock(shown => reuseIfEqual(shown, current))
          if (previous && !current) await openAwaitedOrder(previous, () => isFocused)
          previous = current
          await delay(LOCK_CHECK_INTERVAL_MS)
        }
      }
      void follow()
      return () => {
        isFocused = false
      }
    }, [find]),
  )
  return lock
}
