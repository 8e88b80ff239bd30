import {
  logAggregatedEvent,
  logEvent,
  logFacebookEvent,
  logFacebookPurchase,
  setAnalyticsUser,
  setAnalyticsUserDetails,
} from '../../platform/analytics'
import type { EventValues } from '../../platform/analytics.types'
import { isTrackingAllowed } from '../../platform/trackingPermission'
import type { Loose } from '../../records/readers'
import * as names from './analyticsConstants'
import {
  checkoutStarted,
  checkoutStep,
  type CommerceEvent,
  CURRENCY,
  itemAdded,
  itemViewed,
  orderPaid,
  paymentMethodChosen,
} from './analyticsRecords'

/** Events are sent in the background, and a lost one is no error. */
const reportToFirebase = (name: string, values?: EventValues) => void logEvent(name, values).catch(() => {})

function reportCommerce(firebaseName: string, facebookName: string, event: CommerceEvent) {
  reportToFirebase(firebaseName, event.firebase)
  logFacebookEvent(facebookName, event.facebook, event.value)
  logAggregatedEvent(facebookName, event.value, CURRENCY, event.facebook)
}

function reportSignIn(name: string) {
  reportToFirebase(name)
  logFacebookEvent(name)
  logAggregatedEvent(name, 0, CURRENCY, {})
}

/** Facebook may know who the customer is only if tracking is allowed. */
export async function fbSetUserIdEvent(userId: Loose = '') {
  if (!names.FB_EVENTS_ENABLED) return
  const canIdentify = (await isTrackingAllowed()) && userId != null
  setAnalyticsUser(canIdentify ? String(userId) : null)
}

export async function fbSetUserDataEvent(phone = '', email = '', firstName = '', lastName = '') {
  if (!names.FB_EVENTS_ENABLED) return
  const isAllowed = await isTrackingAllowed()
  setAnalyticsUserDetails(
    isAllowed ? { phone, email, firstName, lastName } : { phone: '', email: '', firstName: '', lastName: '' },
  )
}

export const fbSendOtpEvent = () => reportSignIn(names.SEND_OTP_EVENT)
export const fbLoginSuccessEvent = () => reportSignIn(names.LOGIN_SUCCESS_EVENT)
export const fbTruecallerSuccessEvent = () => reportSignIn(names.TRUECALLER_SUCCESS_EVENT)
export const fbTruecallerFailureEvent = () => reportSignIn(names.TRUECALLER_FAILURE_EVENT)

export function fbSearchEvent(searchString = '') {
  if (!names.FB_EVENTS_ENABLED) return
  reportToFirebase(names.SEARCH_EVENT, { searchString })
  logFacebookEvent(names.SEARCH_EVENT, { searchString })
  logAggregatedEvent(names.SEARCH_EVENT, 0, CURRENCY, { searchString })
}

/** Parameters: item name, item id, price, outlet id, locality, city */
export function fbContentViewdEvent(...viewed: Parameters<typeof itemViewed>) {
  const event = itemViewed(...viewed)
  if (!names.FB_EVENTS_ENABLED || !event) return
  console.debug('fbContentViewdEvent:: ', event.firebase)
  reportCommerce(names.CONTENT_VIEWED_EVENT, names.FB_CONTENT_VIEWED_EVENT, event)
}

/** Parameters: item name, item id, unit price, quantity, outlet id, locality, city */
export function fbAddToCartEvent(...added: Parameters<typeof itemAdded>) {
  const event = itemAdded(...added)
  if (!names.FB_EVENTS_ENABLED || !event) return
  console.debug('fbAddToCartEvent:: ', event.firebase)
  console.debug('fbAddToCartEvent fbPrams:: ', event.facebook)
  reportCommerce(names.ADD_TO_CART_EVENT, names.FB_ADD_TO_CART_EVENT, event)
}

/** Parameters: order id, promo code, total, outlet id, locality, city, cart lines */
export function fbInitiateCheckoutEvent(...checkout: Parameters<typeof checkoutStarted>) {
  if (!names.FB_EVENTS_ENABLED) return
  reportCommerce(names.INITIATE_CHECKOUT_EVENT, names.FB_INITIATE_CHECKOUT_EVENT, checkoutStarted(...checkout))
}

/** Parameters: order id, promo code, total, payment method, outlet id, locality, city */
export function fbPaymentMethodEvent(...chosen: Parameters<typeof paymentMethodChosen>) {
  if (!names.FB_EVENTS_ENABLED) return
  reportCommerce(names.PAYMENT_METHOD_EVENT, names.PAYMENT_METHOD_EVENT, paymentMethodChosen(...chosen))
}

/** Parameters: order id, promo code, total, payment method, payment category, outlet id, locality, city, cart lines */
export function fbPurchasedEvent(...paid: Parameters<typeof orderPaid>) {
  if (!names.FB_EVENTS_ENABLED) return
  const { value, firebase, facebook } = orderPaid(...paid)
  console.debug('fbPurchasedEvent:: ', firebase)
  reportToFirebase(names.PURCHASE_EVENT, firebase)
  logAggregatedEvent(names.FB_PURCHASE_EVENT, value, CURRENCY, facebook)
  logFacebookPurchase(value, CURRENCY, facebook)
}

type CheckoutStep = Parameters<typeof checkoutStep>

/** Parameters: order id, promo code, total, cart lines. The three functions below have the same ones. */
export function fbAddShippingInfoEvent(...step: CheckoutStep) {
  if (!names.FB_EVENTS_ENABLED) return
  const event = checkoutStep(...step)
  console.debug('fbAddShippingInfoEvent:: ', event.firebase)
  console.debug('fbAddShippingInfoEvent fbPrams:: ', event.facebook)
  reportCommerce(names.ADD_SHIPPING_INFO_EVENT, names.ADD_SHIPPING_INFO_EVENT, event)
}

export function fbAddSlotInfoEvent(...step: CheckoutStep) {
  if (!names.FB_EVENTS_ENABLED) return
  reportCommerce(names.ADD_SLOT_INFO_EVENT, names.ADD_SLOT_INFO_EVENT, checkoutStep(...step))
}

export function fbAddPaymentInfoEvent(...step: CheckoutStep) {
  if (!names.FB_EVENTS_ENABLED) return
  const event = checkoutStep(...step)
  console.debug('fbAddPaymentInfoEvent:: ', event.firebase)
  reportCommerce(names.ADD_PAYMENT_INFO_EVENT, names.FB_ADD_PAYMENT_INFO_EVENT, event)
}

export function fbPaymentFailedEvent(...step: CheckoutStep) {
  if (!names.FB_EVENTS_ENABLED) return
  const event = checkoutStep(...step)
  console.debug('fbPaymentFailedEvent:: ', event.firebase)
  reportCommerce(names.PAYMENT_FAILED_EVENT, names.PAYMENT_FAILED_EVENT, event)
}
