import { TIMEZONE_OFFSET } from '../../config/brand'

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']
const DAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat']

type DateValue = string | Date

export const MINUTE_MS = 60_000
export const HOUR_MS = 60 * MINUTE_MS
export const DAY_MS = 24 * HOUR_MS

/** Never negative: otherwise everything would count as recent after the phone's clock was set back. */
export const timeSince = (then: number): number => Math.abs(Date.now() - then)

const DATE = /^\s*(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[T ]+(\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?/

/** The outlets' offset from UTC. India never changes its clocks. */
const UTC_OFFSET_MS = -Date.parse(`1970-01-01T00:00:00${TIMEZONE_OFFSET}`)

/**
 * Reads the server's date and time, "2023-05-01 18:30:00", which is the outlet's local time. Use it for all such texts:
 * phones parse fewer formats than browsers. Other texts give an invalid date.
 */
export function parseServerTime(text: string | null | undefined): Date {
  const [, year, month, day, hour, minute, second] = (DATE.exec(text ?? '') ?? []).map(Number)
  return new Date(Date.UTC(year, month - 1, day, hour || 0, minute || 0, second || 0) - UTC_OFFSET_MS)
}

/**
 * Returns what calendar and clock show at the outlet. Use it instead of `getHours`, `getDate` …, which depend on the
 * phone's time zone.
 */
export function outletTime(at: Date) {
  const shifted = new Date(at.getTime() + UTC_OFFSET_MS)
  return {
    year: shifted.getUTCFullYear(),
    month: shifted.getUTCMonth() + 1,
    day: shifted.getUTCDate(),
    /** 0 is Sunday. */
    weekday: shifted.getUTCDay(),
    hour: shifted.getUTCHours(),
    minute: shifted.getUTCMinutes(),
  }
}

const readDate = (value: DateValue) => outletTime(value instanceof Date ? value : parseServerTime(value))

const twoDigits = (number: number) => String(number).padStart(2, '0')

export function getNthDay(day: number | string): string {
  const number = Number(day)
  const isTeen = number > 10 && number < 14
  const suffix = isTeen ? undefined : ['st', 'nd', 'rd'][(number % 10) - 1]
  return `${day}${suffix ?? 'th'}`
}

function dayAndMonth(date: Date): string {
  const { day, month } = outletTime(date)
  return `${getNthDay(day)} ${MONTHS[month - 1]}`
}

/** Returns an empty text without a valid time, for example for a step that the order hasn't reached. */
function formatServerTime(text: string | null | undefined, format: (date: Date) => string): string {
  const date = parseServerTime(text)
  return Number.isNaN(date.getTime()) ? '' : format(date)
}

/** "1st May, 2023" */
export const getOrderTrackDate = (text?: string | null): string =>
  formatServerTime(text, date => `${dayAndMonth(date)}, ${outletTime(date).year}`)
export const getReadableDataWithoutTime = getOrderTrackDate

/** "1st May" */
export const getOrderTrackDateWithoutYear = (text?: string | null): string => formatServerTime(text, dayAndMonth)

/** "6:30 PM" */
export const getOrderTrackTime = (text?: string | null): string => formatServerTime(text, formatAMPM)

/** "12:05 AM" */
export function formatAMPM(date: Date): string {
  const { hour, minute } = outletTime(date)
  return `${hour % 12 || 12}:${twoDigits(minute)} ${hour < 12 ? 'AM' : 'PM'}`
}

/** "17-5-1990" */
export function getReadableDateV2(value: DateValue): string {
  const { year, month, day } = readDate(value)
  return `${day}-${month}-${year}`
}

/** "1990-5-17" */
export function getYearMonthDateFormat(value: DateValue): string {
  const { year, month, day } = readDate(value)
  return `${year}-${month}-${day}`
}

/** Returns a list with one pair: ["1st", "May"]. */
export function getDayAndMonth(text: string): [day: string, month: string][] {
  const { day, month } = readDate(text)
  return [[getNthDay(day), MONTHS[month - 1]]]
}

const dayLetters = new Map<unknown, string>([...'SMTWTFS'].map((letter, index) => [String(index + 1), letter]))

/** Returns the first letter of a weekday. "1" is Sunday and "7" Saturday. */
export const getMappedDay = (code: unknown): string => dayLetters.get(code) ?? ''

/** Returns "6:05 PM" for "18:05", and "6:00 PM" for the hour 18. */
export function convert24To12(value?: number | string | null): string {
  const [hourText, minuteText = '0'] = String(value ?? '').split(':')
  const hour = Number.parseInt(hourText, 10)
  if (Number.isNaN(hour)) return ''
  return `${hour % 12 || 12}:${twoDigits(Number.parseInt(minuteText, 10) || 0)} ${hour < 12 ? 'AM' : 'PM'}`
}

export const getMonthFromDate = (value: DateValue): string => MONTHS[readDate(value).month - 1]
export const getShortMonthFromDate = getMonthFromDate
export const getDateNumber = (value: DateValue): number => readDate(value).day
export const getDayOfTheWeek = (value: DateValue): string => DAYS[readDate(value).weekday]
export const getDateYear = (value: DateValue): number => readDate(value).year
