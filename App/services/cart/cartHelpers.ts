import type { CartAddedPack, CartItemsJson, CartLine } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import { isValidNumber } from '../texts/commonUtils'

type Entries = OrderItemDetail[] | null | undefined

/** Returns the lines that the server doesn't have yet, as the `cart` field of a request. */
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

/** Turns the server's entries into the device's lines: one for each unit. */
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

/** Packs are the same if item and purchase are. An item can have several purchases. */
const isSamePack = (one: CartAddedPack, other: CartAddedPack) =>
  sameId(one.id, other.id) && (!one.packageId || !other.packageId || sameId(one.packageId, other.packageId))

/** Returns the bought packs that have units in the server's cart. */
export function fetchCartAddedPacksData(
  entries: Entries,
  packs: CartAddedPack[] | null | undefined,
  orderId: Loose,
): CartAddedPack[] {
  // An item of a pack can also be in the cart as a paid one.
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
