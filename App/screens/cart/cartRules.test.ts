/*
 * Holds the rules of the cart to worked examples on plain records, without rendering a screen: the
 * bill, grouped lines, slots, order types, the checks before paying, notices, promos and what the
 * sheets accept. Most tests are tables whose last column is the exact text or value expected, so
 * changed wording fails here too. They share a few base records, which the cases spread and
 * override one field at a time. States are mostly partial objects behind a cast: a rule that
 * begins to read another field finds undefined there, and the compiler won't tell.
 */
import { ORDER_TYPES } from '../../config/brand'
import type { OrderItemDetail, OrderRecord } from '../../records/order'
import { billFacts } from '../../services/orders/billFacts'
import { testInTimeZone } from '../../services/texts/testInTimeZone'
import { cartBillRows, cashbackOf } from './bill/cartBillRows'
import { cartSavings } from './bill/cartSavings'
import { limitOf } from './lines/cartLineEdits'
import { groupCartLines, reuseLines } from './lines/cartLineGroups'
import { type CartState, createCart } from './cartState'
import { notifySoldOut } from './order/cartNotices'
import { instructionsOf } from './order/instructions'
import { decideOrderType } from './orderType/openingOrderType'
import { packOrderProblem } from './checkout/packOrderProblem'
import { missingForPayment } from './checkout/payChecks'
import { promoCards } from './promos/promoCards'
import { sortAddresses } from './sheets/sortAddresses'
import { checkCarNumber } from './sheets/carNumber'
import { checkGift } from './sheets/giftDetails'
import { choiceOn, firstSlotChoice } from './sheets/slotChoice'
import { hasSlot, slotText } from './orderType/slotRules'

testInTimeZone('America/New_York')

const { DELIVERY, SELP_PICKUP, DINEIN, IN_CAR } = ORDER_TYPES

/**
 * Amounts are strings, as in the other order records here. The address matters as much as the
 * charge: with deliveryAddressId '1' a charge of '0' is shown as free delivery, while without an
 * address the row is left out.
 */
const bill: OrderRecord = { subTotal: '500', deliveryAddressId: '1', deliveryCharges: '0', taxes: '25' }
// The effective subtotal takes off coins, discount and pack: 500 - 50.5 - 100 = 349.5, and 347 -
// 43 - 129 = 175. Packaging comes after it and isn't part of it. Amounts of zero, written "0" or
// "0.00", get no row, except for delivery.
test.each<[string, OrderRecord, number, string[]]>([
  ['for dine-in', bill, DINEIN, ['Subtotal ₹500', 'GST ₹25']],
  ['with free delivery', bill, DELIVERY, ['Subtotal ₹500', 'Delivery Charges Yay! Free Delivery', 'GST ₹25']],
  [
    'with a delivery charge',
    { ...bill, deliveryCharges: '30', deliveryDistance: '4', taxes: '0' },
    DELIVERY,
    ['Subtotal ₹500', 'Delivery Charges | 4 km ₹30'],
  ],
  ['without an address yet', { ...bill, deliveryAddressId: '' }, DELIVERY, ['Subtotal ₹500', 'GST ₹25']],
  [
    'with a promo code and coins',
    { subTotal: '500', discount: '100', wallet_amount: '50.5', packaging_charges: '10', serviceCharges: '0' },
    SELP_PICKUP,
    ['Subtotal ₹500', 'Coins Applied - ₹50.5', 'Discount - ₹100', 'Effective Subtotal ₹349.5', 'Packaging Charges ₹10'],
  ],
  [
    'with coins and a unit of a pack',
    { subTotal: '347', wallet_amount: '43', paid_via_package: '129' },
    SELP_PICKUP,
    ['Subtotal ₹347', 'Coins Applied - ₹43', 'Package - ₹129', 'Effective Subtotal ₹175'],
  ],
  [
    'with charges of "0.00"',
    { ...bill, deliveryCharges: '0.00', wallet_amount: '0.00', paid_via_package: '0.00', taxes: '0.00' },
    DELIVERY,
    ['Subtotal ₹500', 'Delivery Charges Yay! Free Delivery'],
  ],
])('the bill of an order %s', (_, order, orderType, lines) => {
  // The order of the rows is checked as well, since toEqual compares arrays by position. A
  // distance belongs to the label, which is why it stands before the amount.
  expect(cartBillRows(order, orderType, 'Coins').map(({ label, amount }) => `${label} ${amount}`)).toEqual(lines)
})

test('a delivery charge that doesn’t apply to this order is a saving', () => {
  // Two charges in one record: nothing is charged for this order, but 30 is what delivery costs
  // otherwise. The 20 of grandSaving is separate from both.
  const order: OrderRecord = { ...bill, orderType: '1', onlineOrdersDeliveryCharges: '30', grandSaving: '20' }
  // The delivery row is the second one, right after the subtotal. The usual 30 is struck out
  // beside the word that replaces it.
  expect(cartBillRows(order, DELIVERY)[1]).toMatchObject({ amount: 'FREE', struck: '₹30' })
  // 30 for the delivery and 20 of other savings make 50. A pickup order has no delivery to save
  // on, so the next line expects the 20 alone.
  expect(billFacts(order, DELIVERY).saved).toBe(50)
  expect(billFacts(order, SELP_PICKUP).saved).toBe(20)
  const savings = { isFreeDelivery: true, saved: '₹30 + ₹20 = ₹50' }
  expect(cartSavings(order, DELIVERY)).toEqual(savings)
  // With "0.00" in place of "0" the sum stays the same and only the flag changes, so the two
  // spellings of zero aren't interchangeable for cartSavings.
  expect(cartSavings({ ...order, deliveryCharges: '0.00' }, DELIVERY)).toEqual({ ...savings, isFreeDelivery: false })
})

test('cashback is shown for a promo code that gives it, and isn’t a saving on the bill', () => {
  const order: OrderRecord = { code: 'COINBACK', discount_type: '5', cashbackvalue: '40', grandSaving: '0' }
  expect(cashbackOf(order)).toEqual({ label: 'Cashback', amount: '₹40' })
  // The amount is still in the record, but without a code there is no cashback to show.
  expect(cashbackOf({ ...order, code: '' })).toBeUndefined()
  // Cashback doesn't lower this bill: the 40 is left out, and grandSaving adds 0.
  expect(billFacts(order, DELIVERY).saved).toBe(0)
})

test('items with the same options share a line, unless a pack or a promo pays for them', () => {
  // Builds a line at 99.5 a unit. `more` is spread last, so a pack or a free item can replace the
  // subtotal with '0'.
  const pizza = (qty: number, parts: string[], more?: OrderItemDetail): OrderItemDetail => ({
    itemId: '1301',
    qty,
    subTotal: String(qty * 99.5),
    subItems: parts.map(itemId => ({ itemId })),
    ...more,
  })
  // The second pizza has the same parts in another order, and that keeps it on a line of its own.
  // The first and third match exactly and are joined, although another line stands between them.
  const lines = groupCartLines([
    pizza(2, ['1', '2']),
    pizza(1, ['2', '1']),
    pizza(2, ['1', '2']),
    pizza(1, ['1', '2'], { package_item: 1, packageId: '7301', subTotal: '0' }),
    pizza(1, ['1', '2'], { freeItems: '1', subTotal: '0' }),
  ])
  // 2 + 2 units make 4, and 199 + 199 make 398. The joined line keeps the place of its first
  // member, and its subtotal is a number although the records hold strings.
  expect(lines.map(({ qty, subTotal }) => [Number(qty), subTotal])).toEqual([
    [4, 398],
    [1, 99.5],
    [1, 0],
    [1, 0],
  ])
})

// Old lines go in first, new ones second. Cola has gone, so the others have moved up by one: lines
// must be matched by what they are, not by their position.
test('reuseLines keeps the records of unchanged lines, also if another one has gone', () => {
  const [cola, cake, fries] = ['1', '2', '3'].map(itemId => ({ itemId, qty: '1' }))
  const lines = reuseLines([cola, cake, fries], [{ ...cake, qty: '2' }, { ...fries }])
  expect(lines[0]).toEqual({ itemId: '2', qty: '2' })
  // `toBe` asks for the old object itself. The new list holds a copy with equal fields, which
  // toEqual would accept too.
  expect(lines[1]).toBe(fries)
})

test('long instructions from earlier orders are shortened, because the payment sends them in its URL', () => {
  // A Devanagari letter takes nine characters in a URL, so a limit on the plain length wouldn't
  // do.
  const text = instructionsOf({ comments: '🌶️ कम '.repeat(400) })
  // encodeURIComponent throws on half an emoji, so this line also fails if the text is cut in the
  // middle of a surrogate pair.
  expect(encodeURIComponent(text).length).toBeLessThan(6001)
  // Guards the other side: the text must not be cut much further than the URL requires.
  expect(text.length).toBeGreaterThan(400)
})

const slots = [
  { id: '110', startHours: '10', startDisplayName: '10:00 AM', endDisplayName: '11:00 AM' },
  { id: '118', startHours: '18', startDisplayName: '6:00 PM', endDisplayName: '7:00 PM' },
]
/**
 * Both days offer the same slot ids, so an id means nothing without its date: 110 is over on the
 * 9th and still free on the 10th.
 */
const slotsDetails = [
  { date: '2026-03-09', date_dis: 'Mon, 9 Mar', slots },
  { date: '2026-03-10', date_dis: 'Tue, 10 Mar', slots },
]
/**
 * Noon in India is 02:30 in New York on that day. By New York's clock the slot at 10 would still
 * be ahead, so the case of this morning fails if the rules read hours in the phone's zone.
 */
const noon = Date.parse('2026-03-09T12:00:00+05:30')
// Slot id '0' means now and needs no date. A slot that is over, one that isn't offered and none at
// all read the same, so the customer has to choose again.
test.each<[string, OrderRecord, boolean, string]>([
  ['now', { slotId: '0' }, true, 'Deliver Now (within 30 Mins)'],
  ['tonight', { slotDate: '2026-03-09', slotId: '118' }, true, 'Mon, 9 Mar (6:00 PM - 7:00 PM)'],
  ['this morning, which is over', { slotDate: '2026-03-09', slotId: '110' }, false, 'No Slot Selected'],
  ['tomorrow morning', { slotDate: '2026-03-10', slotId: '110' }, true, 'Tue, 10 Mar (10:00 AM - 11:00 AM)'],
  ['a slot that no longer exists', { slotDate: '2026-03-10', slotId: '111' }, false, 'No Slot Selected'],
  ['nothing yet', {}, false, 'No Slot Selected'],
])('the slot text of an order for %s', (_, fields, isSettled, text) => {
  const order = { slotsDetails, ...fields }
  // The flag and the text are compared together, at the same moment, because a slot that is named
  // must also count as settled.
  expect([hasSlot(order, noon), slotText(order, DELIVERY, '30 Mins', noon)]).toEqual([isSettled, text])
})

test('the slot sheet opens with the slot of the order, and never with one that has begun', () => {
  // These functions aren't given a time, unlike hasSlot and slotText above, so the clock itself is
  // set to noon.
  jest.useFakeTimers({ now: noon })
  const order: OrderRecord = { slotsDetails, deliver_now_option: '1' }
  expect(firstSlotChoice(order)).toMatchObject({ isLater: false })
  expect(firstSlotChoice({ ...order, slotDate: '2026-03-09', slotId: '118' })).toMatchObject({ slotId: '118' })
  // The slot at 10 has begun by noon. The sheet then opens with '-1', no slot, and doesn't move on
  // to the one at 18.
  expect(firstSlotChoice({ ...order, slotDate: '2026-03-09', slotId: '110' })).toMatchObject({ slotId: '-1' })
  expect(choiceOn(order, '2026-03-10')).toMatchObject({ slotId: '110' })
  // The 8th is no longer offered, so the first date on the list takes its place.
  expect(firstSlotChoice({ ...order, slotDate: '2026-03-08', slotId: '118' })).toMatchObject({ date: '2026-03-09' })
  jest.useRealTimers()
})

/**
 * `order` is the record from the platform, `changes` is what the screen itself keeps, such as
 * withoutTable or the selected address.
 */
const stateOf = (orderType: number, order: OrderRecord, changes: Partial<CartState> = {}): CartState =>
  ({ orderType, rows: { orderDetails: [order], orderItemDetails: [] }, ...changes }) as unknown as CartState
// Only the first missing thing is named: a delivery that lacks both slot and address asks for the
// slot. The slot from 2020 is over by the real clock, so that case needs no fake time. In the last
// one, slot '0' and an address known only to the screen are enough.
test.each<[string, CartState, string | undefined]>([
  ['an address', stateOf(DELIVERY, {}), 'Select Delivery Address'],
  ['first a slot', stateOf(DELIVERY, { slotsAvailable: '1' }), 'Select Delivery Slot'],
  [
    'a new slot when its own has begun',
    stateOf(DELIVERY, {
      slotsAvailable: '1',
      slotsDetails: [{ date: '2020-03-09', slots }],
      slotDate: '2020-03-09',
      slotId: '118',
    }),
    'Select Delivery Slot',
  ],
  ['a pickup slot', stateOf(SELP_PICKUP, { slotsAvailable: '1' }), 'Select Pickup Slot'],
  ['the car', stateOf(IN_CAR, {}), 'Enter car details'],
  ['a table', stateOf(DINEIN, {}), 'Choose Dine-In Option'],
  ['no table if the customer wants none', stateOf(DINEIN, {}, { withoutTable: true }), undefined],
  ['nothing', stateOf(DELIVERY, { slotsAvailable: '1', slotId: '0' }, { selectedAddressId: '1' }), undefined],
])('missingForPayment: the order needs %s', (_, state, label) => {
  expect(missingForPayment(state)?.label).toBe(label)
})

const line = (fields: object) => ({ qty: '2', ...fields }) as OrderItemDetail
// With 2 units in the line, a stock of 3 leaves room for one more and a stock of 2 doesn't. A pack
// of 5 with 3 redeemed has 2 left, which the line already holds. The two texts about a maximum
// differ in their capitals, and so show which limit was met.
test.each<[string, OrderItemDetail, boolean, string]>([
  ['while there is enough', line({ iQty: '3' }), true, ''],
  ['not beyond the stock', line({ iQty: '2' }), true, 'Sorry, you cannot add more items'],
  ['not if it is out of stock', line({ iQty: '0' }), true, 'Sorry, this item is Out of Stock'],
  ['with any stock if the outlet doesn’t count it', line({ iQty: '0' }), false, ''],
  [
    'not beyond the pack',
    line({ package_item: '1', totalQty: '5', redeemQty: '3' }),
    false,
    'Maximum Quantity Reached',
  ],
  ['not beyond 99', line({ qty: '99' }), false, 'Maximum quantity reached'],
])('limitOf, one more unit: %s', (_, item, hasStockCount, reason) => {
  // An empty reason means that one more unit may be added.
  expect(limitOf(item, hasStockCount)).toBe(reason)
})

const types = [DELIVERY, SELP_PICKUP, DINEIN, IN_CAR].map(orderType => ({ orderType, status: '1' }))
/**
 * Closes the types that aren't named but keeps them in the list, in the same order. Without
 * arguments all are closed.
 */
const only = (...open: number[]) =>
  types.map(entry => ({ ...entry, status: open.includes(entry.orderType) ? '1' : '0' }))
// The saved type wins while it is open. Otherwise the first open one in the list's order is taken,
// and with all closed the saved one stays. Packs never open as delivery here: pickup is tried
// first, then dine-in.
test.each<[string, number, typeof types, boolean, number]>([
  ['the saved type', SELP_PICKUP, types, false, SELP_PICKUP],
  ['the first open one instead of a closed one', DELIVERY, only(SELP_PICKUP, DINEIN), false, SELP_PICKUP],
  ['the saved type when all are closed', SELP_PICKUP, only(), false, SELP_PICKUP],
  ['delivery when nothing is known', 0, [], false, DELIVERY],
  ['pickup for packs', DELIVERY, types, true, SELP_PICKUP],
  ['dine-in kept for packs', DINEIN, types, true, DINEIN],
  ['a chosen pickup kept for packs', SELP_PICKUP, types, true, SELP_PICKUP],
  ['dine-in for packs if pickup is closed', SELP_PICKUP, only(DELIVERY, DINEIN), true, DINEIN],
])('the cart opens with %s', (_, saved, list, fromPacks, orderType) => {
  expect(decideOrderType(saved, list, fromPacks).orderType).toBe(orderType)
})

// packOrderProblem has three kinds of answer: undefined if this isn't an order of packs alone, ''
// if it is and can be placed, and a text if something prevents it.
test('an order of packs is placed without payment, only at the outlet', () => {
  const order: OrderRecord = { onlineOrdersSelfPickup: '1', dineInOrders: '0' }
  const cart = (orderType: number, ...orderItemDetails: object[]) =>
    ({
      orderType,
      rows: { orderDetails: [order], orderItemDetails, validation: { status: 1 } },
    }) as unknown as CartState
  const pack = { package_item: '1', availableQty: '2' }
  expect(packOrderProblem(cart(SELP_PICKUP, pack))).toBe('')
  // The empty object stands for an ordinary dish, which has to be paid for. One is enough to make
  // this a normal order.
  expect(packOrderProblem(cart(SELP_PICKUP, pack, {}))).toBeUndefined()
  // A line with itemStatus 0 doesn't count: a sold-out dish leaves an order of packs, while on the
  // next line a sold-out pack leaves a normal order.
  expect(packOrderProblem(cart(SELP_PICKUP, pack, { itemStatus: 0 }))).toBe('')
  expect(packOrderProblem(cart(DELIVERY, { ...pack, itemStatus: 0 }, {}))).toBeUndefined()
  expect(packOrderProblem(cart(SELP_PICKUP, { ...pack, availableQty: '0' }))).toBe('Invalid Item(s)')
  expect(packOrderProblem(cart(DELIVERY, pack))).toBe('Not Available on Delivery Orders')
  expect(packOrderProblem(cart(DINEIN, pack))).toBe('Dine-in orders are not active')
})

test('sold-out items are named once, with the part that has sold out', () => {
  const base = { itemId: '2', itemName: 'Medium', validateMsg: 'Sold out today' }
  const cake = { itemId: '1', itemName: 'Cake', qty: 1, itemStatus: 0, validateMsg: 'Sold out today' }
  // Both the pizza and its size have status 0. The notice blames the size, the part that has sold
  // out, and names the pizza as what is lost.
  const pizza = { itemId: '3', itemName: 'Margherita', qty: 2, itemStatus: 0, subItems: [{ ...base, itemStatus: 0 }] }
  const cart = createCart({})
  // Taken before the lines are set, so that both items count as newly sold out.
  const { state: before } = cart
  cart.set({ groupedLines: [cake, pizza, { itemId: '4', itemName: 'Fries', qty: 1, itemStatus: 1 }] })
  notifySoldOut(cart, before)
  expect(cart.state.notices).toEqual([
    'Sold out today: 1 Cake. It isn’t part of your order.',
    'Sold out today: Medium. 2 Margherita (Medium) isn’t part of your order.',
  ])
  cart.set({ notices: [] })
  // The same state on both sides means that nothing has sold out since, so the customer isn't told
  // again.
  notifySoldOut(cart, cart.state)
  expect(cart.state.notices).toEqual([])
})

test('promos are sorted by minimum order, with what is missing for each', () => {
  const promos = [
    { code: 'FEAST', min_order_value: '999' },
    { code: 'PIZZA', min_order_value: '300', valid_cond: 'pizzas' },
    { code: 'SIDES', min_order_value: '199', valid_cond: 'sides' },
  ]
  // The one line is from the section that SIDES asks for, and none is from that of PIZZA.
  const lines = [{ sectionsSlug: 'sides' }] as OrderItemDetail[]
  const cards = promoCards(promos, { orderDetails: { subTotal: '250' }, orderItemDetails: lines })
  // With 250 in the cart, FEAST lacks 999 - 250 = 749. PIZZA lacks 50 as well, but its note is
  // about the items, since adding to the amount alone wouldn't help.
  expect(cards.map(({ promo, canUse, note }) => [promo.code, canUse, note])).toEqual([
    ['SIDES', true, ''],
    ['PIZZA', false, 'Not applicable for items in cart'],
    ['FEAST', false, 'Add ₹749 more to apply'],
  ])
})

/**
 * Valid as it stands, also with empty comments. Each case below spoils a single field, so the
 * error can come from that field only.
 */
const gift = { mobileNumberForGift: '9822011122', userNameForGift: 'Aai', userNameFromGift: 'Asha', giftComments: '' }
test.each<[object, string]>([
  [{}, ''],
  [{ mobileNumberForGift: '98220' }, 'Invalid mobile number'],
  [{ userNameForGift: '' }, "Please enter recipient's name"],
  [{ userNameFromGift: '' }, "Please enter sender's name"],
  [{ userNameForGift: '<b>' }, 'Name should contain only letters, spaces, periods, hyphens, or underscores'],
])('checkGift of %p', (changes, error) => {
  expect(checkGift({ ...gift, ...changes })).toBe(error)
})

// Spaces are accepted and hyphens aren't. Nothing typed has a message of its own.
test.each([
  ['MH 12 AB 1234', ''],
  ['', 'Please enter car number'],
  ['MH-12', 'Special Characters are not allowed'],
])('checkCarNumber of "%s"', (text, error) => expect(checkCarNumber(text)).toBe(error))

test('addresses within the delivery area come first, the nearest at the top', () => {
  const address = (deliveryAddressId: string, deliveryAvailable: string, distance: string) => ({
    deliveryAddressId,
    deliveryAvailable,
    distance,
  })
  // `far` has a shorter distance than `second` but is outside the area, so sorting by distance
  // alone would put it in the middle.
  const book = [address('far', '0', '1'), address('second', '1', '4.5'), address('first', '1', '0.7')]
  expect(sortAddresses(book).map(({ deliveryAddressId }) => deliveryAddressId)).toEqual(['first', 'second', 'far'])
})
