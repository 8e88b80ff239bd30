import type { StoreData } from '../../records/outlet'
import { type Loose, sameId, wholeNumber } from '../../records/readers'
import { convert24To12, outletTime } from '../texts/dateHelpers'

const MINUTES_PER_DAY = 24 * 60

type Hours = Pick<
  StoreData,
  'onlineOrdersStartHours' | 'onlineOrdersStartMins' | 'onlineOrdersEndHours' | 'onlineOrdersEndMins'
>

/** Returns true if both opening and closing time are known. */
const hasOpeningHours = (outlet: Hours): boolean =>
  !Number.isNaN(minuteOfDay(outlet.onlineOrdersStartHours, outlet.onlineOrdersStartMins)) &&
  !Number.isNaN(minuteOfDay(outlet.onlineOrdersEndHours, outlet.onlineOrdersEndMins))

/** The minutes of opening and closing count as open. An outlet without hours is closed. */
export function isOutletOpen(outlet: Hours, at = new Date()): boolean {
  if (!hasOpeningHours(outlet)) return false
  const start = minuteOfDay(outlet.onlineOrdersStartHours, outlet.onlineOrdersStartMins)
  const end = minuteOfDay(outlet.onlineOrdersEndHours, outlet.onlineOrdersEndMins)
  const { hour, minute } = outletTime(at)
  const now = minuteOfDay(hour, minute)
  if (end >= start) return start <= now && now <= end
  // The outlet closes after midnight: these hours belong to the day before.
  return (now < start ? now + MINUTES_PER_DAY : now) <= end + MINUTES_PER_DAY
}

/** Returns NaN if one of the two is missing. */
const minuteOfDay = (hours: Loose, minutes: Loose) => 60 * parseInt(String(hours), 10) + parseInt(String(minutes), 10)

/** Returns copies of the outlets with `outlet_closed` set for the present minute. */
export const markClosedOutlets = (outlets: StoreData[]): StoreData[] =>
  outlets.map(outlet => ({ ...outlet, outlet_closed: isOutletOpen(outlet) ? '0' : '1' }))

/**
 * Returns a copy with the present `outlet_closed` if that has changed, or else the outlet itself. Without this mark or
 * without opening hours, the outlet stays as it is.
 */
export function updateClosedMark(outlet: StoreData): StoreData {
  if (outlet.outlet_closed == null || !hasOpeningHours(outlet)) return outlet
  const [marked] = markClosedOutlets([outlet])
  return sameId(marked!.outlet_closed, outlet.outlet_closed) ? outlet : marked!
}

/** Says when a closed outlet opens, or when an item that is sold only later in the day is available. */
export function nextAvailableText(
  { onlineOrdersStartHours, onlineOrdersStartMins }: Partial<Hours>,
  startTime?: Loose,
): string {
  const isGiven = (value: Loose) => value != null && value !== ''
  if (isGiven(onlineOrdersStartHours))
    return `Next available at ${convert24To12(`${wholeNumber(onlineOrdersStartHours)}:${wholeNumber(onlineOrdersStartMins)}`)}`
  return isGiven(startTime) ? `Next available at ${convert24To12(wholeNumber(startTime))}` : 'Not available'
}

/**
 * Like `nextAvailableText`, for the pizzas of a two-for-one offer. There the number 0 means "not set", while the text
 * "0" is midnight.
 */
export const nextOpeningText = (outlet: Partial<Hours>): string =>
  outlet.onlineOrdersStartHours === 0 ? 'Not available' : nextAvailableText(outlet)
