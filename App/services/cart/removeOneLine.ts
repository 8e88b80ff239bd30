import { getAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import { type Loose, sameId } from '../../records/readers'
import { changeUnits, syncCart } from './cartSync'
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
  // It isn't known yet whether the server has these lines.
  if (units().some(line => line.sentAt && !line.isItemAddedToCart)) await syncCart()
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
