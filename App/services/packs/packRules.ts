import type { CartAddedPack } from '../../records/cart'
import type { StoreData } from '../../records/outlet'
import type { AddedPack, PackExpiry, PackOption, PackRecord } from '../../records/pack'
import { decimal, isOn, sameId, wholeNumber } from '../../records/readers'
import { nextAvailableText } from '../outlets/openingHours'
import { isValidNumber, isValidVal } from '../texts/commonUtils'
import { expiryText } from '../texts/expiryText'

/** Returns how long a pack can be used. Undefined if the server sends no end. */
export function getPackExpiry({ validTill }: PackRecord, now?: number): PackExpiry | undefined {
  const expiry = expiryText(validTill, 'Expires in', now)
  return expiry && { isExpired: expiry.isExpired, expiryTime: expiry.text }
}

type Options = PackOption[] | undefined

/** Returns the first of equal options, like `getBestValueOption`. */
export const getCheapestOption = (items: Options): PackOption | undefined =>
  items?.reduce((best, option) => (wholeNumber(option.total) < wholeNumber(best.total) ? option : best), items[0])

export const getBestValueOption = (items: Options): PackOption | undefined =>
  items?.reduce((best, option) => (decimal(option.save) > decimal(best.save) ? option : best), items[0])

/** Returns the entry of a bought pack in the food cart, with quantity "0" if there is none. */
export function findCartAddedPack(inCart: CartAddedPack[], pack: PackRecord): CartAddedPack {
  const found = inCart.find(({ id, packageId }) => sameId(id, pack.itemId) && sameId(packageId, pack.mapId))
  const { itemId: id, mapId: packageId, totalQty, availableQty, redeeemQty: redeemQty } = pack
  return found ?? { id, packageId, totalQty, availableQty, redeemQty, qty: '0' }
}

export const hasUnitLeft = ({ totalQty, redeemQty, qty }: CartAddedPack): boolean =>
  wholeNumber(redeemQty) + wholeNumber(qty) < wholeNumber(totalQty)

/** Returns how much of a pack is used or in the cart. */
export function packUse({ totalQty, redeemQty, qty }: CartAddedPack) {
  const total = wholeNumber(totalQty)
  const used = Math.min(total, wholeNumber(redeemQty) + wholeNumber(qty))
  return { text: `${used}/${total}`, share: total ? used / total : 0 }
}

/** Leaves out packs that the customer already owns. */
export const packsToOffer = (packs: PackRecord[], owned: PackRecord[] | undefined): PackRecord[] =>
  packs.filter(({ id }) => !owned?.some(({ parentId }) => sameId(parentId, id)))

// Only a text counts: the number 0 means that the server sends no count.
const isUsedUp = ({ isRedeem, availableQty }: PackRecord) =>
  isOn(isRedeem) || (typeof availableQty === 'string' && availableQty.trim() !== '' && Number(availableQty) === 0)

type Surroundings = { purchased: boolean; outlet: Partial<StoreData>; addedPacks: AddedPack[]; now?: number }

export type PackState = {
  isExpired: boolean
  isRedeemed: boolean
  isInCart: boolean
  /** The button's text; empty if the pack can't be used now */
  action: '' | 'Redeemed' | 'Expired' | 'Redeem' | 'Remove' | 'View'
  /** Why the pack can't be used: `notice` is shown on the card, `refusal` after a press. */
  notice: string
  refusal: string
}

/** Returns what can be done with a pack, by its owner or a buyer, at this outlet. */
export function packState(pack: PackRecord, { purchased, outlet, addedPacks, now }: Surroundings): PackState {
  const isExpired = isOn(pack.isExpired) || (purchased && Boolean(getPackExpiry(pack, now)?.isExpired))
  const isRedeemed = isUsedUp(pack)
  const isOver = isExpired || isRedeemed
  const isClosed = isOn(outlet.outlet_closed)
  const hasItem = !purchased || isValidNumber(pack.itemId)
  const isInStock = isOn(pack.isStock)
  const isInCart = addedPacks.some(({ id }) => sameId(id, pack.id))

  function action() {
    if (isRedeemed) return purchased ? 'Redeemed' : ''
    if (isExpired) return purchased ? 'Expired' : ''
    if (isClosed || !hasItem || !isInStock) return ''
    if (purchased) return 'Redeem'
    return isInCart ? 'Remove' : 'View'
  }
  function notice() {
    if (isInStock && (isOver || (!isClosed && hasItem))) return ''
    if (isClosed && isValidVal(outlet.onlineOrdersStartHours)) return nextAvailableText(outlet)
    if (!hasItem) return 'Item not Available'
    return isInStock ? 'Not available' : 'Out of Stock'
  }
  function refusal() {
    if (isOver) return ''
    if (isClosed) return 'Not available right now'
    if (!hasItem) return 'Item not Available'
    return isInStock ? '' : 'Out of Stock'
  }
  return { isExpired, isRedeemed, isInCart, action: action(), notice: notice(), refusal: refusal() }
}
