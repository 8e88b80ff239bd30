import { useState } from 'react'
import { useAppState } from '../../core/AppContext'
import type { ToppingTemplate } from '../../records/menu'
import { updatePrices } from './updatePrices'

/**
 * Returns the toppings that the menu had when the view appeared, with their present prices. The customer's choices are
 * marked on these records, and a newer menu has others.
 */
export function useInitialToppingList(): ToppingTemplate[] {
  const latest = useAppState(state => state.toppingList)
  const [initial] = useState(latest)
  if (latest !== initial) updatePrices(initial, latest)
  return initial
}
