import { useState } from 'react'
import type { Diet } from './bogoWizard'

export type PizzaSearch = ReturnType<typeof usePizzaSearch>

/** Holds the search text and the diet of the pizza list. */
export function usePizzaSearch() {
  const [isOpen, setIsOpen] = useState(false)
  const [text, setText] = useState('')
  const [diet, setDiet] = useState<Diet | null>(null)
  return {
    isOpen,
    text,
    diet,
    setText,
    open: () => setIsOpen(true),
    /** Clears the text, or closes the field if it is empty. */
    clear: () => (text ? setText('') : setIsOpen(false)),
    toggleDiet: (next: Diet) => setDiet(diet === next ? null : next),
    reset() {
      setIsOpen(false)
      setText('')
      setDiet(null)
    },
  }
}
