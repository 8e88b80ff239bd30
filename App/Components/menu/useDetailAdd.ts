import { useRef, useState } from 'react'
import { showToast } from '../../platform/toasts'
import type { MenuItem } from '../../records/menu'
import type { PrepareAdd } from '../customisation/sheets.types'
import { addRefusal } from './addDecision'
import type { StockCheck } from './useStockCheck'

/**
 * Handles "Add" below embedded options, which store their own function in `onAddClickRef`. The choice is added once the
 * server has confirmed that the item is in stock, even if the customer has closed the details by then.
 */
export function useDetailAdd(item: MenuItem, { isBusy, isSoldOut, checkStock }: StockCheck) {
  const onAddClickRef = useRef<PrepareAdd | null>(null)
  const [isDisabled, setIsDisabled] = useState(false)
  const [price, setPrice] = useState<number | null>(null)

  function add() {
    if (isDisabled) return
    const refusal = addRefusal(item)
    if (refusal) return showToast(refusal)
    const addPressed = onAddClickRef.current?.()
    if (!addPressed) return
    void checkStock(({ isOrderable, isStillHere }) => {
      if (!isOrderable) return
      // The last unit may have been added meanwhile, from the same details opened again.
      const lateRefusal = addRefusal(item)
      if (lateRefusal) return showToast(lateRefusal)
      // Open details count as they are now: the customer may have chosen another size since the press.
      const addChoice = isStillHere ? onAddClickRef.current?.() : addPressed
      addChoice?.(isStillHere)
    })
  }
  return { onAddClickRef, isDisabled, setIsDisabled, price, setPrice, isBusy, isSoldOut, add }
}
