import { useEffect, useRef } from 'react'

/** Calls the latest callback after each period. With `null` it pauses. */
export function useInterval(callback: () => unknown, periodMs: number | null) {
  const latestCallback = useRef(callback)
  useEffect(() => {
    latestCallback.current = callback
  }, [callback])

  useEffect(() => {
    if (periodMs === null) return
    const timer = setInterval(() => latestCallback.current(), periodMs)
    return () => clearInterval(timer)
  }, [periodMs])
}
