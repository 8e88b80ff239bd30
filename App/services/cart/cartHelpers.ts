import type { CartAddedPack, CartItemsJson, CartLine } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import { isValidNumber } from '../texts/commonUtils'

type Entries = OrderItemDetail[] | null | undefined

/** The lines that the platform doesn't have yet, as the `cart` field of a request. */
export function getCartJson(lines: CartLine[] | null | undefined): string {
  const items = (lines ?? [])
    .filter(line => !line.isItemAddedToCart)
    .map(({ itemId, parentItemId, package_item, packageId, subItems }) => ({
      itemId,
      parentItemId,
      qty: '1',
      ...(package_item && { package_item, packageId }),
      subItems,
    }))
  return JSON.stringify({ items } satisfies CartItemsJson)
}

/** The platform's cart as lines of the phone's: one for each unit. */
export const buildGlobalCartData = (entries: Entries, orderId: Loose): CartLine[] =>
  (entries ?? []).flatMap(entry => {
    const units = wholeNumber(entry.qty)
    return units > 1
      ? Array.from({ length: units }, () => lineOf({ ...entry, qty: '1' }, orderId))
      : lineOf(entry, orderId)
  })

const lineOf = (entry: OrderItemDetail, orderId: Loose): CartLine => ({
  itemId: entry.itemId,
  qty: entry.qty,
  parentItemId: entry.iParentId || '0',
  price: entry.itemPrice,
  subItems: (entry.subItems ?? []).map(({ itemId, qty, parentId, itemPrice }) => ({
    itemId,
    qty,
    parentItemId: parentId,
    price: itemPrice,
  })),
  isItemAddedToCart: true,
  orderItemId: entry.orderItemId,
  orderId,
})

/**
 * Renews the platform's ids on the lines that it has. An item can stand in its cart several times, with other choices
 * each time, so a line keeps an id that is still there, and else looks for its own choices first.
 */
export function updateOrderItemId(lines: CartLine[], entries: Entries): CartLine[] {
  for (const line of lines) {
    if (!line.isItemAddedToCart) continue
    const candidates = (entries ?? []).filter(({ itemId }) => sameId(itemId, line.itemId))
    const entry =
      candidates.find(({ orderItemId }) => sameId(orderItemId, line.orderItemId)) ??
      candidates.find(({ subItems }) => haveSameItems(subItems, line.subItems)) ??
      candidates[0]
    if (entry) line.orderItemId = entry.orderItemId
  }
  return lines
}

type Part = { itemId?: Loose }
const haveSameItems = (some: Part[] = [], others: Part[] = []) =>
  some.length === others.length && some.every(({ itemId }, index) => sameId(itemId, others[index].itemId))

/** A bought pack is known by its dish and, where several were bought for the same one, by its purchase. */
const isSamePack = (one: CartAddedPack, other: CartAddedPack) =>
  sameId(one.id, other.id) && (!one.packageId || !other.packageId || sameId(one.packageId, other.packageId))

/** The bought packs whose units are in the platform's cart. */
export function fetchCartAddedPacksData(
  entries: Entries,
  packs: CartAddedPack[] | null | undefined,
  orderId: Loose,
): CartAddedPack[] {
  // The same dish, paid for as usual, is no unit of a pack.
  const inCart = (entries ?? []).filter(entry => isOn(entry.package_item)).map(entry => packOf(entry, orderId))
  const result = (packs ?? []).filter(known => inCart.some(pack => isSamePack(known, pack)))
  for (const pack of inCart) {
    const place = result.findIndex(known => isSamePack(known, pack))
    if (place === -1) result.push(pack)
    else result[place] = { ...result[place], ...pack }
  }
  return result
}

const packOf = (entry: OrderItemDetail, orderId: Loose): CartAddedPack => ({
  id: isValidNumber(entry.iParentId) ? entry.parentId : entry.itemId,
  totalQty: entry.totalQty,
  availableQty: entry.availableQty,
  qty: entry.qty,
  redeemQty: entry.redeemQty,
  packageId: entry.packageId,
  orderItemId: entry.orderItemId,
  orderId,
})
