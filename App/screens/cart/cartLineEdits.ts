/*
 * Changes the quantity of a cart line. An increase is first held against stock, pack and general
 * limits; a decrease or removal goes through shrink, which ignores repeated presses. Both end in
 * editLine and do nothing while the cart is busy or loading.
 */
import { MAX_ITEM_QUANTITY } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import { showToast } from '../../platform/toasts'
import type { OrderItemDetail } from '../../records/order'
import { countsStock } from '../../records/outlet'
import { isOn, sameId, wholeNumber } from '../../records/readers'
import { isValidVal } from '../../services/texts/commonUtils'
import { editLine } from './cartRequest'
import type { Cart } from './cartState'

/** Why there can't be one more of this line; nothing when there can. */
export function limitOf(line: OrderItemDetail, hasStockCount: boolean): string {
  const quantity = wholeNumber(line.qty)
  if (hasStockCount && isValidVal(line.iQty)) {
    const stock = wholeNumber(line.iQty)
    if (stock <= 0) return 'Sorry, this item is Out of Stock'
    // With 5 in stock and 5 in the cart one more is refused; with 4 in the cart it passes.
    if (stock <= quantity) return 'Sorry, you cannot add more items'
  }
  const packSize = isOn(line.package_item) ? wholeNumber(line.totalQty) : 0
  // A pack of 10 with 7 redeemed and 3 in the cart is used up, as 10 <= 7 + 3. A size of 0 sets no
  // limit.
  if (packSize && packSize <= wholeNumber(line.redeemQty) + quantity) return 'Maximum Quantity Reached'
  return quantity < MAX_ITEM_QUANTITY ? '' : 'Maximum quantity reached'
}

const isAtWork = ({ state }: Cart) => state.isBusy || state.isLoading

export function increaseLine(cart: Cart, line: OrderItemDetail) {
  const { currentStoreData: outlet } = getAppState()
  const limit = limitOf(line, Boolean(outlet) && countsStock(outlet || {}))
  // The limit is told even while the cart is at work.
  if (limit) return showToast(limit)
  if (!isAtWork(cart)) void editLine(cart, { action: 'update', line, unlocksPromo: true })
}

/** The line's name goes with the unit that it loses: until the answer is there, a second press would ask for nothing. */
function shrink(cart: Cart, line: OrderItemDetail, action: 'delete' | 'delete_all') {
  if (isAtWork(cart) || sameId(line.orderItemId, cart.deletedItemId)) return
  if (action === 'delete') cart.deletedItemId = line.orderItemId
  void editLine(cart, { action, line })
}

export const decreaseLine = (cart: Cart, line: OrderItemDetail) => shrink(cart, line, 'delete')
export const deleteLine = (cart: Cart, line: OrderItemDetail) => shrink(cart, line, 'delete_all')
