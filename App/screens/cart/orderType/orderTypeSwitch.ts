import { ORDER_TYPES } from '../../../config/brand'
import { qrBasedDineInSelectionFlow } from '../../../config/flags'
import { UPDATE_REFRESH_HOME } from '../../../core/AppActionTypes'
import { dispatchAction } from '../../../core/AppContext'
import type { LocationAccess } from '../../../platform/location'
import { showToast } from '../../../platform/toasts'
import { isOn } from '../../../records/readers'
import { trackPending } from '../../../services/cart/cartSync'
import { forgetCarPosition, inCarPosition } from '../../../services/cart/inCarPosition'
import { explainLocationSettings, locateCustomer } from '../../../services/outlets/locateCustomer'
import { buildOrderTypeList, chooseOrderType } from '../../../services/outlets/orderTypes'
import { setNotificationData } from '../../../services/storage/storageHelpers'
import { notifyTypeChange } from '../order/cartNotices'
import { type Cart, orderOf } from '../cartState'
import { refreshCart, updateCart } from '../order/updateCart'

/** Delay before the location is requested for an in-car order that wasn't the customer's own choice */
const IN_CAR_DELAY_MS = 500

const isOffered = (cart: Cart, type: number) =>
  buildOrderTypeList(orderOf(cart.state)).some(({ orderType, status }) => orderType === type && isOn(status))

export function pressOrderTypeTab(cart: Cart, orderType: number) {
  if (cart.route.isReadOnly || orderType === cart.state.orderType || !isOffered(cart, orderType)) return
  const asksForTable = orderType === ORDER_TYPES.DINEIN && qrBasedDineInSelectionFlow
  cart.set({ overlay: asksForTable ? { kind: 'dineIn' } : { kind: 'switch', orderType } })
}

export async function takeOrderType(cart: Cart, orderType: number) {
  if (orderType !== ORDER_TYPES.IN_CAR) forgetCarPosition()
  await chooseOrderType(orderType)
  cart.set({ orderType })
}

export async function switchOrderType(cart: Cart, orderType: number) {
  cart.set({ overlay: undefined })
  if (orderType === ORDER_TYPES.IN_CAR) {
    if (isOffered(cart, orderType)) await locateCar(cart, false)
    return
  }
  await takeOrderType(cart, orderType)
  cart.scrollTo(0)
}

export function forceInCar(cart: Cart) {
  setTimeout(() => cart.isOpen && void locateCar(cart, true), IN_CAR_DELAY_MS)
}

/** Switches to dine-in after the guest has chosen a table, or none. */
export async function chooseDineIn(cart: Cart) {
  const wasAtTable = cart.state.orderType === ORDER_TYPES.DINEIN
  cart.set({ overlay: undefined })
  await takeOrderType(cart, ORDER_TYPES.DINEIN)
  // A change of the order type already reloads the cart.
  if (wasAtTable) refreshCart(cart)
}

const NO_POSITION_TEXT = 'We can’t bring it to your car without knowing where that is.'
const deniedAccess = new Set<string>(['denied', 'blocked', 'disabled', 'coarse'])

/** Finds the car, because the order is brought to it. */
async function locateCar(cart: Cart, isForced: boolean) {
  cart.set({ isBusy: true })
  const found = await trackPending(() => locateCustomer({ timeout: 60_000, isWanted: () => cart.isOpen }))
  if (found === 'ended') return
  if (typeof found === 'string') {
    const isDeclined = deniedAccess.has(found) || found === 'off'
    if (deniedAccess.has(found)) await explainLocationSettings(found as LocationAccess)
    else showToast(found === 'off' ? 'GPS not enabled' : 'Error getting your current location')
    if (!cart.isOpen) return
    if (isDeclined) return isForced ? fallBackToDelivery(cart) : undefined
    // Access was allowed, but no position was found.
    const previous = cart.state.orderType
    if (previous === ORDER_TYPES.IN_CAR) return
    await switchOrderType(cart, ORDER_TYPES.DELIVERY)
    return notifyTypeChange(cart, previous, ORDER_TYPES.DELIVERY, NO_POSITION_TEXT)
  }
  cart.hasDeclinedInCar = false
  inCarPosition.latitude = String(found.latitude)
  inCarPosition.longitude = String(found.longitude)
  void setNotificationData('')
  const isChange = cart.state.orderType !== ORDER_TYPES.IN_CAR
  await takeOrderType(cart, ORDER_TYPES.IN_CAR)
  if (!isChange) void updateCart(cart)
  cart.scrollTo(0)
}

/** The customer didn't choose in-car: switch to delivery and don't try in-car again. */
async function fallBackToDelivery(cart: Cart) {
  cart.hasDeclinedInCar = true
  dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
  notifyTypeChange(cart, ORDER_TYPES.IN_CAR, ORDER_TYPES.DELIVERY, NO_POSITION_TEXT)
  await takeOrderType(cart, ORDER_TYPES.DELIVERY)
}
