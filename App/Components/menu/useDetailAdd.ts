import { useRef, useState } from 'react'
import { showToast } from '../../platform/toasts'
import type { MenuItem } from '../../records/menu'
import { checkItemStatus } from '../../services/menu/itemStatus'
import { useBusy } from '../../services/timing/useBusy'
import { addRefusal } from './addDecision'
import { useSoldOutNotice } from './useItemAdd'

/**
 * Handles "Add" below embedded options. They store their own add function in `onAddClickRef`; it runs once the server
 * has confirmed that the item is in stock.
 */
export function useDetailAdd(item: MenuItem) {
  const onAddClickRef = useRef<(() => void) | null>(null)
  const [isDisabled, setIsDisabled] = useState(false)
  const [price, setPrice] = useState<number | null>(null)
  const { isBusy, runIfIdle } = useBusy({ delaysSpinner: true })
  const { isSoldOut, tellSoldOut } = useSoldOutNotice()

  function add() {
    if (isDisabled) return
    const refusal = addRefusal(item)
    if (refusal) return showToast(refusal)
    void runIfIdle(async () => {
      const status = await checkItemStatus(item.id)
      tellSoldOut(status === 'outOfStock')
      if (status === 'orderable') onAddClickRef.current?.()
    })
  }
  return { onAddClickRef, isDisabled, setIsDisabled, price, setPrice, isBusy, isSoldOut, add }
}
