import { getAppState, useAppState } from '../../core/AppContext'
import { showFailure, showToast } from '../../platform/toasts'
import type { PackRecord } from '../../records/pack'
import { wholeNumber } from '../../records/readers'
import { getCartJson } from '../cart/cartHelpers'
import { cartSync, changeUnits, useTarget } from '../cart/cartSync'
import { isValidVal } from '../texts/commonUtils'
import { findCartAddedPack, hasUnitLeft } from './packRules'

/** One unit of a bought pack, as the `cart` field of a request */
function packUnitJson({ itemId, variantId, mapId: packageId }: PackRecord): string {
  const unit = { parentItemId: '0', qty: '1', package_item: '1', packageId }
  const variant = { itemId: variantId, ...unit }
  return getCartJson([{ itemId, ...unit, subItems: isValidVal(variantId) ? [variant] : [] }])
}

const cartEntry = (pack: PackRecord) => findCartAddedPack(getAppState().cartAddedPacks, pack)
const stepperOf = ({ mapId }: PackRecord) => `pack ${mapId}`

/** Returns the units of a bought pack in the food cart, pending changes included. */
export function usePackUnits(pack: PackRecord): number {
  const quantity = useAppState(state => wholeNumber(findCartAddedPack(state.cartAddedPacks, pack).qty))
  return useTarget(stepperOf(pack)) ?? quantity
}

/** Adds a unit of a bought pack to the food cart, or removes one. The customer is told if that fails. */
export async function changePackUnits(pack: PackRecord, action: 'add' | 'delete') {
  if (!isValidVal(pack.itemId)) return showFailure()
  const entry = cartEntry(pack)
  const qty = cartSync.state.targets[stepperOf(pack)] ?? entry.qty
  if (action === 'add' && wholeNumber(qty) > 0 && !hasUnitLeft({ ...entry, qty }))
    return showToast('Maximum Quantity Reached')
  await changeUnits(stepperOf(pack), action === 'add' ? 1 : -1, {
    count: () => wholeNumber(cartEntry(pack).qty),
    requestFor(isMore) {
      const { orderItemId: itemId, orderId } = cartEntry(pack)
      const cart = packUnitJson(pack)
      return isMore ? { action: 'add', cart } : { action: 'delete', cart, itemId, orderId }
    },
  })
}
