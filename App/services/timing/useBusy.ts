import { useEffect, useRef, useState } from 'react'

/** Most answers come sooner than this (ms): a circle that only flashed up would make the app look slower. */
const SPINNER_DELAY_MS = 200
/** Whoever wants several units presses again within this time (ms). The circle would lie under the finger. */
const REPEAT_PRESS_MS = 600

/** Lets one piece of work run at a time, and tells of it: at once, or patiently, when it takes long enough to show that. */
export function useBusy({ delaysSpinner = false } = {}) {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false) // a second press can come before React has redrawn
  const spinnerTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(spinnerTimer.current), [])

  function showSpinnerAfter(time: number) {
    clearTimeout(spinnerTimer.current)
    spinnerTimer.current = setTimeout(() => setIsBusy(true), time)
  }

  async function runIfIdle(work: () => Promise<unknown>) {
    if (isRunning.current) return
    isRunning.current = true
    if (delaysSpinner) showSpinnerAfter(SPINNER_DELAY_MS)
    else setIsBusy(true)
    try {
      await work()
    } finally {
      clearTimeout(spinnerTimer.current)
      isRunning.current = false
      setIsBusy(false)
    }
  }
  return { isBusy, runIfIdle, postponeSpinner: () => showSpinnerAfter(REPEAT_PRESS_MS) }
}
