import { DAY_MS, outletTime, parseServerTime } from '../../../services/texts/dateHelpers'

const units = [
  [365, 'year'],
  [30, 'month'],
  [1, 'day'],
] as const

/** Counts the days since 1970 on the outlet's calendar. */
function dayNumber(date: Date): number {
  const { year, month, day } = outletTime(date)
  return Date.UTC(year, month - 1, day) / DAY_MS
}

/** Returns "Today", "3 days ago" or "in 2 months", counted in calendar days; empty for an invalid date. */
export function blogDateText(activatedAt: string | undefined, now = new Date()): string {
  const days = dayNumber(now) - dayNumber(parseServerTime(activatedAt))
  if (Number.isNaN(days)) return ''
  if (days === 0) return 'Today'
  const [length, unit] = units.find(([least]) => Math.abs(days) >= least)!
  const count = Math.floor(Math.abs(days) / length)
  const span = `${count} ${unit}${count > 1 ? 's' : ''}`
  return days > 0 ? `${span} ago` : `in ${span}`
}
