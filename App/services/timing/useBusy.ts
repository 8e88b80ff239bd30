import { useEffect, useRef, useState } from 'react'

/** Most replies come sooner. A spinner that only flashes makes the app look slower. */
const SPINNER_DELAY_MS = 200
/** Customers who want several units press again within this time, and a spinner would cover the button. */
const REPEAT_PRESS_MS = 600

/**
 * Runs one task at a time: further calls are ignored until it is done. With `delaysSpinner`, `isBusy` is set only if
 * the task takes longer.
 */
export function useBusy({ delaysSpinner = false } = {}) {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false) // A ref, because a second press can come before the next render
  const spinnerTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(spinnerTimer.current), [])

  function showSpinnerAfter(time: number) {
    clearTimeout(spinnerTimer.current)
    spinnerTimer.current = setTimeout(() => setIsBusy(true), time)
  }

  async function runIfIdle<Result>(work: () => Promise<Result>): Promise<Result | undefined> {
    if (isRunning.current) return undefined
    isRunning.current = true
    if (delaysSpinner) showSpinnerAfter(SPINNER_DELAY_MS)
    else setIsBusy(true)
    try {
      return await work()
    } finally {
      clearTimeout(spinnerTimer.current)
      isRunning.current = false
      setIsBusy(false)
    }
  }
  return { isBusy, runIfIdle, postponeSpinner: () => showSpinnerAfter(REPEAT_PRESS_MS) }
}
