import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { reuseIfEqual } from '../../records/readers'
import { delay } from '../api/fetchReply'
import { openAwaitedOrder, POLL_INTERVAL_MS, pollOrders } from './followOrder'
import { LOCK_CHECK_INTERVAL_MS, type OrderLock } from './orderLock'

/** Returns the lock that `find` finds while the screen is focused. Opens what was locked once it is paid. */
export function useLock(find: () => Promise<OrderLock | undefined>): OrderLock | undefined {
  const [lock, setLock] = useState<OrderLock>()
  const latest = useRef<OrderLock>(undefined)
  useFocusEffect(
    useCallback(() => {
      let isFocused = true
      async function follow() {
        let pollAt = 0
        while (isFocused) {
          const { current: previous } = latest
          const current = await find()
          // The server must reply before the pay button returns. After a sign-out, or if another tab has followed the
          // order, nothing else asks it.
          if (previous && (!current || Date.now() >= pollAt)) {
            pollAt = Date.now() + POLL_INTERVAL_MS
            await pollOrders()
            await openAwaitedOrder(previous, () => isFocused)
          }
          if (!isFocused) return
          latest.current = current
          setLock(shown => reuseIfEqual(shown, current))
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
