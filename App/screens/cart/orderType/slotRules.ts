import { ORDER_TYPES } from '../../../config/brand'
import type { DeliverySlot, TimeSlot } from '../../../records/cart'
import type { OrderRecord } from '../../../records/order'
import { isOn, sameId, wholeNumber } from '../../../records/readers'
import { HOUR_MS, parseServerTime } from '../../../services/texts/dateHelpers'

/** "As soon as possible": on the order, and in the sheet's choice */
export const SOON = '0'
export const CHOSEN_SOON = '-2'
export const NO_SLOT = '-1'

const isAhead = ({ date }: DeliverySlot, { startHours }: TimeSlot, now: number) =>
  parseServerTime(date).getTime() + wholeNumber(startHours) * HOUR_MS > now

/** Returns the slots of a day; those that have begun are disabled. */
export const slotsOfDay = (day: DeliverySlot | undefined, now = Date.now()): TimeSlot[] =>
  (day?.slots ?? []).map(slot => (isAhead(day!, slot, now) ? slot : { ...slot, isDisabled: true }))

export type DayPart = 'Morning' | 'Afternoon' | 'Evening'
export function dayPartOf({ startHours }: TimeSlot): DayPart {
  const hour = Number.parseInt(String(startHours), 10)
  if (hour >= 0 && hour < 12) return 'Morning'
  return hour >= 12 && hour < 15 ? 'Afternoon' : 'Evening'
}

/** Undefined if the order has no slot, or if it has begun. */
function chosenSlot({ slotsDetails, slotDate, slotId }: OrderRecord, now = Date.now()) {
  const day = slotsDetails?.find(({ date }) => date === slotDate)
  const slot = day?.slots?.find(({ id }) => sameId(id, slotId))
  return day && slot && isAhead(day, slot, now) ? { day, slot } : undefined
}

/** Returns true if the order has a slot that is still valid. */
export const hasSlot = (order: OrderRecord, now?: number): boolean =>
  sameId(order.slotId, SOON) || chosenSlot(order, now) !== undefined

/** Returns true if the order needs a slot and has none, or an expired one. */
export const isSlotPending = (order: OrderRecord) => isOn(order.slotsAvailable) && !hasSlot(order)

export function slotText(order: OrderRecord, orderType: number, deliveryTime: string, now?: number): string {
  const chosen = chosenSlot(order, now)
  if (chosen) return `${chosen.day.date_dis} (${chosen.slot.startDisplayName} - ${chosen.slot.endDisplayName})`
  if (!sameId(order.slotId, SOON)) return 'No Slot Selected'
  const soon = orderType === ORDER_TYPES.DELIVERY ? 'Deliver Now' : 'Pickup Now'
  return deliveryTime ? `${soon} (within ${deliveryTime})` : soon
}
