/** The texts of the three fields */
export type ProfileDate = { day: string; month: string; year: string }
export const emptyDate: ProfileDate = { day: '', month: '', year: '' }

/** Returns what is wrong with the name, or an empty text. */
export function checkProfileName(text: string): string {
  const name = text.trim()
  if (!name) return 'Please enter your name'
  return /^[A-Za-z ]+[.']?[A-Za-z ]+[.']?$/.test(name) ? '' : 'Please enter valid name'
}

export const isEmailAddress = (text: string): boolean => /^[\w.-]+@[\w.-]+\.[A-Za-z]{2,4}$/.test(text.trim())

/** True for ten digits, with or without separators. */
export const isPhoneNumber = (text: string): boolean => /^\(?\d{3}\)?[-. ]?\d{3}[-. ]?\d{4}$/.test(text)

/** Accepts an empty text, because the address is optional. */
export const checkProfileEmail = (text: string): string =>
  !text.trim() || isEmailAddress(text) ? '' : 'Please enter valid email id'

/** Returns the first problem of the two dates, or an empty text. */
export function checkProfileDates(dob: ProfileDate, anniversary: ProfileDate, dobLabel = 'DOB'): string {
  const incomplete = missingPart(dob, 'DOB') || missingPart(anniversary, 'anniversary')
  if (incomplete) return incomplete
  const dobTime = timeOf(dob)
  const anniversaryTime = timeOf(anniversary)
  const now = Date.now()
  if (dobTime > now) return `${dobLabel} cannot be in the future`
  if (anniversaryTime > now) return 'Anniversary date cannot be in the future'
  return anniversaryTime <= dobTime ? 'Date of Birth should be less than Anniversary' : ''
}

const hasInput = ({ day, month, year }: ProfileDate) => Boolean(day || month || year)

function missingPart(date: ProfileDate, name: string): string {
  if (!hasInput(date)) return ''
  if (!Number(date.day)) return `Please enter valid ${name} date`
  if (!Number(date.month)) return `Please enter valid ${name} month`
  return date.year.length === 4 ? '' : `Please enter valid ${name} year`
}

/**
 * Days that a month doesn't have run into the next one. Without a date it returns NaN, so that no comparison is true.
 */
const timeOf = (date: ProfileDate): number =>
  hasInput(date) ? new Date(Number(date.year), Number(date.month) - 1, Number(date.day)).getTime() : NaN

/** The server expects no added zeros, and an empty text for no date. */
export const dateText = (date: ProfileDate): string => (hasInput(date) ? `${date.year}-${date.month}-${date.day}` : '')

export function dateFromText(text?: string): ProfileDate {
  if (!text || text === '0000-00-00') return emptyDate
  const [year = '', month = '', day = ''] = text.split('-')
  return { day, month, year }
}
