import { offersStripText } from '../offersStripText'
import { freeDeliveryOf, noFreeDelivery, watchFreeDelivery } from './freeDelivery'

const rule = (delivery_charge: string | number, eligible_order_amt: string, distance_end_limit: string) => ({
  delivery_charge,
  eligible_order_amt,
  distance_end_limit,
})
const rules = [rule('40', '0', '3'), rule(0, '399', '6'), rule('0', '999', '10')]

test.each([
  ['two free rules', { dynamic_rules: '1', dynamic_delivery_rules: rules, onlineOrdersMinValue: '199' }, 399, 6],
  ['no free rule', { dynamic_rules: 1, dynamic_delivery_rules: [rules[0]], onlineOrdersMinValue: '199' }, 0, 0],
  ['disabled rules', { dynamic_rules: '0', dynamic_delivery_rules: rules, onlineOrdersMinValue: '199' }, 199, 0],
  ['no amounts', {}, 0, 0],
  ['no delivery', { onlineOrdersDelivery: '0', dynamic_rules: '1', dynamic_delivery_rules: rules }, 0, 0],
])('freeDeliveryOf an outlet with %s', (_, outlet, amount, distance) => {
  expect(freeDeliveryOf({ id: '421', ...outlet }, noFreeDelivery)).toEqual({ outletId: '421', amount, distance })
})

test('freeDeliveryOf keeps the known amount, but only for the same outlet', () => {
  const known = { outletId: '421', amount: 399, distance: 6 }
  expect(freeDeliveryOf({ id: 421 }, known)).toBe(known)
  expect(freeDeliveryOf({ id: '422' }, known).amount).toBe(0)
})

test.each([
  [
    'the amount once, and again after the total fell below it',
    0,
    [
      [1, 200],
      [2, 400],
      [3, 600],
      [1, 200],
      [2, 400],
    ],
    '-1--1',
  ],
  [
    'a cart from before the start only when it grows',
    2,
    [
      [2, 500],
      [3, 600],
    ],
    '-1',
  ],
  ['a total equal to the amount', 0, [[1, 399]], '1'],
  [
    'the amount again after the cart was emptied',
    0,
    [
      [1, 399],
      [0, 0],
      [1, 399],
    ],
    '1-1',
  ],
])('watchFreeDelivery reports %s', (_, linesAtStart, carts, reached) => {
  const isReached = watchFreeDelivery(linesAtStart)
  const results = carts.map(([lineCount, total]) => isReached({ lineCount, total, amount: 399 }, true))
  expect(results.map(result => (result ? '1' : '-')).join('')).toBe(reached)
})

test('if the amount was reached while no celebration was allowed, the next item triggers it', () => {
  const isReached = watchFreeDelivery(0)
  expect(isReached({ lineCount: 1, total: 500, amount: 399 }, false)).toBe(false)
  expect(isReached({ lineCount: 1, total: 500, amount: 399 }, true)).toBe(false)
  expect(isReached({ lineCount: 2, total: 600, amount: 399 }, true)).toBe(true)
})

const lure = 'Add items to your cart to avail them'
test.each([
  [399, 2, true, 'Lowest Prices Guaranteed & Free Delivery', 'Add items worth ₹399 to get FREE delivery'],
  [2000, 1, true, 'Lowest Prices Guaranteed & Free Delivery', 'Add items worth ₹2000 to get FREE delivery'],
  [2001, 1, true, 'Lowest Prices Guaranteed & 1 new offer', lure],
  [0, 3, true, 'Lowest Prices Guaranteed & 3 new offers', lure],
  [399, 2, false, 'Free Delivery & 2 new offers available', 'Add items worth ₹399 to get FREE delivery'],
  [0, 1, false, '1 new offer available', lure],
])(
  'offersStripText with free delivery from %d, %d offers and lowest prices %s',
  (freeFrom, offers, lowestPrices, ...texts) => {
    expect(offersStripText(freeFrom, offers, lowestPrices)).toEqual(texts)
  },
)
