import { ORDER_TYPES } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { Config } from '../../../config/serviceUrls'
import { getAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { showFailure } from '../../../platform/toasts'
import type { OrderRecord } from '../../../records/order'
import type { PaidCart, PaymentRequest } from '../../../records/payment'
import { isOn } from '../../../records/readers'
import type { UserData } from '../../../records/user'
import { fbInitiateCheckoutEvent } from '../../../services/analytics/analyticsEvents'
import { deliveryTimeText } from '../../../services/cart/deliveryRules'
import { formatDeliveryAddress } from '../../../services/outlets/addressBook'
import { followOrder } from '../../../services/payments/followOrder'
import { payerOf } from '../../../services/session/userRecord'
import { getUserData } from '../../../services/storage/storageHelpers'
import { type Cart, isCartUpdating, orderedLinesOf, orderOf } from '../cartState'
import { refreshCart } from '../order/updateCart'
import { slotText } from '../orderType/slotRules'
import { checkOrder } from './checkOrder'

const TITLE = 'Payment Options'

/** Returns the order as the payment needs it, with the instructions and the table. */
export function paidCartOf({ state }: Cart, user: UserData | null): PaidCart {
  const { currentStoreData: outlet } = getAppState()
  const order = orderOf(state)
  return {
    ...payerOf(user),
    businessId: outlet ? outlet.id : '',
    orderId: order.orderId,
    deliveryAddressId: state.selectedAddressId,
    comments: state.comments.trimStart(),
    tableNo: state.orderType === ORDER_TYPES.DINEIN ? state.tableNumber.trim() : '',
    orderType: state.orderType,
    onlineDeliveryTime: order.onlineDeliveryTime,
  }
}

/** The server uses the last `mode`: "json" returns the payment options, "native" a web page. */
function paymentUrl(cart: PaidCart, isNative: boolean): string {
  const path = isNative ? 'pay/initiate/2.0/json' : 'pay/initiate/native'
  const { userId, businessId, token, contactMappingId, orderId, deliveryAddressId, comments, tableNo, orderType } = cart
  const query = [
    ['userId', userId],
    ['businessId', businessId],
    ['token', token],
    ['mode', 'native'],
    ['contactMappingId', contactMappingId],
    ['orderId', orderId],
    ['deliveryAddressId', deliveryAddressId],
    ['comments', comments],
    ['tableNo', tableNo],
    ['orderType', orderType],
    ...(isNative ? [['mode', 'json']] : []),
  ]
  return `${Config.API_URL}${path}?${query.map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`).join('&')}`
}

export function reportCheckoutStart({ orderId, code, totalAmt }: OrderRecord) {
  const { currentStoreData: outlet } = getAppState()
  if (outlet) fbInitiateCheckoutEvent(orderId, code ?? '', totalAmt, outlet.id, outlet.locality, outlet.city)
}

/** Returns true if another press was faster, or if the customer has gone on to another screen. */
function isCovered({ isOpen }: Cart): boolean {
  const top = NavigationService.getNavigator()?.getCurrentRoute()?.name
  return !isOpen || (top !== undefined && top !== Screens.CartScreenV2)
}

export async function handOverToPayment(cart: Cart) {
  const user = await getUserData()
  // Don't pay for an order that has just changed.
  if (isCovered(cart) || isCartUpdating(cart.state) || cart.state.notices.length) return
  const { state } = cart
  const { currentStoreData: outlet } = getAppState()
  const order = orderOf(state)
  const items = orderedLinesOf(state)
  const cartObj = paidCartOf(cart, user)
  const isNative = isOn(order.payment_native)
  const url = paymentUrl(cartObj, isNative)
  const onRefreshCart = () => refreshCart(cart)
  reportCheckoutStart(order)
  if (!isNative) {
    // The web page takes the money by itself, so this is the last moment to check.
    const result = await checkOrder(cart, state)
    if (result === 'unknown') showFailure()
    if (result !== 'same' || isCovered(cart)) return
    await followOrder({ paid: cartObj })
    const { orderId, totalAmt: total, totalQty: qty } = order
    const orderDetails = { orderId, total, qty, orderItemDetails: items }
    return NavigationService.navigate(Screens.WebViewScreen, { title: TITLE, url, onRefreshCart, orderDetails })
  }
  const hasSlots = isOn(order.slotsAvailable) && state.orderType !== ORDER_TYPES.DINEIN
  const request: PaymentRequest = {
    title: TITLE,
    url,
    cartObj,
    lastPaymentMethod: cart.paysWithLastMethod ? state.lastPaymentMethod : null,
    totalAmount: order.totalAmt,
    deliveryAddress: formatDeliveryAddress(order),
    slot: hasSlots ? slotText(order, state.orderType, deliveryTimeText(order, outlet)) : null,
    orderType: state.orderType,
    promo: order.code,
    items,
    onRefreshCart,
    checkOrder: () => checkOrder(cart, state),
  }
  NavigationService.navigate(Screens.PaymentGatewayScreen, request)
}
