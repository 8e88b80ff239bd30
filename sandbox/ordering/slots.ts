import type { DeliverySlot, TimeSlot } from '../../App/records/cart'
import type { StoreData } from '../../App/records/outlet'
import { sameId, wholeNumber } from '../../App/records/readers'
import { dateText, now } from '../shared/clock'
import { takesOrders } from '../shared/hours'
import type { Order } from './orders'
import { DINE_IN } from './orderTypes'

const DAYS_AHEAD = 4
/** The id of a slot is this number plus its hour. */
const SLOT_ID_BASE = 100
const dayNames = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat']
export const monthNames = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

const formatHour = (hour: number) => `${hour % 12 || 12}:00 ${hour % 24 < 12 ? 'AM' : 'PM'}`
const dayPart = (hour: number) => (hour < 12 ? 'Morning' : hour < 15 ? 'Afternoon' : 'Evening')

/** Returns one slot for each hour from opening to closing, none of them before 9 AM. */
function slotsOfDay(outlet: StoreData): TimeSlot[] {
  const opening = Math.max(wholeNumber(outlet.onlineOrdersStartHours), 9)
  const closing = wholeNumber(outlet.onlineOrdersEndHours)
  const end = closing <= opening ? 23 : closing
  return Array.from({ length: Math.max(0, end - opening) }, (_, index) => {
    const hour = opening + index
    return {
      id: String(SLOT_ID_BASE + hour),
      slotName: dayPart(hour),
      startHours: String(hour),
      startDisplayName: formatHour(hour),
      endDisplayName: formatHour(hour + 1),
    }
  })
}

/** Returns the next days with their slots, and today only if a slot is left. The app disables slots that have begun. */
export function slotDays(outlet: StoreData): DeliverySlot[] {
  const hasNoSlotToday = !slotsOfDay(outlet).some(({ startHours }) => wholeNumber(startHours) > now().getHours())
  return Array.from({ length: DAYS_AHEAD }, (_, offset) => {
    const day = now()
    day.setDate(day.getDate() + offset + (hasNoSlotToday ? 1 : 0))
    const name = `${dayNames[day.getDay()]}, ${day.getDate()} ${monthNames[day.getMonth()]}`
    return { date: dateText(day), date_dis: name, slots: slotsOfDay(outlet) }
  })
}

/** Returns false if the slot has begun or doesn't exist. */
export function isSlotFree(outlet: StoreData, date = '', id = ''): boolean {
  const slot = slotDays(outlet)
    .find(day => day.date === date)
    ?.slots?.find(other => sameId(other.id, id))
  return slot !== undefined && (date !== dateText(now()) || wholeNumber(slot.startHours) > now().getHours())
}

/** Returns true if the order has a valid slot. Then the outlet may be closed now. */
export const isForLater = ({ orderType, slotDate, slotId }: Order, outlet: StoreData): boolean =>
  orderType !== DINE_IN && takesOrders(outlet) && isSlotFree(outlet, slotDate, slotId)

/** Returns the start of the slot in milliseconds, or 0 for an order as soon as possible. */
export const slotStart = (date: string, id: string): number =>
  date && wholeNumber(id) ? new Date(`${date} 00:00:00`).setHours(wholeNumber(id) - SLOT_ID_BASE) : 0
