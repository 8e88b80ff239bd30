import { getAppState } from '../../core/AppContext'
import { showFailure, showToast } from '../../platform/toasts'
import type { CartResponse } from '../../records/cart'
import type { PackRecord } from '../../records/pack'
import { wholeNumber } from '../../records/readers'
import { GET_CART_API } from '../api/ApiUrls'
import { fetchReply, isValidReply } from '../api/fetchReply'
import { queueOrderChange, stillCurrent } from '../api/replyGuards'
import { cartForm } from '../cart/cartForm'
import { getCartJson } from '../cart/cartHelpers'
import { isServerCartKnown, serverCart, ensureServerCartKnown, mergeServerCart } from '../cart/serverCart'
import { getOrderType } from '../storage/storageHelpers'
import { isValidVal } from '../texts/commonUtils'
import { findCartAddedPack, hasUnitLeft } from './packRules'

/** One unit of a bought pack, as the `cart` field of a request */
function packUnitJson({ itemId, variantId, mapId: packageId }: PackRecord): string {
  const unit = { parentItemId: '0', qty: '1', package_item: '1', packageId }
  const variant = { itemId: variantId, ...unit }
  return getCartJson([{ itemId, ...unit, subItems: isValidVal(variantId) ? [variant] : [] }])
}

const cartEntry = (pack: PackRecord) => findCartAddedPack(getAppState().cartAddedPacks, pack)
const unitsInCart = (pack: PackRecord) => wholeNumber(cartEntry(pack).qty)

/** Puts a unit of a bought pack into the food cart, or takes one out. The customer hears of it when that fails. */
export async function changePackUnits(pack: PackRecord, action: 'add' | 'delete') {
  if (!isValidVal(pack.itemId)) return showFailure()
  const shown = unitsInCart(pack)
  const isDone = () => (action === 'add' ? unitsInCart(pack) > shown : unitsInCart(pack) < shown)

  await queueOrderChange(async () => {
    const isCurrent = stillCurrent()
    // A change that was not answered may have been carried out, and must not be asked for twice.
    if (!isServerCartKnown()) {
      const isRead = await ensureServerCartKnown()
      if (!isCurrent()) return
      if (!isRead) return showFailure()
      if (isDone()) return takeBack(pack, shown + 1)
    }
    const entry = cartEntry(pack)
    const before = wholeNumber(entry.qty)
    if (action === 'add' && before > 0 && !hasUnitLeft(entry)) return showToast('Maximum Quantity Reached')
    const reply = await askForUnit(pack, action)
    if (!isCurrent()) return
    // Neither a refusal nor a lost answer tells what is in the cart now.
    if (!reply || !mergeServerCart(reply)) await ensureServerCartKnown()
    if (!isCurrent()) return
    if (isDone()) return takeBack(pack, before + 1)
    // It may still be on its way.
    if (!isValidReply(reply)) serverCart.isKnown = false
    showFailure(reply?.msg)
  })
}

async function askForUnit(pack: PackRecord, action: 'add' | 'delete') {
  const { orderItemId: itemId, orderId } = cartEntry(pack)
  const orderType = await getOrderType()
  const line = action === 'delete' && { itemId, orderId }
  const form = await cartForm({ action, cart: packUnitJson(pack), orderType, ...line })
  serverCart.isKnown = false
  return fetchReply<CartResponse>(GET_CART_API(), form)
}

/**
 * When a connection breaks, browsers send the request once more by themselves, and the platform adds a unit for each. A
 * press is meant for one: what is too much goes back into the pack.
 */
async function takeBack(pack: PackRecord, wanted: number) {
  for (let surplus = unitsInCart(pack) - wanted; surplus > 0; surplus--) {
    const reply = await askForUnit(pack, 'delete')
    if (!reply || !mergeServerCart(reply)) return
  }
}
