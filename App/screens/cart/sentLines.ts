import { getAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import type { Loose } from '../../records/readers'
import { buildGlobalCartData } from '../../services/cart/cartHelpers'
import { itemLineCount, replaceLines } from '../../services/cart/cartLines'

/**
 * A request can be lost on its way there or on its way back. Its lines are in doubt until the platform has told what
 * it has: sent again on the off chance, they would be paid for twice.
 */
const inDoubt = new WeakSet<CartLine>()

export const unsentLines = (): CartLine[] => getAppState().addedMenuItems.filter(line => !line.isItemAddedToCart)
export const hasLinesInDoubt = (): boolean => unsentLines().some(line => inDoubt.has(line))

export function linesToSend(): CartLine[] {
  const lines = unsentLines()
  for (const line of lines) inDoubt.add(line)
  return lines
}

/** The platform's lines take the place of the phone's; what it doesn't have yet follows behind. */
export function takeOverLines(entries: OrderItemDetail[], orderId: Loose, sent: CartLine[] = []) {
  const known = getAppState().addedMenuItems.filter(line => line.isItemAddedToCart)
  const present = buildGlobalCartData(entries, orderId)

  /** A unit more than was known: the lost request has done its work. */
  function hasArrived(line: CartLine) {
    if (!inDoubt.delete(line)) return false
    const isNew = itemLineCount(present, line.itemId) > itemLineCount(known, line.itemId)
    if (isNew) known.push(line)
    return isNew
  }
  const missing = unsentLines().filter(line => !sent.includes(line) && !hasArrived(line))
  replaceLines([...present, ...missing])
}
