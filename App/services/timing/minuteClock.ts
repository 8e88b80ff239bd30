import { useSyncExternalStore } from 'react'
import { onForeground } from '../../platform/appLifecycle'
import { MINUTE_MS } from '../texts/dateHelpers'

const listeners = new Set<() => void>()
let stopClock: (() => void) | undefined

/** Calls the listener when a new minute begins, and when the app comes to the foreground. */
export function onMinute(listener: () => void): () => void {
  listeners.add(listener)
  stopClock ??= startClock()
  return () => {
    listeners.delete(listener)
    if (listeners.size > 0) return
    stopClock?.()
    stopClock = undefined
  }
}

const getMinute = () => Math.floor(Date.now() / MINUTE_MS)

/** Re-renders each minute. Use it for texts that depend on the time of day. */
export const useMinute = (): number => useSyncExternalStore(onMinute, getMinute, getMinute)

function startClock() {
  let timer: ReturnType<typeof setTimeout>
  const wait = () => void (timer = setTimeout(tick, MINUTE_MS - (Date.now() % MINUTE_MS)))
  function tick() {
    wait()
    for (const listener of listeners) listener()
  }
  wait()
  const stopListening = onForeground(isActive => {
    clearTimeout(timer)
    if (isActive) tick()
  })
  return () => {
    clearTimeout(timer)
    stopListening()
  }
}
