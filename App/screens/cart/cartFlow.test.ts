/*
 * Tests the order of cart requests with a platform played by hand. The mocked makeApiCall puts
 * each request into sent and holds it open until the test calls its answer, so a test decides what
 * happens between sending and answering. After each step settle lets the ready work run, and the
 * indexes of sent follow the order of sending. The app state, sent and the cart are new for each
 * test.
 */
import { ORDER_TYPES } from '../../config/brand'
import { getAppState, resetAppState } from '../../core/AppContext'
import type { CartLine, CartResponse } from '../../records/cart'
import { makeApiCall } from '../../services/api/makeApiCall'
import { appendLines } from '../../services/cart/cartLines'
import { decreaseLine } from './cartLineEdits'
import { applyCartReply } from './cartReply'
import { reloadCart } from './cartRequest'
import { type Cart, createCart } from './cartState'
import { placePackOnlyOrder } from './packOnlyOrder'

jest.mock('../../services/api/makeApiCall')

type Sent = { fields: FormData; answer: (reply?: Partial<CartResponse>) => void }
let sent: Sent[]
let cart: Cart

/** Lets all that is ready run; what waits for an answer stays. */
const settle = () => new Promise(resolve => setTimeout(resolve, 20))
/**
 * Reads the item ids out of the JSON in the form's cart field, to show which lines went along with
 * a request.
 */
const itemsSent = ({ fields }: Sent) =>
  (JSON.parse(String(fields.get('cart'))).items as CartLine[]).map(({ itemId }) => itemId)
/**
 * Makes the reply for order 9 with delivery open. The line id is built from item and quantity, so
 * item 1 with quantity 2 becomes "1-2".
 */
const cartOf = (...lines: [itemId: string, qty: string][]): Partial<CartResponse> => ({
  status: 1,
  rows: {
    orderDetails: [{ orderId: '9', subTotal: '100', onlineOrdersDelivery: '1' }],
    orderItemDetails: lines.map(([itemId, qty]) => ({ itemId, qty, orderItemId: `${itemId}-${qty}`, itemPrice: '50' })),
  },
})

beforeEach(() => {
  resetAppState()
  sent = []
  jest.mocked(makeApiCall).mockImplementation(
    (_type, _url, onSuccess, onFailure, fields) =>
      new Promise(resolve => {
        // Called without a reply it plays a lost answer through onFailure. Both ways resolve the
        // promise; otherwise the request would stay under way and block those behind it.
        const answer = (reply?: Partial<CartResponse>) => {
          if (reply) onSuccess?.(reply as never)
          else onFailure?.(new Error('Network Error'))
          resolve()
        }
        sent.push({ fields: fields as FormData, answer })
      }),
  )
  cart = createCart({}, applyCartReply)
  cart.set({ orderType: ORDER_TYPES.DELIVERY })
})

test('what is added while the cart is priced stays, and goes with the next request', async () => {
  appendLines({ itemId: '1' })
  const priced = reloadCart(cart)
  await settle()
  appendLines({ itemId: '2' })
  // This reply knows only item 1, because item 2 was added after the request had gone.
  sent[0].answer(cartOf(['1', '1']))
  await priced
  expect(getAppState().addedMenuItems.map(({ itemId }) => itemId)).toEqual(['1', '2'])

  void reloadCart(cart)
  await settle()
  // The second request carries item 2 alone: item 1 is on the platform already and would be added
  // twice.
  expect(sent.map(itemsSent)).toEqual([['1'], ['2']])
  sent[1].answer(cartOf(['1', '1'], ['2', '1']))
  await settle()
  expect(getAppState().addedMenuItems).toHaveLength(2)
})

test('reloads that wait are one, and the cart is at work until the last answer', async () => {
  void reloadCart(cart)
  await settle()
  void reloadCart(cart)
  void reloadCart(cart, { orderType: ORDER_TYPES.SELP_PICKUP })
  sent[0].answer(cartOf(['1', '1']))
  await settle()
  // Three reloads make two requests: the first was under way, and the two that waited became one
  // with the newer order type.
  expect(sent.map(({ fields }) => fields.get('orderType'))).toEqual(['1', String(ORDER_TYPES.SELP_PICKUP)])
  expect(cart.state.isLoading).toBe(true)
  sent[1].answer(cartOf(['1', '1']))
  await settle()
  expect(cart.state.isLoading).toBe(false)
})

test('a unit goes once, and again only when its answer was lost', async () => {
  void reloadCart(cart)
  await settle()
  sent[0].answer(cartOf(['1', '2']))
  await settle()
  const [line] = cart.state.items
  decreaseLine(cart, line)
  decreaseLine(cart, line)
  await settle()
  // One request for loading and one for the first press; the second press on the same line sent
  // nothing.
  expect(sent).toHaveLength(2)
  sent[1].answer()
  await settle()
  // A lost answer doesn't take the line out of the cart.
  expect(cart.state.items).toEqual([line])
  decreaseLine(cart, line)
  await settle()
  // It may be gone already, so the cart is read first.
  sent[2].answer(cartOf(['1', '2']))
  await settle()
  // Refused, the cart is read again: it is the same.
  sent[3].answer({ status: 0, msg: 'Please try again' })
  await settle()
  sent[4].answer(cartOf(['1', '2']))
  await settle()
  expect(cart.state).toMatchObject({ items: [line], isEmpty: false, isBusy: false })
})

/**
 * Leaves the test with three requests: the loaded cart, the order whose answer was lost, and an
 * open question to the platform at sent[2].
 */
async function placeWithLostAnswer() {
  void reloadCart(cart)
  await settle()
  sent[0].answer(cartOf(['1', '1']))
  await settle()
  void placePackOnlyOrder(cart)
  await settle()
  sent[1].answer()
  await settle()
}

test('an order of packs whose answer was lost is shown when the platform has it', async () => {
  await placeWithLostAnswer()
  sent[2].answer({ status: 1 })
  await settle()
  // The order is taken as placed: its id is handed on for payment and the app's own lines are
  // emptied.
  expect(getAppState()).toMatchObject({ currentPaymentData: { orderId: '9' }, addedMenuItems: [] })
  expect(sent).toHaveLength(3)
})

test('an order of packs of which nothing was heard is not placed twice', async () => {
  await placeWithLostAnswer()
  sent[2].answer()
  await settle()
  sent[3].answer()
  await settle()
  expect(cart.state.overlay).toMatchObject({ kind: 'refusal' })
  // The second press reads the cart first. As the platform has none, it ends in an empty cart, and
  // five requests in all show that no second order went out.
  void placePackOnlyOrder(cart)
  await settle()
  // The platform has no cart any more: the order was placed.
  sent[4].answer({ status: 0 })
  await settle()
  expect(sent).toHaveLength(5)
  expect(cart.state).toMatchObject({ isEmpty: true, isBusy: false })
})
