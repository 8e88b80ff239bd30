import { ORDER_TYPES } from '../../../config/brand'
import { UPDATE_REFRESH_HOME } from '../../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../../core/AppContext'
import type { OrderTypeEntry } from '../../../records/outlet'
import { isOn, type Loose, wholeNumber } from '../../../records/readers'
import { chooseOrderType, orderTypeFacts } from '../../../services/outlets/orderTypes'
import { findCartLock, type OrderLock } from '../../../services/payments/orderLock'
import { getOrderType } from '../../../services/storage/storageHelpers'
import { notifyTypeChange } from '../order/cartNotices'
import { takeStoredTable } from '../order/updateCart'
import type { Cart } from '../cartState'
import { takeStoredAddress } from './addressEdits'
import { forceInCar } from './orderTypeSwitch'

type Decision = { orderType: number; isNew?: boolean; refreshesHome?: boolean }

/** Returns the order type that the cart opens with: the saved one if it is offered, otherwise the first open one. */
export function decideOrderType(saved: Loose, list: OrderTypeEntry[] | null, fromPacks: boolean): Decision {
  const previous = wholeNumber(saved) > 0 ? wholeNumber(saved) : 0
  const entries = list ?? []
  const is = (entry: OrderTypeEntry) => entry.orderType === previous
  if (fromPacks) {
    // Packs are handed out at the outlet only. Keep the saved type if it is one of those.
    const atOutlet = entries.filter(entry => orderTypeFacts(entry.orderType)?.isAtOutlet && isOn(entry.status))
    if (atOutlet.length && !atOutlet.some(is)) return { orderType: atOutlet[0].orderType, isNew: true }
    return previous ? { orderType: previous } : { orderType: ORDER_TYPES.DELIVERY, isNew: true, refreshesHome: true }
  }
  const open = entries.filter(({ status }) => isOn(status))
  // If no type is open or the list isn't known yet, the server's reply decides.
  if (previous && (!open.length || open.some(is))) return { orderType: previous }
  return { orderType: open[0]?.orderType ?? ORDER_TYPES.DELIVERY, isNew: true, refreshesHome: true }
}

export async function chooseOrderTypeAtOpen(cart: Cart) {
  const lock = await findCartLock()
  if (lock) return cart.set({ orderType: wholeNumber(lock.orderType) })
  const saved = await getOrderType()
  const fromPacks = cart.route.source === 'Pack'
  const { orderType, isNew, refreshesHome } = decideOrderType(saved, getAppState().orderTypeList, fromPacks)
  if (refreshesHome) dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
  if (isNew) {
    await chooseOrderType(orderType)
    notifyTypeChange(cart, saved, orderType, fromPacks ? 'Packs are handed out at the outlet only.' : undefined)
  }
  showOrderType(cart, orderType)
}

function showOrderType(cart: Cart, orderType: number) {
  cart.set({ orderType })
  if (orderType === ORDER_TYPES.IN_CAR) forceInCar(cart)
}

/**
 * Applies the order type, the table and the address that were chosen on another screen, in another tab or by a link.
 * Locked and placed orders keep their own. `isOrdering`: the customer has just pressed the button that orders, and must
 * read every change.
 */
export async function takeStoredChoices(cart: Cart, { isOrdering = false } = {}) {
  if (cart.route.isReadOnly) return
  const lock = await findCartLock()
  await takeStoredTable(cart, lock)
  const chosen = await getOrderType()
  const { orderType: previous } = cart.state
  takeStoredOrderType(cart, wholeNumber(lock ? lock.orderType : chosen), isOrdering, lock)
  // A change of the order type reloads the cart, which then takes the address.
  if (!lock && cart.state.orderType === previous) await takeStoredAddress(cart)
}

function takeStoredOrderType(cart: Cart, orderType: number, isOrdering: boolean, lock?: OrderLock) {
  const { orderType: previous, overlay } = cart.state
  if (!cart.isOpen || previous === -1 || orderType <= 0 || orderType === previous) return
  if (lock) return cart.set({ orderType })
  // The customer has just chosen it and needs no notice.
  const isOwnChoice = overlay?.kind === 'orderType' || (orderType === ORDER_TYPES.DINEIN && !isOrdering)
  if (!isOwnChoice) notifyTypeChange(cart, previous, orderType, '')
  showOrderType(cart, orderType)
}
