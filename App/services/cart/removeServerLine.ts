import { ORDER_TYPES } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import { showFailure } from '../../platform/toasts'
import type { CartLine, CartResponse } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { type Loose, sameId, wholeNumber } from '../../records/readers'
import { API_CALL_TYPE, GET_CART_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { queueOrderChange, stillCurrent } from '../api/replyGuards'
import { cartForm } from './cartForm'
import { updateOrderItemId } from './cartHelpers'
import { choicesOf, dropLine, replaceLines } from './cartLines'
import { mergeServerPacks } from './cartPacks'
import { isServerCartKnown, serverCart, ensureServerCartKnown } from './serverCart'

/** Where the unit was: only on this phone, or in the platform's cart as well. `null` when none was taken out. */
export type RemovedFrom = 'phone' | 'platform' | null

/**
 * Takes one unit of an item out of the cart: the first one, or the first with the choices that `choicesOf` names. It waits for a
 * request that is changing the order, since that may be taking the same unit to the platform.
 */
export async function removeOneLine(itemId: Loose, choices?: string): Promise<RemovedFrom> {
  const isWanted = (line: CartLine) =>
    sameId(line.itemId, itemId) && (choices === undefined || choicesOf(line) === choices)
  const units = () => getAppState().addedMenuItems.filter(isWanted)
  let removedFrom: RemovedFrom = null
  await queueOrderChange(async () => {
    const before = units()
    if (mayBeOnPlatform(before[0]) && !isServerCartKnown()) {
      const isCurrent = stillCurrent()
      const isSettled = await ensureServerCartKnown()
      if (!isSettled) return isCurrent() ? showFailure() : undefined
      // A former press has taken it out, and only the answer was lost.
      if (units().length < before.length) return void (removedFrom = 'platform')
    }
    const [line] = units()
    if (!line) return
    if (line.isItemAddedToCart) {
      if (await deleteServerLine(line)) removedFrom = 'platform'
      return
    }
    dropLine(line)
    removedFrom = 'phone'
  })
  return removedFrom
}

const mayBeOnPlatform = (line?: CartLine) => Boolean(line?.isItemAddedToCart || line?.sentAt)

/** The line goes when the platform has agreed; after a refusal or without an answer it stays. */
async function deleteServerLine(line: CartLine): Promise<boolean> {
  const isCurrent = stillCurrent()
  let isGone = false

  function apply(reply: CartResponse) {
    if (!isCurrent()) return
    const lines = getAppState().addedMenuItems
    // The line may have been made anew from the platform's cart in the meantime.
    const present = lines.includes(line) ? line : lines.find(({ orderItemId }) => sameId(orderItemId, line.orderItemId))
    const others = lines.filter(other => other !== present)
    if (!isAccepted(reply, others)) return showFailure(reply.msg)
    const entries = reply.rows?.orderItemDetails
    const renewed = updateOrderItemId(others, entries)
    void replaceLines(entries ? withoutGone(renewed, entries) : renewed)
    // The unit may have been one of a pack.
    if (entries || sameId(reply.status, 0)) mergeServerPacks(entries ?? [], orderId)
    serverCart.isKnown = true
    isGone = true
  }

  const { orderItemId: itemId, orderId } = line
  // The platform finds the line by its id; the order type stays as it is.
  const form = await cartForm({ action: 'delete', itemId, orderId, orderType: ORDER_TYPES.DELIVERY })
  serverCart.isKnown = false
  await makeApiCall(API_CALL_TYPE.POST_CALL, GET_CART_API(), apply, () => isCurrent() && showFailure(), form)
  return isGone
}

/** What the platform's cart no longer has: a dish that was free with the one taken out has gone with it. */
function withoutGone(lines: CartLine[], entries: OrderItemDetail[]): CartLine[] {
  const left = new Map(entries.map(({ orderItemId, qty }) => [String(orderItemId), wholeNumber(qty) || 1]))
  return lines.filter(({ isItemAddedToCart, orderItemId }) => {
    if (!isItemAddedToCart) return true
    const units = left.get(String(orderItemId)) ?? 0
    left.set(String(orderItemId), units - 1)
    return units > 0
  })
}

/** Status 0 is a refusal, but also all that the platform says of a cart that has just become empty. */
function isAccepted({ status }: CartResponse, others: CartLine[]): boolean {
  if (sameId(status, 0)) return !others.some(other => other.isItemAddedToCart)
  return status != null
}
