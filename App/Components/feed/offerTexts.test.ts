import type { PromoRecord } from '../../records/cart'
import { offerHeadline } from './offerTexts'

test.each<[PromoRecord['discount_type'], string]>([
  ['2', '₹50 OFF'],
  [10, '₹50 OFF'],
  ['9', '50% OFF'],
  ['5', 'Cashback'],
  [7, 'Freebie'],
  ['14', ''],
  ['8', 'PIZZA50'],
  [undefined, 'PIZZA50'],
])('an offer of type %s is headed "%s"', (discount_type, headline) =>
  expect(offerHeadline({ discount_type, discount_value: '50', code: 'PIZZA50' })).toBe(headline),
)
