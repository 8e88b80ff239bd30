import type { OrderRecord } from '../../../records/order'
import { placedBill, placedSteps, ratingTarget, tableNote, unitPrice } from './pastOrderView'

const DELIVERY = '1'
const PICK_UP = '2'
const DINE_IN = '3'
const IN_CAR = '4'

/** "+" marks reached steps, ">" the current one. */
const stepsOf = (order: OrderRecord) =>
  placedSteps(order)
    .map(({ label, isReached, isCurrent }) => (isReached ? '+' : isCurrent ? '>' : '') + label)
    .join(' ')

test.each([
  [DELIVERY, '0', '+Received >Accepted Prepared Dispatched Delivered', 'app'],
  [DELIVERY, '1', '+Received +Accepted >Prepared Dispatched Delivered', 'app'],
  [DELIVERY, '7', '+Received +Accepted +Prepared >Dispatched Delivered', undefined],
  [DELIVERY, '2', '+Received +Accepted +Prepared +Dispatched >Delivering', 'app'],
  [DELIVERY, '3', '+Received +Accepted +Prepared +Dispatched +Delivered', 'order'],
  [PICK_UP, '7', '+Received +Accepted +Prepared >Picked Up', undefined],
  [DINE_IN, '2', '+Received +Accepted +Prepared >Serving', undefined],
  [DINE_IN, '7', '+Received +Accepted +Prepared +Served', undefined],
  [IN_CAR, '2', '+Received +Accepted +Prepared >Delivering', undefined],
])('order type %s at status %s has the steps "%s", and can rate: %s', (orderType, deliveryStatus, steps, target) => {
  const order = { orderType, deliveryStatus, rating: '0' }
  expect(stepsOf(order)).toBe(steps)
  expect(ratingTarget(order, false)).toBe(target)
})

test('a rated order isn’t rated again', () => {
  const order = { orderType: DELIVERY, deliveryStatus: '3' }
  expect(ratingTarget({ ...order, rating: '4' }, false)).toBeUndefined()
  expect(ratingTarget(order, true)).toBeUndefined()
})

test('placedBill lists only the deductions that were made', () => {
  const order = { orderType: PICK_UP, subTotal: '450', discount: '45.5', wallet_amount: '0', taxes: '0' }
  expect(placedBill(order).map(({ label, amount }) => `${label} ${amount}`)).toEqual([
    'Subtotal ₹\u00a0450',
    'Discount - ₹\u00a045.5',
    'Effective Subtotal ₹\u00a0404.5',
  ])
})

test.each([
  [
    { sp: '200', mrp: '249.50', qty: '2' },
    { price: '₹\u00a0200 x 2', struck: '₹\u00a0249.5' },
  ],
  [{ sp: '200', mrp: '200', qty: '1' }, { price: '₹\u00a0200 x 1' }],
  [{ sp: '200', package_item: 1, qty: '3' }, { price: '₹\u00a00 x 3' }],
])('unitPrice of %j is %j', (line, price) => expect(unitPrice(line)).toEqual(price))

test.each([
  ['T4', '2', 'Table Number: T4'],
  ['0', '2', undefined],
  ['', '2', 'Please pickp up your order from store counter'],
  ['', '1', undefined],
])('tableNote for table "%s" at status %s is: %s', (tableNo, deliveryStatus, note) =>
  expect(tableNote({ orderType: DINE_IN, tableNo, deliveryStatus })).toBe(note),
)
