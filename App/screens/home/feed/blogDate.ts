import { parseServerTime } from '../../../services/texts/dateHelpers'

const DAY_MS = 24 * 60 * 60 * 1000
const units = [
  [365, 'year'],
  [30, 'month'],
  [1, 'day'],
] as const

/** Returns "Today", "3 days ago" or "in 2 months", counted in calendar days; empty for an invalid date. */
export function blogDateText(activatedAt: string | undefined, now = new Date()): string {
  const midnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime()
  const days = Math.round((midnight(now) - midnight(parseServerTime(activatedAt))) / DAY_MS)
  if (Number.isNaN(days)) return ''
  if (days === 0) return 'Today'
  const [length, unit] = units.find(([least]) => Math.abs(days) >= least)!
  const count = Math.floor(Math.abs(days) / length)
  const span = `${count} ${unit}${count > 1 ? 's' : ''}`
  return days > 0 ? `${span} ago` : `in ${span}`
}
