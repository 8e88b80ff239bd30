import type { ProfileDate } from '../../services/session/profileRules'

export type DatePart = keyof ProfileDate

const limits: Record<DatePart, { lowest: number; highest: () => number }> = {
  day: { lowest: 1, highest: () => 31 },
  month: { lowest: 1, highest: () => 12 },
  year: { lowest: 1900, highest: () => new Date().getFullYear() },
}

/** What a box holds after this was typed. It empties as soon as no date can begin so: "0" can, for "05". */
export function typedPart(part: DatePart, text: string): string {
  if (/^[,.-]/.test(text)) return ''
  const digits = text.replace(/\D/g, '')
  const begunWrong = part === 'year' ? digits.startsWith('0') : digits === '00'
  return begunWrong || Number(digits) > limits[part].highest() ? '' : digits
}

/** What stays of it when the customer leaves the box. */
export function finishedPart(part: DatePart, text: string): string {
  const typed = typedPart(part, text)
  return Number(typed) < limits[part].lowest ? '' : typed
}
