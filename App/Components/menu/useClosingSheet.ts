import { useEffect, useState } from 'react'

const SLIDE_MS = 250

/** Keeps a sheet mounted until it has slid away. Use `close` for all ways to close it. */
export function useClosingSheet(onClosed: () => void) {
  const [isOpen, setIsOpen] = useState(true)
  useEffect(() => {
    if (isOpen) return
    // The sheet doesn't report when it has slid away.
    const timer = setTimeout(onClosed, SLIDE_MS)
    return () => clearTimeout(timer)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- starts when the sheet closes
  }, [isOpen])
  return { isOpen, close: () => setIsOpen(false) }
}
