import type { StoreData } from '../../App/records/outlet'
import { isOn, type Loose, wholeNumber } from '../../App/records/readers'
import { dateTimeText, now } from './clock'

const minuteOf = (hours: Loose, minutes: Loose) => wholeNumber(hours) * 60 + wholeNumber(minutes)

/** Opening and closing minute of the day; an end before the start lies on the next day. */
const openingHours = (outlet: StoreData) => ({
  start: minuteOf(outlet.onlineOrdersStartHours, outlet.onlineOrdersStartMins),
  end: minuteOf(outlet.onlineOrdersEndHours, outlet.onlineOrdersEndMins),
})

const hasHours = ({ onlineOrdersStartHours: start, onlineOrdersEndHours: end }: StoreData) =>
  [start, end].every(hour => hour != null && hour !== '')

/** Does the outlet take orders at all, at its hours? */
export const takesOrders = (outlet: StoreData) => hasHours(outlet) && isOn(outlet.status) && isOn(outlet.onlineOrders)

/** Does the outlet take orders at this moment? */
export function isOpen(outlet: StoreData, at = now()): boolean {
  const { start, end } = openingHours(outlet)
  const minute = at.getHours() * 60 + at.getMinutes()
  const inHours = end < start ? minute >= start || minute <= end : minute >= start && minute <= end
  return inHours && takesOrders(outlet)
}

/** The next moment at which the outlet closes. */
export function closingTime(outlet: StoreData, at = now()): string {
  const { end } = openingHours(outlet)
  const closing = new Date(at.getFullYear(), at.getMonth(), at.getDate(), 0, end)
  if (closing <= at) closing.setDate(closing.getDate() + 1)
  return dateTimeText(closing)
}
