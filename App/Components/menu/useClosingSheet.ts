import { useEffect, useState } from 'react'

const SLIDE_MS = 250

/** A sheet is drawn until it has slid away. `close` serves its cross, its content and the sheet's own report alike. */
export function useClosingSheet(onClosed: () => void) {
  const [isOpen, setIsOpen] = useState(true)
  useEffect(() => {
    if (isOpen) return
    // No second report comes from a sheet that slid away by itself, after a tap beside it or the back button.
    const timer = setTimeout(onClosed, SLIDE_MS)
    return () => clearTimeout(timer)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- counts from the moment of closing
  }, [isOpen])
  return { isOpen, close: () => setIsOpen(false) }
}
