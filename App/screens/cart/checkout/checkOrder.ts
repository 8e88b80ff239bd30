import type { OrderCheck } from '../../../records/payment'
import { loadCart } from '../../../services/cart/cartSync'
import { type Cart, type CartState, isSameOrder } from '../cartState'
import { notifyDifferences } from '../order/cartNotices'
import { takeStoredChoices } from '../orderType/openingOrderType'

/**
 * Reloads the order and compares it with the one that the customer saw when pressing the button. If they differ, the
 * cart shows what has changed.
 */
export async function checkOrder(cart: Cart, agreed: CartState): Promise<OrderCheck> {
  // The customer may have chosen something else in another tab.
  await takeStoredChoices(cart, { isOrdering: true })
  if (cart.state.notices.length) return 'changed'
  cart.isComparing = true
  const { isDone } = await loadCart().finally(() => (cart.isComparing = false))
  if (!isDone) return 'unknown'
  if (!isSameOrder(cart.state, agreed)) return 'gone'
  return notifyDifferences(cart, agreed) ? 'changed' : 'same'
}
