import { rupeeSymbol } from '../../config/brand'
import { givesFreeItem, isCashback, isFlat, isPercent, type PromoRecord } from '../../records/cart'
import type { PayBillOffer } from '../../records/payment'
import { isAmount, sameId } from '../../records/readers'
import { isValidVal } from '../../services/texts/commonUtils'

/** A promo code, or an offer for bills paid at the outlet */
export type Offer = PromoRecord & PayBillOffer

/** Returns what an offer gives, in a word or two; its code if the type or the amount is unknown. */
export function offerHeadline(offer: Offer): string {
  const { discount_value: discount, discount_type } = offer
  if (isCashback(offer)) return 'Cashback'
  if (givesFreeItem(offer)) return 'Freebie'
  // Free delivery: the title says enough.
  if (sameId(discount_type, 14)) return ''
  if (isAmount(discount) && isFlat(offer)) return `${rupeeSymbol}${discount} OFF`
  return isAmount(discount) && isPercent(offer) ? `${discount}% OFF` : (offer.code ?? '')
}

export function offerTitle({ title, code, discount_value, min_order_value }: Offer): string {
  if (title && isValidVal(title)) return title
  if (!isValidVal(discount_value)) return code ?? ''
  const condition = isValidVal(min_order_value) ? ` on Minimum Billing order of ${rupeeSymbol}${min_order_value}` : ''
  return `Get Flat Discount ${discount_value}${condition}`
}

/** Returns the tagline, then the title, without those that are missing. */
export function paymentOfferTexts({ tagline, title }: Offer): string[] {
  return [tagline, title].filter((text): text is string => isValidVal(text))
}
