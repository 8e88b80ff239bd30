import type { ProfileDate } from '../../services/session/profileRules'

export type DatePart = keyof ProfileDate

const limits: Record<DatePart, { lowest: number; highest: () => number }> = {
  day: { lowest: 1, highest: () => 31 },
  month: { lowest: 1, highest: () => 12 },
  year: { lowest: 1900, highest: () => new Date().getFullYear() },
}

/** What a box holds after this was typed. It empties as soon as no date can begin so: "0" can, for "05". */
export function cleanTypedPart(part: DatePart, text: string): string {
  if (/^[,.-]/.test(text)) return ''
  const digits = text.replace(/\D/g, '')
  const hasInvalidStart = part === 'year' ? digits.startsWith('0') : digits === '00'
  return hasInvalidStart || Number(digits) > limits[part].highest() ? '' : digits
}

/** What stays of it when the customer leaves the box. */
export function cleanFinishedPart(part: DatePart, text: string): string {
  const typed = cleanTypedPart(part, text)
  return Number(typed) < limits[part].lowest ? '' : typed
}
