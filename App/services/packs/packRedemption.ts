import { UPDATE_FORCE_LOGOUT } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { showFailure, showToast } from '../../platform/toasts'
import type { CartResponse } from '../../records/cart'
import type { PackRecord } from '../../records/pack'
import { isOn, sameId, wholeNumber } from '../../records/readers'
import { GET_CART_API } from '../api/ApiUrls'
import { changeOrder, stillCurrent } from '../api/replyGuards'
import { type CartChange, cartForm } from '../cart/cartForm'
import { getCartJson, updateOrderItemId } from '../cart/cartHelpers'
import { replaceLines } from '../cart/cartLines'
import { takeOverPacks } from '../cart/cartPacks'
import { withoutGone } from '../cart/removeServerLine'
import { ask, isClear } from '../api/ask'
import { getOrderType } from '../storage/storageHelpers'
import { isValidVal } from '../texts/commonUtils'
import { findCartAddedPack, hasUnitLeft } from './packRules'

/** One unit of a bought pack, as the `cart` field of a request */
function packUnitJson({ itemId, variantId, mapId: packageId }: PackRecord): string {
  const unit = { parentItemId: '0', qty: '1', package_item: '1', packageId }
  const variant = { itemId: variantId, ...unit }
  return getCartJson([{ itemId, ...unit, subItems: isValidVal(variantId) ? [variant] : [] }])
}

/** Takes over what the food cart holds of packs. Units that have left it leave the phone's cart too. */
function takeOver({ rows }: CartResponse): boolean {
  const lines = rows?.orderItemDetails
  const order = rows?.orderDetails?.[0]
  if (!lines || !order) return false
  const { addedMenuItems } = getAppState()
  takeOverPacks(lines, order.orderId)
  const present = withoutGone(updateOrderItemId(addedMenuItems, lines), lines)
  if (present.length < addedMenuItems.length) replaceLines(present)
  return true
}

async function askCart(change: Pick<CartChange, 'action' | 'itemId' | 'cart' | 'orderId'>) {
  const orderType = await getOrderType()
  const form = await cartForm({ ...change, orderType })
  return ask<CartResponse>(GET_CART_API(), form)
}

async function readCart(): Promise<boolean> {
  const isCurrent = stillCurrent()
  const reply = await askCart({ action: 'add' })
  if (!reply || !isCurrent()) return false
  if (isOn(reply.force_logout)) dispatchAction({ type: UPDATE_FORCE_LOGOUT, forceLogout: true })
  // So the platform says that there is no cart.
  if (sameId(reply.status, 0)) takeOverPacks([])
  return sameId(reply.status, 0) || takeOver(reply)
}

/** The food cart may have been filled on another phone, or paid. */
export const readCartPacks = () =>
  changeOrder(async () => {
    await readCart()
  })

const cartEntry = (pack: PackRecord) => findCartAddedPack(getAppState().cartAddedPacks, pack)
const unitsInCart = (pack: PackRecord) => wholeNumber(cartEntry(pack).qty)

/** Packs whose last change was not answered: it may have been carried out, and must not be asked for twice. */
const inDoubt = new Set<string>()

/** Puts a unit of a bought pack into the food cart, or takes one out. The customer hears of it when that fails. */
export async function changePackUnits(pack: PackRecord, action: 'add' | 'delete') {
  if (!isValidVal(pack.itemId)) return showFailure()
  const shown = unitsInCart(pack)
  const isDone = () => (action === 'add' ? unitsInCart(pack) > shown : unitsInCart(pack) < shown)
  const id = String(pack.mapId)

  await changeOrder(async () => {
    const isCurrent = stillCurrent()
    if (inDoubt.has(id)) {
      const isRead = await readCart()
      if (!isCurrent()) return
      if (!isRead) return showFailure()
      inDoubt.delete(id)
      if (isDone()) return takeBack(pack, shown + 1)
    }
    const entry = cartEntry(pack)
    const before = wholeNumber(entry.qty)
    if (action === 'add' && before > 0 && !hasUnitLeft(entry)) return showToast('Maximum Quantity Reached')
    const reply = await askForUnit(pack, action)
    if (!isCurrent()) return
    // Neither a refusal nor a lost answer tells what is in the cart now.
    let isKnown = reply !== undefined && takeOver(reply)
    if (!isKnown) isKnown = await readCart()
    if (!isCurrent()) return
    if (isDone()) return takeBack(pack, before + 1)
    if (!isKnown || !isClear(reply)) inDoubt.add(id)
    showFailure(reply?.msg)
  })
}

function askForUnit(pack: PackRecord, action: 'add' | 'delete') {
  const { orderItemId: itemId, orderId } = cartEntry(pack)
  return askCart({ action, cart: packUnitJson(pack), ...(action === 'delete' && { itemId, orderId }) })
}

/**
 * When a connection breaks, browsers send the request once more by themselves, and the platform adds a unit for each. A
 * press is meant for one: what is too much goes back into the pack.
 */
async function takeBack(pack: PackRecord, wanted: number) {
  for (let surplus = unitsInCart(pack) - wanted; surplus > 0; surplus--) {
    const reply = await askForUnit(pack, 'delete')
    if (!reply || !takeOver(reply)) return
  }
}
