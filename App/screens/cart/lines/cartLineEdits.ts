import { MAX_ITEM_QUANTITY } from '../../../config/brand'
import { getAppState } from '../../../core/AppContext'
import { showToast } from '../../../platform/toasts'
import type { OrderItemDetail } from '../../../records/order'
import { countsStock } from '../../../records/outlet'
import { isOn, wholeNumber } from '../../../records/readers'
import { getCartJson } from '../../../services/cart/cartHelpers'
import { cartSync, changeUnits, currentOrderLines, useTarget } from '../../../services/cart/cartSync'
import { isValidNumber, isValidVal } from '../../../services/texts/commonUtils'
import { isAlike, lineKey } from './cartLineGroups'

/** Returns why the line can't have one more unit; empty if it can. */
export function limitOf(line: OrderItemDetail, hasStockCount: boolean): string {
  const quantity = wholeNumber(line.qty)
  if (hasStockCount && isValidVal(line.iQty)) {
    const stock = wholeNumber(line.iQty)
    if (stock <= 0) return 'Sorry, this item is Out of Stock'
    if (stock <= quantity) return 'Sorry, you cannot add more items'
  }
  const packSize = isOn(line.package_item) ? wholeNumber(line.totalQty) : 0
  if (packSize && packSize <= wholeNumber(line.redeemQty) + quantity) return 'Maximum Quantity Reached'
  return quantity < MAX_ITEM_QUANTITY ? '' : 'Maximum quantity reached'
}

const stepperOf = (line: OrderItemDetail) => `cart line ${lineKey(line)}`

/** Returns the line's quantity, pending presses included. */
export const useLineQuantity = (line: OrderItemDetail) => useTarget(stepperOf(line)) ?? line.qty

/** Returns the `cart` field that identifies a pack's line. The server doesn't add it. */
function packEntry({ itemId, parentId, iParentId, packageId }: OrderItemDetail): string {
  const pack = { parentItemId: '0', package_item: '1', packageId }
  const isVariant = isValidNumber(iParentId)
  const subItems = isVariant ? [{ itemId, ...pack }] : []
  return getCartJson([{ itemId: isVariant ? parentId : itemId, ...pack, subItems }])
}

const entriesOf = (line: OrderItemDetail) => currentOrderLines().filter(other => isAlike(other, line))

function requestFor(line: OrderItemDetail, action: 'update' | 'delete' | 'delete_all') {
  // The line's id is that of its first unit, so it changes when that one is removed.
  const [entry] = entriesOf(line)
  if (!entry) return undefined
  const cart = isOn(entry.package_item) ? packEntry(entry) : null
  return { action, itemId: entry.orderItemId, cart }
}

const changeLine = (line: OrderItemDetail, by: 1 | -1) =>
  changeUnits(stepperOf(line), by, {
    count: () => entriesOf(line).reduce((sum, { qty }) => sum + wholeNumber(qty), 0),
    requestFor: isMore => requestFor(line, isMore ? 'update' : 'delete'),
  })

export function increaseLine(line: OrderItemDetail) {
  const { currentStoreData: outlet } = getAppState()
  const qty = cartSync.state.targets[stepperOf(line)] ?? line.qty
  const limit = limitOf({ ...line, qty }, Boolean(outlet) && countsStock(outlet || {}))
  if (limit) showToast(limit)
  else void changeLine(line, 1)
}

export const decreaseLine = (line: OrderItemDetail) => void changeLine(line, -1)

/** Removes all units, also those that others have added: it counts the line as one. */
export const deleteLine = (line: OrderItemDetail) =>
  void changeUnits(`whole ${stepperOf(line)}`, -Infinity, {
    count: () => entriesOf(line).length,
    requestFor: () => requestFor(line, 'delete_all'),
  })
