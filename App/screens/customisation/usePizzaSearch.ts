import { useState } from 'react'
import type { Diet } from './bogoWizard'

export type PizzaSearch = ReturnType<typeof usePizzaSearch>

/** What the list of pizzas is narrowed to. */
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
    /** Empties the field, and closes it when it is empty already. */
    clear: () => (text ? setText('') : setIsOpen(false)),
    toggleDiet: (next: Diet) => setDiet(diet === next ? null : next),
    reset() {
      setIsOpen(false)
      setText('')
      setDiet(null)
    },
  }
}
