import { useEffect, useRef, useState } from 'react'

/** Most answers come sooner than this (ms): a circle that only flashed up would make the app look slower. */
const SPINNER_DELAY_MS = 200
/** Whoever wants several units presses again within this time (ms). The circle would lie under the finger. */
const REPEAT_PRESS_MS = 600

/** Lets one piece of work run at a time, and tells of it: at once, or patiently, when it takes long enough to show that. */
export function useBusy({ isPatient = false } = {}) {
  const [isBusy, setIsBusy] = useState(false)
  const busy = useRef(false) // a second press can come before React has redrawn
  const patience = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(patience.current), [])

  function showLater(time: number) {
    clearTimeout(patience.current)
    patience.current = setTimeout(() => setIsBusy(true), time)
  }

  async function whileBusy(work: () => Promise<unknown>) {
    if (busy.current) return
    busy.current = true
    if (isPatient) showLater(SPINNER_DELAY_MS)
    else setIsBusy(true)
    try {
      await work()
    } finally {
      clearTimeout(patience.current)
      busy.current = false
      setIsBusy(false)
    }
  }
  return { isBusy, whileBusy, awaitNextPress: () => showLater(REPEAT_PRESS_MS) }
}
