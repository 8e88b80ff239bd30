/*
 * Checks the rating rules as plain function calls, without a server or a screen: which average
 * counts as happy, which missing answer is reported first, and when an order carries the data of
 * its own outlet.
 */
import { orderToRate } from '../../services/orders/rateOrder'
import { isHappy, missingRating } from './orderRating'

const DELIVERY = '1'
const PICK_UP = '2'

// A pick-up with 4 and 3 averages 3.5 and passes, while 3 and 3 is exactly 3 and doesn't. A
// delivery with 5, 5 and 1 averages about 3.67.
test.each([
  [PICK_UP, 4, 3, 0, true],
  [PICK_UP, 3, 3, 0, false],
  [DELIVERY, 5, 5, 1, true],
  [DELIVERY, 3, 3, 3, false],
])('isHappy for order type %s with food %i, app %i and delivery %i is %s', (type, food, app, delivery, asks) => {
  expect(isHappy(type, { food, app, delivery })).toBe(asks)
})

test.each([
  [DELIVERY, 0, 0, 0, 'Please rate the food'],
  [DELIVERY, 5, 0, 5, 'Please rate your app experience'],
  [DELIVERY, 5, 5, 0, 'Please rate your food delivery experience'],
  [PICK_UP, 5, 5, 0, undefined],
])(
  'missingRating for order type %s with food %i, app %i and delivery %i is: %s',
  (type, food, app, delivery, missing) => {
    expect(missingRating(type, { food, app, delivery })).toBe(missing)
  },
)

test('orderToRate names the order’s outlet only if it isn’t the current one', () => {
  const order = { orderId: 9, businessId: 431, store_locality: 'Aundh', store_city: 'Pune' }
  // The number 431 and the text "431" must count as the same outlet.
  expect(orderToRate(order, '431')).toMatchObject({ pastStoreDataRequired: false })
  expect(orderToRate(order, '421')).toMatchObject({
    pastStoreDataRequired: true,
    pastStoreId: 431,
    pastStoreCity: 'Pune',
  })
})
