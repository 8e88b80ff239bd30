import type { StoreData } from '../../App/records/outlet'
import { isOn, type Loose, wholeNumber } from '../../App/records/readers'
import { dateTimeText, now } from './clock'

const minuteOf = (hours: Loose, minutes: Loose) => wholeNumber(hours) * 60 + wholeNumber(minutes)

/** Returns minutes of the day. If the end is before the start, it is on the next day. */
const openingHours = (outlet: StoreData) => ({
  start: minuteOf(outlet.onlineOrdersStartHours, outlet.onlineOrdersStartMins),
  end: minuteOf(outlet.onlineOrdersEndHours, outlet.onlineOrdersEndMins),
})

const hasHours = ({ onlineOrdersStartHours: start, onlineOrdersEndHours: end }: StoreData) =>
  [start, end].every(hour => hour != null && hour !== '')

/** Returns true if the outlet takes orders, whether it is open now or not. */
export const takesOrders = (outlet: StoreData) => hasHours(outlet) && isOn(outlet.status) && isOn(outlet.onlineOrders)

export function isOpen(outlet: StoreData, at = now()): boolean {
  const { start, end } = openingHours(outlet)
  const minute = at.getHours() * 60 + at.getMinutes()
  const inHours = end < start ? minute >= start || minute <= end : minute >= start && minute <= end
  return inHours && takesOrders(outlet)
}

export function closingTime(outlet: StoreData, at = now()): string {
  const { end } = openingHours(outlet)
  const closing = new Date(at.getFullYear(), at.getMonth(), at.getDate(), 0, end)
  if (closing <= at) closing.setDate(closing.getDate() + 1)
  return dateTimeText(closing)
}
