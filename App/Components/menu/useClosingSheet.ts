import { useState } from 'react'

/** A sheet is drawn until it has slid away. `close` serves its cross, its content and the sheet's own report alike. */
export function useClosingSheet(onGone: () => void) {
  const [isOpen, setIsOpen] = useState(true)
  const close = () => (isOpen ? setIsOpen(false) : onGone())
  return { isOpen, close }
}
