import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { reuseIfEqual } from '../../records/readers'
import { delay } from '../api/fetchReply'
import { openAwaitedOrder, POLL_INTERVAL_MS } from './followOrder'
import { LOCK_CHECK_INTERVAL_MS, type OrderLock } from './orderLock'

type FindLock = () => Promise<OrderLock | undefined>

/**
 * Looks for a lock when the screen gets the focus, and when `checkLock` is called, which returns true if there is one.
 * The lock is then followed until it ends, and what was locked opens once it is paid.
 */
export function useLock(find: FindLock) {
  const [lock, setLock] = useState<OrderLock>()
  const isLocked = lock !== undefined
  const checkLock = useCallback(async () => {
    const found = await find()
    if (found) setLock(found)
    return found !== undefined
  }, [find])
  useFocusEffect(
    useCallback(() => {
      let isFocused = true
      if (lock) void followLock(lock, find, () => isFocused, setLock)
      else void checkLock()
      return () => {
        isFocused = false
      }
      // eslint-disable-next-line react-hooks/exhaustive-deps -- a renewed lock is already followed
    }, [isLocked, find]),
  )
  return { lock, checkLock }
}

async function followLock(
  lock: OrderLock,
  find: FindLock,
  isWanted: () => boolean,
  show: (change: (shown?: OrderLock) => OrderLock | undefined) => void,
) {
  let previous: OrderLock | undefined = lock
  let pollAt = 0
  while (previous && isWanted()) {
    const current = await find()
    // The server must reply before the pay button returns. After a sign-out, or if another tab has followed the order,
    // nothing else asks it.
    if (!current || Date.now() >= pollAt) {
      pollAt = Date.now() + POLL_INTERVAL_MS
      await openAwaitedOrder(previous, isWanted)
    }
    if (!isWanted()) return
    show(shown => reuseIfEqual(shown, current))
    previous = current
    if (current) await delay(LOCK_CHECK_INTERVAL_MS)
  }
}
