import { rupeeSymbol } from '../../config/brand'
import type { PayBillOffer } from '../../records/payment'
import { decimal, type Loose, wholeNumber } from '../../records/readers'
import { fixDecimalPoints } from '../../services/texts/commonUtils'

/** Matches an amount while it is typed: no leading zero, at most five digits and two decimals. */
const TYPED_AMOUNT = /^(?!0\d|0$)\d{1,5}(?:\.\d{0,2})?$/

/** Returns the typed text without its "₹" and blanks; undefined if it can't become an amount. */
export function sanitiseAmount(typed: string): string | undefined {
  const amount = typed.replace(rupeeSymbol, '').replaceAll(/\s/g, '')
  return amount === '' || TYPED_AMOUNT.test(amount) ? amount : undefined
}

/** A single offer without a minimum is valid for every bill. */
export const withMinimumBill = (offers: PayBillOffer[]): PayBillOffer[] =>
  offers.length === 1 ? offers.map(offer => ({ ...offer, MOV: offer.MOV || '0' })) : offers

/**
 * Returns the offer with the highest minimum that the bill reaches. If it reaches none, the first offer shows how much
 * is missing. Undefined if there are several and nothing was typed yet.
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

/** The server doesn't know the tip from the bill, so it gives the discount on both. */
export const billDiscount = (amount: string, offer: PayBillOffer | undefined, tip: number): number =>
  amount === '' ? 0 : fixDecimalPoints((withTip(amount, tip) * decimal(offer?.discount_pct)) / 100)

/** Returns what is left to pay, without the tip. */
export const payableOf = (amount: string, offer: PayBillOffer | undefined, tip: number): number =>
  fixDecimalPoints(decimal(amount) - billDiscount(amount, offer, tip))

export const withTip = (amount: Loose, tip: number): number => fixDecimalPoints(decimal(amount) + tip)

/** Shown beside the total without the tip; empty if there is no tip */
export const tipNote = (tip: number): string => (tip > 0 ? `(+${fixDecimalPoints(tip)} Tip)` : '')
