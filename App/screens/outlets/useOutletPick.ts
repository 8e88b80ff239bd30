import { useRef, useState } from 'react'
import { showToast } from '../../platform/toasts'
import type { StoreData } from '../../records/outlet'
import { updateClosedMark } from '../../services/outlets/openingHours'
import { isOutletSelectable } from '../../services/outlets/orderTypes'
import { OUTLET_CLOSED } from './outletCardTexts'

/**
 * Returns the handler for a press on an outlet: always the same one, so that the cards needn't render again. For a
 * closed outlet it shows a message. After one accepted press it ignores others, unless the customer decides to keep the
 * cart.
 */
export function useOutletPick(choose: (outlet: StoreData) => Promise<boolean>) {
  const latestChoose = useRef(choose)
  latestChoose.current = choose
  const isChosen = useRef(false)
  const [pick] = useState(() => (listed: StoreData) => {
    const outlet = updateClosedMark(listed)
    if (!isOutletSelectable(outlet)) return showToast(OUTLET_CLOSED)
    if (isChosen.current) return
    isChosen.current = true
    void latestChoose.current(outlet).then(isDone => (isChosen.current = isDone))
  })
  return pick
}
