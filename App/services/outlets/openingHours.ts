import type { StoreData } from '../../records/outlet'
import { type Loose, wholeNumber } from '../../records/readers'
import { convert24To12 } from '../texts/dateHelpers'

const MINUTES_PER_DAY = 24 * 60

type Hours = Pick<
  StoreData,
  'onlineOrdersStartHours' | 'onlineOrdersStartMins' | 'onlineOrdersEndHours' | 'onlineOrdersEndMins'
>

/** Are opening and closing time both known, to the minute? */
export const hasOpeningHours = (outlet: Hours): boolean =>
  !Number.isNaN(minuteOfDay(outlet.onlineOrdersStartHours, outlet.onlineOrdersStartMins)) &&
  !Number.isNaN(minuteOfDay(outlet.onlineOrdersEndHours, outlet.onlineOrdersEndMins))

/** Open at this minute of the phone's clock, opening and closing minute included. An outlet without hours is closed. */
export function isOutletOpen(outlet: Hours, at = new Date()): boolean {
  if (!hasOpeningHours(outlet)) return false
  const start = minuteOfDay(outlet.onlineOrdersStartHours, outlet.onlineOrdersStartMins)
  const end = minuteOfDay(outlet.onlineOrdersEndHours, outlet.onlineOrdersEndMins)
  const now = minuteOfDay(at.getHours(), at.getMinutes())
  if (end >= start) return start <= now && now <= end
  // Open past midnight: the small hours belong to the day before.
  return (now < start ? now + MINUTES_PER_DAY : now) <= end + MINUTES_PER_DAY
}

/** Not a number when one of the two is missing. */
const minuteOfDay = (hours: Loose, minutes: Loose) => 60 * parseInt(String(hours), 10) + parseInt(String(minutes), 10)

/** The outlets as a list shows them: each with the mark whether it is closed now. */
export const markClosedOutlets = (outlets: StoreData[]): StoreData[] =>
  outlets.map(outlet => ({ ...outlet, outlet_closed: isOutletOpen(outlet) ? '0' : '1' }))

/** When a closed outlet, or an item that is sold only later in the day, can be ordered from again. */
export function nextAvailableText(
  { onlineOrdersStartHours, onlineOrdersStartMins }: Partial<Hours>,
  startTime?: Loose,
): string {
  const isGiven = (value: Loose) => value != null && value !== ''
  if (isGiven(onlineOrdersStartHours))
    return `Next available at ${convert24To12(`${wholeNumber(onlineOrdersStartHours)}:${wholeNumber(onlineOrdersStartMins)}`)}`
  return isGiven(startTime) ? `Next available at ${convert24To12(wholeNumber(startTime))}` : 'Not available'
}

/** The same on a pizza of a two-for-one, where the number 0 is no hour. The text "0" is midnight there, too. */
export const nextOpeningText = (outlet: Partial<Hours>): string =>
  outlet.onlineOrdersStartHours === 0 ? 'Not available' : nextAvailableText(outlet)
