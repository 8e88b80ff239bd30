import { ORDER_TYPES } from '../../../config/brand'
import type { OrderRecord } from '../../../records/order'
import { createCart } from '../cartState'
import { notifyDifferences, notifySoldOut, notifyTypeChange } from './cartNotices'

const { DELIVERY, SELP_PICKUP } = ORDER_TYPES
const cart = createCart({})
const ADVICE = 'Please check it before you pay.'

/** The customer returns to the cart, and the reply has this order. Returns what the dialog says then. */
function returnTo(changes: OrderRecord, isSoldOut = false) {
  const { state: previous } = cart
  const order = { orderId: '9', totalAmt: '100', slotId: '0', ...changes }
  const cake = { itemId: '1', itemName: 'Cake', qty: '1', itemStatus: isSoldOut ? 0 : 1 }
  cart.set({ rows: { orderDetails: [order] }, groupedLines: [cake], orderType: DELIVERY })
  notifySoldOut(cart, previous)
  if (previous.rows) notifyDifferences(cart, previous)
  return cart.state.notices
}

test('unread notices compare with the cart as it was before the first of them', () => {
  const noSlot = 'Time: No Slot Selected instead of Deliver Now.'
  expect(returnTo({})).toEqual([])
  expect(returnTo({ slotId: '' })).toEqual([noSlot, ADVICE])
  expect(returnTo({ slotId: '', totalAmt: '120' })).toEqual([noSlot, 'Total: ₹120 instead of ₹100.', ADVICE])
  expect(returnTo({ totalAmt: '130' })).toEqual(['Total: ₹130 instead of ₹100.', ADVICE])
  expect(returnTo({})).toEqual([])

  returnTo({ totalAmt: '120' })
  cart.set({ notices: [] })
  expect(returnTo({ totalAmt: '130' })).toEqual(['Total: ₹130 instead of ₹120.', ADVICE])
  cart.set({ notices: [] })
})

test('an item or an order type that is available again is no longer mentioned', () => {
  returnTo({})
  cart.set({ notices: [] })
  expect(returnTo({}, true)).toContain('Item not available: 1 Cake. It isn’t part of your order.')
  notifyTypeChange(cart, DELIVERY, SELP_PICKUP)
  expect(cart.state.notices).toContain(
    'Delivery isn’t available at the moment. Your order has changed from Delivery to Pickup.',
  )
  notifyTypeChange(cart, SELP_PICKUP, DELIVERY, '')
  expect(returnTo({})).toEqual([])
})
