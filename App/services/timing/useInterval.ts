import { useEffect, useRef } from 'react'

/** Calls the newest callback once every period, first after a whole one; a null period pauses. */
export function useInterval(callback: () => unknown, period: number | null) {
  const newest = useRef(callback)
  useEffect(() => {
    newest.current = callback
  }, [callback])

  useEffect(() => {
    if (period === null) return
    const timer = setInterval(() => newest.current(), period)
    return () => clearInterval(timer)
  }, [period])
}
