import { rupeeSymbol } from '../../config/brand'
import type { PayBillOffer } from '../../records/payment'
import { decimal, type Loose, wholeNumber } from '../../records/readers'
import { fixDecimalPoints } from '../../services/texts/commonUtils'

export const inRupees = (amount: Loose): string => `${rupeeSymbol}${fixDecimalPoints(amount)}`

/** Rupees with up to two decimals, as far as they are typed: "12." is on its way to 12.50. */
const TYPED_AMOUNT = /^(?!0\d|0$)\d+(?:\.\d{0,2})?$/

/** The typed text without its "₹"; undefined for one that can't become an amount. */
export function sanitiseAmount(typed: string): string | undefined {
  const amount = typed.replace(rupeeSymbol, '')
  return amount === '' || TYPED_AMOUNT.test(amount) ? amount : undefined
}

/** A single offer holds for every bill when it names no least one. */
export const withMinimumBill = (offers: PayBillOffer[]): PayBillOffer[] =>
  offers.length === 1 ? offers.map(offer => ({ ...offer, MOV: offer.MOV || '0' })) : offers

/**
 * Of the offers that this bill reaches, the one that asks for most. When it reaches none, the first tells how much is
 * missing. Among several, none is the guest's before they have typed anything.
 */
export function offerFor(offers: PayBillOffer[], amount?: string): PayBillOffer | undefined {
  if (offers.length === 1) return offers[0]
  if (amount === undefined) return undefined
  const reached = amount === '' ? [] : offers.filter(({ MOV }) => wholeNumber(MOV) <= decimal(amount))
  const highest = Math.max(...reached.map(({ MOV }) => wholeNumber(MOV)))
  return reached.findLast(({ MOV }) => wholeNumber(MOV) === highest) ?? offers[0]
}

export const reachesMinimum = (amount: string, offer?: PayBillOffer): boolean =>
  decimal(amount) > 0 && decimal(amount) >= wholeNumber(offer?.MOV)

export const discountOf = (amount: string, offer?: PayBillOffer): number =>
  fixDecimalPoints((decimal(amount) * decimal(offer?.discount_pct)) / 100)

export const payableOf = (amount: string, offer?: PayBillOffer): number =>
  fixDecimalPoints(decimal(amount) - discountOf(amount, offer))

export const withTip = (amount: Loose, tip: number): number => fixDecimalPoints(decimal(amount) + tip)

/** Beside what is to pay for the bill itself; '' without a tip */
export const tipNote = (tip: number): string => (tip > 0 ? `(+${fixDecimalPoints(tip)} Tip)` : '')
