import type { NewCardDetails } from '../../records/payment'
import { wholeNumber } from '../../records/readers'
import { validateName } from '../../services/texts/commonUtils'

export type CardBrand = '' | 'visa' | 'mastercard' | 'maestro' | 'rupay' | 'amex'

/** If two patterns match, the later one counts. */
const brands: [CardBrand, RegExp][] = [
  ['maestro', /^(?:5018|5020|5038|5893|6304|6759|676[1-3])/],
  ['mastercard', /^(?:5[1-5]|2[2-7])\d{14}$/],
  ['visa', /^4(?:\d{12}|\d{15})$/],
  ['amex', /^3[47]\d{13}$/],
  ['rupay', /^(?:(?:60|65|81|82|35)\d{14}|508\d{13})$/],
]

/** A number that matches no pattern keeps the brand that was found before. */
export function detectCardBrand(number: string, current: CardBrand): CardBrand {
  if (!number) return ''
  return brands.findLast(([, pattern]) => pattern.test(number))?.[0] ?? current
}

/**
 * Formats the expiry while it is typed: "12" becomes "12 / ", "5" becomes "05 / ". Deleting the slash deletes a digit
 * too. A typed slash and a year with four digits work as well.
 */
export function formatExpiryInput(text: string): string {
  if (text.endsWith(' /')) return text.slice(0, -3)
  const [, month, slash, digits] = /^\D*(\d{0,2})(\D*)(\d*)/.exec(text)!
  const year = digits.startsWith('20') ? digits.slice(digits.length < 4 ? 0 : 2, 4) : digits.slice(0, 2)
  if (month.length === 2 || (month && slash) || /[2-9]/.test(month)) return `${month.padStart(2, '0')} / ${year}`
  return month
}

/** A year that begins with "20" may still get two more digits. */
export const isCompleteExpiry = (text: string) => /^\d\d \/ (?!20)\d\d$/.test(text)

export type CardTexts = { name: string; number: string; expiry: string; cvv: string }
export type CardErrors = Partial<Record<keyof CardTexts, string>>

function expiryError(text: string, now: Date): string {
  const parts = text.replaceAll(/\s/g, '').split('/')
  if (!/^\d+\/\d\d$/.test(parts.join('/'))) return 'Please enter valid expiry date'
  const [month, year] = parts.map(wholeNumber)
  if (month < 1 || month > 12) return 'Please enter valid expiry month'
  const thisYear = now.getFullYear() % 100
  const isExpired = year < thisYear || (year === thisYear && month < now.getMonth() + 1)
  return isExpired ? 'Please enter a valid expiry date' : ''
}

export function checkCard({ name, number, expiry, cvv }: CardTexts, now = new Date()): CardErrors {
  const errors: CardErrors = {}
  if (!name) errors.name = 'Please enter card holder name'
  else if (!validateName(name)) errors.name = 'Please enter valid card holder name'
  if (!number) errors.number = 'Please enter card number'
  else if (!/^\d{16}$/.test(number)) errors.number = 'Please enter valid card number'
  if (!cvv) errors.cvv = 'Please enter the CVV'
  if (!expiry) errors.expiry = 'Please enter the expiry date'
  if (Object.keys(errors).length) return errors
  const problem = expiryError(expiry, now)
  if (problem) return { expiry: problem }
  return cvv.length < 3 ? { cvv: 'Please enter valid CVV' } : {}
}

export function cardOf({ name, number, expiry, cvv }: CardTexts): NewCardDetails {
  const [month = '', year = ''] = expiry.replaceAll(/\s/g, '').split('/')
  return { cardHolderName: name, cardNumber: number, expiry: { month, year }, cvv }
}
