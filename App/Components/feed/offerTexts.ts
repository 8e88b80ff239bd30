import { rupeeSymbol } from '../../config/brand'
import type { PromoRecord } from '../../records/cart'
import type { PayBillOffer } from '../../records/payment'
import { isAmount, type Loose } from '../../records/readers'
import { isValidVal } from '../../services/texts/commonUtils'

/** A promo code, or an offer on bills paid at the outlet */
export type Offer = PromoRecord & PayBillOffer

const ofWorth =
  (write: (worth: Loose) => string) =>
  ({ discount_value: worth }: Offer) =>
    isAmount(worth) ? write(worth) : undefined

const headlines = new Map<number, (offer: Offer) => string | undefined>([
  ...[2, 4, 10].map(type => [type, ofWorth(worth => `${rupeeSymbol}${worth} OFF`)] as const),
  ...[1, 9].map(type => [type, ofWorth(worth => `${worth}% OFF`)] as const),
  ...[5, 6].map(type => [type, () => 'Cashback'] as const),
  [7, () => 'Freebie'],
  [14, () => ''],
])

/** What an offer gives, in a word or two; one of an unknown kind or worth goes by its code. */
export const offerHeadline = (offer: Offer): string =>
  headlines.get(Number(offer.discount_type))?.(offer) ?? offer.code ?? ''

export const givesFreeItem = ({ discount_type }: Offer) => Number(discount_type) === 7

export const offerTitle = ({ title, discount_value, min_order_value }: Offer): string =>
  title && isValidVal(title)
    ? title
    : `Get Flat Discount ${discount_value} on Minimum Billing order of ${rupeeSymbol}${min_order_value}`

/** Payment offers lead with their tagline; the title then explains it. */
export function paymentOfferTexts({ tagline, title }: Offer): string[] {
  return [tagline, title].filter((text): text is string => isValidVal(text))
}
