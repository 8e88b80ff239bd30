import { getAppState } from '../../core/AppContext'
import { type Loose, sameId } from '../../records/readers'
import { replaceLines } from './cartLines'
import { replaceCartPacks } from './cartPacks'
import { clearOrdering } from './clearOrdering'

/**
 * Removes a paid order from the device. Some payments come through late: what the customer has added for the next order
 * by then stays in the cart.
 */
export function clearPaidOrder(orderId: Loose) {
  const { addedMenuItems, cartAddedPacks } = getAppState()
  const isOther = (entry: { orderId?: Loose }) => !sameId(entry.orderId, orderId)
  const lines = addedMenuItems.filter(isOther)
  // The instructions were for the paid order, unless another one is open.
  if (!lines.some(({ isItemAddedToCart }) => isItemAddedToCart)) clearOrdering(['instructions'])
  if (!lines.length) return clearOrdering(['lines', 'cartPacks'])
  void replaceLines(lines)
  replaceCartPacks(cartAddedPacks.filter(isOther))
}
