/*
 * Tests the functions that turn an order into texts, steps, bill rows and map positions, with
 * plain records and no server. Most tests are tables in which each row gives an order and the
 * exact words expected, so a changed wording has to be changed here too. Ids and statuses appear
 * both as numbers and as text, because the code must accept both.
 */
import type { OrderRecord } from '../../records/order'
import { billFacts } from '../../services/orders/billFacts'
import { orderSteps } from '../../services/orders/orderSteps'
import { getPoints } from './getPoints'
import { mapRegion, orderPositions } from './mapRegion'
import { cashbackTexts, orderBillRows } from './orderBill'
import { type OrderFacts, statusText, statusTitle } from './orderStatusTexts'

/**
 * By default no rider is assigned and the arrival time is unknown; a row passes only what differs.
 */
const facts = (order: OrderRecord, more: Partial<OrderFacts> = {}): OrderFacts => ({
  order,
  hasRider: false,
  eta: '',
  hasNoLivePosition: false,
  ...more,
})
/**
 * The date and the id must match an entry in slotsDetails, or the order counts as one without a
 * slot.
 */
const withSlot = {
  slotsAvailable: '1',
  slotDate: '2026-03-09',
  slotId: '113',
  slotsDetails: [{ date: '2026-03-09', slots: [{ id: '113' }] }],
}
const rider = { hasRider: true, rider: { firstName: 'Ganesh' } }

// The columns are a description, the order, the facts that differ from the defaults, the title and
// the text. The two rows with a named rider differ only in the minutes: "7" is still on the way,
// "0" is almost there.
test.each<[string, OrderRecord, Partial<OrderFacts>, string, string]>([
  [
    'a new delivery',
    { orderType: '1', deliveryStatus: '0' },
    {},
    'Order Received',
    'Yay! Your order is placed successfully',
  ],
  [
    'an accepted delivery with a slot',
    { orderType: '1', deliveryStatus: '1', ...withSlot },
    {},
    'Order Accepted',
    'Your order will be prepared for its slot.',
  ],
  [
    'a pickup that is ready',
    { orderType: 2, deliveryStatus: 2 },
    {},
    'Order Prepared',
    'Your order is prepared and waiting to be picked up.',
  ],
  [
    'a rider without a position',
    { orderType: '1', deliveryStatus: '2' },
    { hasRider: true },
    'Fetching rider details...',
    'Hold on, we are fetching your rider details...',
  ],
  [
    'a rider on the way',
    { orderType: '1', deliveryStatus: '2' },
    { ...rider, eta: '7' },
    'Out for delivery',
    'Ganesh is on the way to deliver your order',
  ],
  [
    'a rider who arrives',
    { orderType: '1', deliveryStatus: '2' },
    { ...rider, eta: '0' },
    'Almost there',
    'Ganesh is reaching your doorstep shortly',
  ],
  [
    'a served meal',
    { orderType: '3', deliveryStatus: '3' },
    {},
    'Yay! Your order has been served!',
    'Please rate your ordering experience',
  ],
  ['a rejected order', { orderType: '1', deliveryStatus: '4' }, {}, 'Sorry! Your order has been rejected', ''],
  [
    'an order with milestone texts of the server',
    { orderType: '1', deliveryStatus: '1' },
    { milestones: [{ orderType: 1, deliveyStatus: 1, quickTitle: 'In the oven', title: 'Smells good' }] },
    'In the oven',
    'Smells good',
  ],
])('statusTitle and statusText of %s', (_, order, more, title, text) => {
  expect([statusTitle(facts(order, more)), statusText(facts(order, more))]).toEqual([title, text])
})

/**
 * Steps not yet reached are put in parentheses, so one line shows both the order of the steps and
 * the progress.
 */
const stepsOf = (order: OrderRecord) =>
  orderSteps(order)
    .map(({ label, isReached }) => (isReached ? label : `(${label})`))
    .join(' ')

// Statuses are not in numerical order: 7 means prepared and comes before 2, dispatched. The same 2
// means only prepared for order type 4. The last step of a delivery is renamed while it is under
// way, and a cancelled order keeps "Accepted" if it has a time of acceptance.
test.each<[OrderRecord, string]>([
  [{ orderType: '1', deliveryStatus: '7' }, 'Received Accepted Prepared (Dispatched) (Delivered)'],
  [{ orderType: '1', deliveryStatus: '2' }, 'Received Accepted Prepared Dispatched (Delivering)'],
  [{ orderType: '2', deliveryStatus: '3' }, 'Received Accepted Prepared Picked Up'],
  [{ orderType: '4', deliveryStatus: '2' }, 'Received Accepted Prepared (Serving)'],
  [{ orderType: '1', deliveryStatus: '5', acceptedTime: '2026-03-09 20:01:00' }, 'Received Accepted Cancelled'],
])('orderSteps of %j are: %s', (order, steps) => {
  expect(stepsOf(order)).toBe(steps)
})

test('the bill shows coins, an item from a pack and a waived delivery charge', () => {
  const order: OrderRecord = {
    orderType: '1',
    deliveryAddressId: '8101',
    subTotal: '300',
    discount: '0',
    wallet_amount: '20',
    paid_via_package: '129',
    deliveryCharges: '0',
    onlineOrdersDeliveryCharges: '40',
    taxes: '0',
    grandSaving: '10',
  }
  // The discount and the taxes are "0" and must leave no row. The effective subtotal is 300 - 20 -
  // 129 = 151, and a delivery charge of 0 that would have been 40 is shown as FREE.
  expect(orderBillRows(order, 'Coins').map(({ label, amount }) => `${label}: ${amount}`)).toEqual([
    'Subtotal: ₹\u00a0300',
    'Coins Used: - ₹\u00a020',
    'Package: - ₹\u00a0129',
    'Effective Subtotal: ₹\u00a0151',
    'Delivery Charges: FREE',
  ])
  // The saving is the 10 from grandSaving plus the 40 of waived delivery; coins and the pack don't
  // count.
  expect(billFacts(order).saved).toBe(50)
})

test.each<[string, OrderRecord, string | undefined, string | undefined]>([
  ['one coin', { cashbackvalue: '1' }, 'Coins', 'Yay! You received 1 Coin'],
  ['two coins without a name', { cashbackvalue: '2' }, undefined, 'Yay! You received 2 Points'],
  ['one coin for a bill', { cashbackvalue: '1', cart_type: 2 }, 'Coins', 'Yay! You received 1 Coins'],
  ['no coins', { cashbackvalue: '0' }, 'Coins', undefined],
  ['a rejected order', { cashbackvalue: '5', deliveryStatus: '4' }, 'Coins', undefined],
])('cashbackTexts for %s, with %j and the wallet name %s: %s', (_, order, walletName, text) => {
  // The row's order is spread last, so that its status can replace the default of 1, as the
  // rejected order does. Only the first of the two sentences is compared.
  expect(cashbackTexts({ deliveryStatus: '1', orderType: '2', ...order }, walletName)?.[0]).toBe(text)
})

test('orderPositions ignores a rider at the outlet, and mapRegion contains all positions', () => {
  // The outlet and the customer share a latitude and lie 0.1 degrees of longitude apart; the rider
  // passed below stands exactly at the outlet.
  const order = { orderType: '1', latitude: '18.5', longitude: '73.8', delLat: '18.5', delLong: '73.9' }
  const { outlet, customer, rider: none } = orderPositions(order, { latitude: 18.5, longitude: 73.8 })
  expect(none).toBeUndefined()
  const region = mapRegion([outlet!, customer!])
  // The two latitudes span 0, yet the region must keep a height of 0.003. The longitude is the
  // middle of 73.8 and 73.9.
  expect(region.latitudeDelta).toBe(0.003)
  expect(region.longitude).toBeCloseTo(73.85)
  const way = getPoints([outlet!, customer!])
  // Whatever lies between them, the line must start and end exactly at the two positions.
  expect([way[0], way.at(-1)]).toEqual([outlet, customer])
})
