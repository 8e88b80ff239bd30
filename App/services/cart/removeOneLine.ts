import { getAppState } from '../../core/AppContext'
import { showFailure } from '../../platform/toasts'
import type { CartLine } from '../../records/cart'
import { type Loose, sameId } from '../../records/readers'
import { changeUnits, loadCart } from './cartSync'
import { choicesOf, dropLine } from './cartLines'

/**
 * Removes one unit of an item from the cart. If `choices` (from `choicesOf`) is given, the unit must have them. Returns
 * false if that failed: the customer then has been told.
 */
export async function removeOneLine(itemId: Loose, choices?: string): Promise<boolean> {
  const units = () =>
    getAppState().addedMenuItems.filter(
      line => sameId(line.itemId, itemId) && (choices === undefined || choicesOf(line) === choices),
    )
  const isNew = (line: CartLine) => !line.isItemAddedToCart && !line.sentAt
  if (units().some(line => line.sentAt && !line.isItemAddedToCart)) {
    // It isn't known yet whether the server has these lines.
    const { isDone } = await loadCart()
    if (!isDone) {
      showFailure()
      return false
    }
  }
  const newLine = units().reverse().find(isNew)
  if (newLine) {
    dropLine(newLine)
    return true
  }
  const onServer = () => units().filter(line => line.isItemAddedToCart)
  return changeUnits(`item ${itemId} ${choices ?? ''}`, -1, {
    count: () => onServer().length,
    requestFor() {
      const [line] = onServer()
      return line && { action: 'delete', itemId: line.orderItemId, orderId: line.orderId }
    },
  })
}
