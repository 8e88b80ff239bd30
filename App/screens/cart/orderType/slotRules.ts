import { ORDER_TYPES } from '../../../config/brand'
import type { DeliverySlot, TimeSlot } from '../../../records/cart'
import type { OrderRecord } from '../../../records/order'
import { isOn, sameId, wholeNumber } from '../../../records/readers'
import { parseServerTime } from '../../../services/texts/dateHelpers'

/** The slot for as soon as possible: on the order, and as the sheet hands it over. */
export const SOON = '0'
export const CHOSEN_SOON = '-2'
export const NO_SLOT = '-1'

const midnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime()

const dayOf = (text?: string): number => midnight(parseServerTime(text))

const hasStarted = (date: string | undefined, slot: TimeSlot, now: Date) =>
  dayOf(date) === midnight(now) && wholeNumber(slot.startHours) <= now.getHours()

/** The slots of a day, those of today that have begun marked. */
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

/** Does the order's slot still lie ahead? */
export function isSlotAhead(order: OrderRecord, now = new Date()): boolean {
  const day = dayOf(order.slotDate)
  if (day !== midnight(now)) return day > midnight(now)
  const chosen = chosenSlot(order)
  return chosen !== undefined && !hasStarted(order.slotDate, chosen.slot, now)
}

/** Has a time been settled, as far as the order needs one? */
export const hasSlot = (order: OrderRecord, now?: Date): boolean =>
  sameId(order.slotId, SOON) || (chosenSlot(order) !== undefined && isSlotAhead(order, now))

/** A slot is required, and there is none, or none any more. */
export const isSlotPending = (order: OrderRecord) => isOn(order.slotsAvailable) && !hasSlot(order)

export function slotText(order: OrderRecord, orderType: number, deliveryTime: string, now?: Date): string {
  const chosen = chosenSlot(order)
  if (chosen && isSlotAhead(order, now))
    return `${chosen.day.date_dis} (${chosen.slot.startDisplayName} - ${chosen.slot.endDisplayName})`
  if (!sameId(order.slotId, SOON)) return 'No Slot Selected'
  const soon = orderType === ORDER_TYPES.DELIVERY ? 'Deliver Now' : 'Pickup Now'
  return deliveryTime ? `${soon} (within ${deliveryTime})` : soon
}
