import { useRef } from 'react'
import { showToast } from '../../platform/toasts'
import type { StoreData } from '../../records/outlet'
import { isOutletSelectable } from '../../services/outlets/orderTypes'
import { OUTLET_CLOSED } from './outletCardTexts'

/**
 * What a press on an outlet does: a closed one says so, and after the first accepted press the choice is made, unless the
 * customer takes it back.
 */
export function useOutletPick(choose: (outlet: StoreData) => Promise<boolean>) {
  const isChosen = useRef(false)
  return (outlet: StoreData) => {
    if (!isOutletSelectable(outlet)) return showToast(OUTLET_CLOSED)
    if (isChosen.current) return
    isChosen.current = true
    void choose(outlet).then(isDone => (isChosen.current = isDone))
  }
}
