import type { OrderRecord } from '../../../records/order'
import { isOn, sameId } from '../../../records/readers'
import { CHOSEN_SOON, NO_SLOT, slotsOfDay, SOON } from '../orderType/slotRules'

type SlotChoice = { isLater: boolean; date: string; slotId: string }

export const slotsOn = ({ slotsDetails }: OrderRecord, date: string) =>
  slotsOfDay(slotsDetails?.find(day => day.date === date))

/** Selects the first slot of a day. If it has begun, the customer has to choose one. */
export function choiceOn(order: OrderRecord, date = ''): SlotChoice {
  const [first] = slotsOn(order, date)
  return { isLater: true, date, slotId: first && !first.isDisabled ? String(first.id) : NO_SLOT }
}

/** Returns the initial choice: the order's slot, else as soon as possible, else the first day. */
export function firstSlotChoice(order: OrderRecord): SlotChoice {
  const { slotDate = '', slotId, slotsDetails } = order
  if (slotDate && slotId && !sameId(slotId, SOON)) {
    const saved = slotsOn(order, slotDate).find(({ id }) => sameId(id, slotId))
    if (saved && !saved.isDisabled) return { isLater: true, date: slotDate, slotId: String(slotId) }
    // The order's day may no longer be offered.
    const day = slotsDetails?.find(({ date }) => date === slotDate) ?? slotsDetails?.[0]
    return choiceOn(order, day?.date)
  }
  if (isOn(order.deliver_now_option)) return { isLater: false, date: '', slotId: CHOSEN_SOON }
  return choiceOn(order, slotsDetails?.[0]?.date)
}
