import type { StoreData } from '../../records/outlet'
import { dayAndMonthText } from '../../services/outlets/reservationRules'
import { DAY_MS, getDayOfTheWeek, outletTime, parseServerTime } from '../../services/texts/dateHelpers'

export type VisitDate = {
  /** "Today" or "Mon, 5 January" */
  label: string
  /** `YYYY-MM-DD` */
  value: string
  /** "5 January" */
  text: string
}

/** For example "07:30 PM" */
export type Slot = string

export type Meal = 'breakfast' | 'lunch' | 'dinner'
export type MealFilter = 'all' | Meal

const DAYS_AHEAD = 10
const SLOT_MINUTES = 30
const padToTwo = (number: number) => String(number).padStart(2, '0')

/** Returns today and the next nine days in the outlet's time zone. */
export function visitDates(now = new Date()): VisitDate[] {
  return Array.from({ length: DAYS_AHEAD }, (_, ahead) => {
    const date = new Date(now.getTime() + ahead * DAY_MS)
    const { year, month, day } = outletTime(date)
    const text = dayAndMonthText(date)
    return {
      label: ['Today', 'Tomorrow'][ahead] ?? `${getDayOfTheWeek(date)}, ${text}`,
      value: `${year}-${padToTwo(month)}-${padToTwo(day)}`,
      text,
    }
  })
}

/** Returns every half-hour from the first full hour after opening until the outlet closes, also past midnight. */
export function slotsOf(outlet: Partial<StoreData>): Slot[] {
  const [startHour, startMinute, endHour, endMinute] = [
    outlet.onlineOrdersStartHours,
    outlet.onlineOrdersStartMins,
    outlet.onlineOrdersEndHours,
    outlet.onlineOrdersEndMins,
  ].map(part => parseInt(String(part), 10))
  const first = 60 * startHour + (startMinute && 60)
  const end = 60 * (endHour < startHour ? endHour + 24 : endHour) + endMinute
  const slots: Slot[] = []
  // If one of the four is missing, a limit is NaN and the loop doesn't run.
  for (let minute = first; minute < end; minute += SLOT_MINUTES) slots.push(slotText(minute))
  return slots
}

function slotText(minute: number): Slot {
  const hour = Math.floor(minute / 60) % 24
  return `${padToTwo(hour % 12 || 12)}:${padToTwo(minute % 60)} ${hour < 12 ? 'AM' : 'PM'}`
}

/** Returns "19:30" for "07:30 PM". */
function clockTime(slot: Slot): string {
  const [hour, minute, marker] = slot.split(/[: ]/)
  return `${padToTwo((Number(hour) % 12) + (marker === 'PM' ? 12 : 0))}:${minute}`
}

/** Returns the time in the server's form: "2026-01-05 19:30". */
export const scheduledAt = (date: VisitDate, slot: Slot): string => `${date.value} ${clockTime(slot)}`

/** Returns the slots of that day that are still to come. A slot after midnight belongs to the new day. */
export const openSlots = (slots: Slot[], date: VisitDate, now = new Date()): Slot[] =>
  slots.filter(slot => parseServerTime(scheduledAt(date, slot)) > now)

export function mealOf(slot: Slot): Meal {
  const time = clockTime(slot)
  if (time >= '06:00' && time <= '11:30') return 'breakfast'
  return time > '11:30' && time < '17:00' ? 'lunch' : 'dinner'
}

export const slotsOfMeal = (slots: Slot[], meal: MealFilter): Slot[] =>
  meal === 'all' ? slots : slots.filter(slot => mealOf(slot) === meal)
