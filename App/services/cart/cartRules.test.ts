/*
 * Checks the rules that calculate money and times on the device: which promo to offer, what the
 * lines cost, and what delivery costs and how long it takes. Most tests are tables whose rows pair
 * an input with its expected result. Amounts are given as texts and as numbers, because the
 * records allow both.
 */
import type { CartLine, PromoRecord } from '../../records/cart'
import type { OrderRecord } from '../../records/order'
import { deliveryChargeByDistance, deliveryTimeText, slashDeliveryCharges } from './deliveryRules'
import { cartLinesTotal } from './localTotal'
import { getMaxDiscountPromo, getValidPromoList } from './promoChoice'

/**
 * The discount type is a number here and a text in `percent`, so both forms are covered.
 */
const flat = (code: string, discount_value: number, min_order_value?: string): PromoRecord => ({
  code,
  discount_type: 2,
  discount_value,
  min_order_value,
})
const percent = (
  code: string,
  discount_value: string,
  min_order_value: number,
  max_discount_amount?: string,
): PromoRecord => ({ code, discount_type: '1', discount_value, min_order_value, max_discount_amount })

// The expected values are code, discount and the amount still missing. At 600, 20% saves 120 and
// beats 100, unless the cap of 90 applies. At 200 no minimum is reached, so the nearest promo
// wins: B lacks 50, A lacks 100. If both lack 100, the saving is compared at the present amount:
// 20% of 200 is 40, less than 50. The minimum 300.9 counts as equal to 300, so the earlier promo
// stays.
test.each<[number, string, PromoRecord[], [string, number, number] | undefined]>([
  [600, 'what saves most', [flat('A', 100, '500'), percent('B', '20', 300, '150')], ['B', 120, 0]],
  [600, 'a capped one less', [flat('A', 100, '500'), percent('B', '20', 300, '90')], ['A', 100, 0]],
  [600, 'an empty cap saves nothing', [percent('A', '20', 300, ''), flat('B', 1)], ['B', 1, 0]],
  [600, 'of equals the one for larger orders', [flat('A', 100, '300'), flat('B', 100, '500')], ['B', 100, 0]],
  [600, 'then the earlier one', [flat('A', 100, '300'), flat('B', 100, '300.9')], ['A', 100, 0]],
  [200, 'the nearest', [flat('A', 50, '300'), flat('B', 40, '250')], ['B', 40, 50]],
  [200, 'of equally near ones what saves more', [percent('A', '20', 300), flat('B', 50, '300')], ['B', 50, 100]],
  [600, 'a free item if nothing saves more', [{ code: 'A', discount_type: 7 }], ['A', 0, 0]],
  [600, 'nothing without promos', [], undefined],
])('promo for %d: %s', (amount, _, promos, best) => {
  const { maxDiscountPromo: chosen } = getMaxDiscountPromo(promos, amount)
  expect(chosen && [chosen.code, chosen.discount, chosen.amountNeeded]).toEqual(best)
})

test('promos fit the sections of the cart', () => {
  // Conditions are lists separated by commas, with spaces ignored but not upper and lower case. A
  // promo without a condition fits any section, but an empty cart gets none at all.
  const promos = [
    { code: 'all' },
    { code: 'sides', valid_cond: 'pasta , sides ' },
    { code: 'Sides', valid_cond: 'Sides' },
  ]
  expect(getValidPromoList([{ sectionsSlug: 'sides' }], promos)).toEqual(promos.slice(0, 2))
  expect(getValidPromoList([], promos)).toEqual([])
})

// A promo for free delivery is dropped only if the charge is known to be zero; an undefined charge
// keeps it.
test.each([
  ['35', 1],
  ['0', 0],
  [undefined, 1],
])('with delivery charges of %s, %d promo for free delivery is valid', (deliveryCharges, count) => {
  expect(getValidPromoList([{}], [{ code: 'RIDEFREE', discount_type: '14' }], deliveryCharges)).toHaveLength(count)
})

const part = (price: string, ...toppings: string[]): CartLine => ({
  price,
  subItems: toppings.map(topping => ({ price: topping })),
})
const combo = (itemId: string, ...prices: string[]) => ({
  itemId,
  subItems: prices.map(price => ({ ...part(price), isCombo: true })),
})
/**
 * Item 1 is a combo with one price for the whole, item 2 adds up the prices of its parts. Item 3
 * is absent, as if the menu weren't loaded.
 */
const menu = [{ items: [{ id: 1 }, { id: 2, dynamic_combo: '1' }] }]
// The variant costs 0 + 199 + 20 + 30 = 249. Of the two pizzas only the dearer one counts, but the
// toppings of both: 399 + 60 + 60 = 519. Without the menu, different part prices are added up, 99
// + 120 = 219; equal ones are added up here because the line itself has `dynamic_combo`.
test.each<[string, CartLine, number]>([
  ['its own price and its options', { itemPrice: '299', subItems: [part('50'), part('0'), {}] }, 349],
  ['the price of a line from the server', { price: '150.25' }, 150.25],
  ['a variant with toppings', { price: '0', subItems: [part('199', '20', '30')] }, 249],
  ['the dearer of two pizzas, all toppings', { isBogo: true, subItems: [part('399', '60'), part('299', '60')] }, 519],
  ['a combo once', combo('1', '399', '399'), 399],
  ['a combo whose items keep their prices', combo('2', '99', '99'), 198],
  ['a combo before the menu is loaded', combo('3', '99', '120'), 219],
  ['combo items with equal prices before the menu is loaded', { ...combo('3', '99', '99'), dynamic_combo: 1 }, 198],
])('a line counts %s', (_, line, total) => {
  expect(cartLinesTotal([line], menu)).toBe(total)
  // In floating point 0.1 + 0.2 isn't exactly 0.3, so the total has to be rounded to two decimals.
  expect(cartLinesTotal([line, { itemPrice: '0.1' }, { itemPrice: '0.2' }], menu)).toBe(
    Number((total + 0.3).toFixed(2)),
  )
})

const rules = [
  { distance_start_limit: '0', distance_end_limit: '3', delivery_charge: '20.90', delivery_time: '60' },
  { distance_start_limit: '3', distance_end_limit: '6', delivery_charge: '40', delivery_time: 90 },
]
const delivery: OrderRecord = {
  orderType: '1',
  deliveryAddressId: '5',
  dynamic_rules: '1',
  dynamic_delivery_rules: rules,
}
test.each<[string, OrderRecord, number, unknown]>([
  ['at the end of a rule', { ...delivery, deliveryDistance: '3.0' }, 20, 20],
  ['outside every rule', { ...delivery, deliveryDistance: 7 }, 0, null],
  ['by a flat charge', { ...delivery, dynamic_rules: '0', onlineOrdersDeliveryCharges: '35' }, 0, '35'],
  ['without an address', { ...delivery, deliveryDistance: 4, deliveryAddressId: '' }, 40, null],
  ['picked up', { ...delivery, deliveryDistance: 4, orderType: 2 }, 0, null],
])('delivery %s', (_, order, byDistance, struck) => {
  expect([deliveryChargeByDistance(order), slashDeliveryCharges(order)]).toEqual([byDistance, struck])
})

// Up to 60 minutes the text is in minutes, above that in hours with one decimal: 90 gives 1.5 and
// 61 gives 1.0. An order without a distance uses the outlet's times, and equal limits are shown
// once. Order type 3 gets no text, although its distance fits a rule.
test.each([
  [{ ...delivery, deliveryDistance: 2 }, {}, '60 Mins'],
  [{ ...delivery, deliveryDistance: 5 }, {}, '1.5 Hours'],
  [delivery, { min_delivery_time: '30', max_delivery_time: '45' }, '30-45 Mins'],
  [delivery, { min_delivery_time: 30, max_delivery_time: '30' }, '30 Mins'],
  [delivery, { max_delivery_time: '61' }, '1.0 Hours'],
  [{ ...delivery, onlineDeliveryTime: '40' }, null, '40 Mins'],
  [delivery, null, ''],
  [{ ...delivery, deliveryDistance: 2, orderType: '3' }, {}, ''],
])('delivery time of %j at %j', (order, outlet, text) => {
  expect(deliveryTimeText(order, outlet)).toBe(text)
})
