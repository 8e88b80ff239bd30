import type { PromoRecord } from '../../records/cart'
import { type Offer, offerHeadline, offerTitle } from './offerTexts'

test.each<[PromoRecord['discount_type'], string]>([
  ['2', '₹50 OFF'],
  [10, '₹50 OFF'],
  ['9', '50% OFF'],
  ['5', 'Cashback'],
  [7, 'Freebie'],
  ['14', ''],
  ['8', 'PIZZA50'],
  [undefined, 'PIZZA50'],
])('offerHeadline of an offer with discount type %s is "%s"', (discount_type, headline) =>
  expect(offerHeadline({ discount_type, discount_value: '50', code: 'PIZZA50' })).toBe(headline),
)

test.each<[Offer, string]>([
  [{ title: 'Half off', discount_value: '50' }, 'Half off'],
  [{ discount_value: '50', min_order_value: '200' }, 'Get Flat Discount 50 on Minimum Billing order of ₹200'],
  [{ title: 'null', discount_value: '50' }, 'Get Flat Discount 50'],
  [{ code: 'PIZZA50', min_order_value: '200' }, 'PIZZA50'],
])('offerTitle of %j is "%s"', (offer, title) => expect(offerTitle(offer)).toBe(title))
