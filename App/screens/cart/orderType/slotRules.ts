import { ORDER_TYPES } from '../../../config/brand'
import type { DeliverySlot, TimeSlot } from '../../../records/cart'
import type { OrderRecord } from '../../../records/order'
import { isOn, sameId, wholeNumber } from '../../../records/readers'
import { parseServerTime } from '../../../services/texts/dateHelpers'

/** "As soon as possible": on the order, and in the sheet's choice */
export const SOON = '0'
export const CHOSEN_SOON = '-2'
export const NO_SLOT = '-1'

const midnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime()

const dayOf = (text?: string): number => midnight(parseServerTime(text))

const hasStarted = (date: string | undefined, slot: TimeSlot, now: Date) =>
  dayOf(date) === midnight(now) && wholeNumber(slot.startHours) <= now.getHours()

/** Returns the slots of a day; those of today that have begun are disabled. */
export const slotsOfDay = (day: DeliverySlot | undefined, now = new Date()): TimeSlot[] =>
  (day?.slots ?? []).map(slot => (hasStarted(day!.date, slot, now) ? { ...slot, isDisabled: true } : slot))

export type DayPart = 'Morning' | 'Afternoon' | 'Evening'
export function dayPartOf({ startHours }: TimeSlot): DayPart {
  const hour = Number.parseInt(String(startHours), 10)
  if (hour >= 0 && hour < 12) return 'Morning'
  return hour >= 12 && hour < 15 ? 'Afternoon' : 'Evening'
}

function chosenSlot({ slotsDetails, slotDate, slotId }: OrderRecord) {
  const day = slotsDetails?.find(({ date }) => date === slotDate)
  const slot = day?.slots?.find(({ id }) => sameId(id, slotId))
  return day && slot && { day, slot }
}

/** Returns true if the order's slot hasn't begun. */
export function isSlotAhead(order: OrderRecord, now = new Date()): boolean {
  const day = dayOf(order.slotDate)
  if (day !== midnight(now)) return day > midnight(now)
  const chosen = chosenSlot(order)
  return chosen !== undefined && !hasStarted(order.slotDate, chosen.slot, now)
}

/** Returns true if the order has a slot that is still valid. */
export const hasSlot = (order: OrderRecord, now?: Date): boolean =>
  sameId(order.slotId, SOON) || (chosenSlot(order) !== undefined && isSlotAhead(order, now))

/** Returns true if the order needs a slot and has none, or an expired one. */
export const isSlotPending = (order: OrderRecord) => isOn(order.slotsAvailable) && !hasSlot(order)

export function slotText(order: OrderRecord, orderType: number, deliveryTime: string, now?: Date): string {
  const chosen = chosenSlot(order)
  if (chosen && isSlotAhead(order, now))
    return `${chosen.day.date_dis} (${chosen.slot.startDisplayName} - ${chosen.slot.endDisplayName})`
  if (!sameId(order.slotId, SOON)) return 'No Slot Selected'
  const soon = orderType === ORDER_TYPES.DELIVERY ? 'Deliver Now' : 'Pickup Now'
  return deliveryTime ? `${soon} (within ${deliveryTime})` : soon
}
