import { BusinessData } from '../../config/brand'
import { Config, PUSH_REPORT_URL } from '../../config/serviceUrls'
import type { Loose } from '../../records/readers'
import { buildApiUrl, omitEmpty } from './cleanApiUrl'

const { PARENT_ID } = BusinessData
const brand = { parentBusinessId: PARENT_ID }
const api = (path: string, query?: Record<string, Loose>) => buildApiUrl(Config.API_URL, path, query)

// Payment

export const GET_VERIFY_DELIVERY_ADDRESS_API = (
  orderId: Loose,
  deliveryAddressId: Loose,
  businessId: Loose,
  contactMappingId: Loose,
  token: Loose,
) => api('pay/verifyAddressBusinessDelivery', { orderId, deliveryAddressId, businessId, contactMappingId, token })
/** Pages are counted from 1. */
export const GET_PAST_ORDERS_DETAILS_API = (
  action: Loose,
  contactMappingId: Loose,
  token: Loose,
  mobile: Loose,
  businessId: Loose,
  page: Loose,
) => api('pay/getOrderInfo', { action, contactMappingId, token, mobile, ...brand, businessId, page })
/** `app` is only for wallets with an app of their own. */
export const GET_PAYMENT_PROCESS_API = (
  category: Loose,
  option: Loose,
  mobileNo: Loose,
  userId: Loose,
  businessId: Loose,
  token: Loose,
  contactMappingId: Loose,
  orderId: Loose,
  deliveryAddressId: Loose,
  orderType: Loose,
  pg: Loose = '',
  comments: Loose = '',
  app = false,
) =>
  api(app ? 'pay/process/app' : 'pay/process', {
    payment_category: category,
    payment_option: option,
    mobileNo,
    ...brand,
    userId,
    businessId,
    contactMappingId,
    token,
    orderId,
    deliveryAddressId,
    orderType,
    pg,
    comments,
  })
export const GET_CONVENIENCE_CHARGES_API = (
  mobileNo: Loose,
  businessId: Loose,
  contactMappingId: Loose,
  token: Loose,
  orderId: Loose,
  category_id: Loose,
) => api('pay/getConvenienceCharges', { mobileNo, businessId, contactMappingId, token, ...brand, orderId, category_id })
export const CHECK_VPA_API = () => api('pay/chkUpiId')
/** Encodes its values, unlike the other builders: the provider's error text can contain any character. */
export const INSERT_SDK_ERROR_API = (
  orderId: Loose,
  pg: Loose,
  error: string = '',
  account_id: Loose,
  businessId: Loose,
  mode: string = '',
) =>
  api('pay/insertSDKError', {
    orderId,
    ...brand,
    pg,
    error: encodeURIComponent(error),
    account_id,
    businessId,
    mode: encodeURIComponent(mode),
  })
export const GET_PAY_INITIATE_API = (
  userId: Loose,
  businessId: Loose,
  token: Loose,
  contactMappingId: Loose,
  orderId: Loose,
  orderType: Loose,
  mode: Loose = 'json',
) => api('pay/initiate/2.0/json', { userId, businessId, token, contactMappingId, mode, orderId, orderType })

// Packs

export const GET_EXPLORE_PACKS_API = () => api('PackageConfiguration/getConfigApplication')
export const ADD_PACKS_TO_CART_API = () => api('PackageConfiguration/packageCart')
export const VUZEZU_LOCKER_CART_API = () => api('PackageConfiguration/getCartItems')
export const GET_MY_PACKS_API = () => api('PackageConfiguration/myPacks')
export const DELETE_PACK_FROM_CART_API = () => api('PackageConfiguration/cancelPack')
export const GET_VUZEZU_LOCKER_PAYMENT_OPTIONS_API = () => api('PackageConfiguration/getPayment')
export const VUZEZU_LOCKER_PAY_PROCESS_API = () => api('PackageConfiguration/process')
export const GET_VUZEZU_LOCKER_PAYMENT_STATUS_API = () => api('PackageConfiguration/checkOrderPaymentStatus')
export const VUZEZU_LOCKER_PROCESS_CART_ORDER_API = () => api('PackageConfiguration/placeOrderWithZeroAmt')

// Support and refunds

export const GET_CONCERN_TYPE_API = (contactMappingId: Loose) =>
  api(`support/getConcernType/${PARENT_ID}/${contactMappingId}`)
export const GET_RAISE_CONCERN_API = (contactMappingId: Loose, businessId: Loose) =>
  api(`support/raiseConcern/${PARENT_ID}/${contactMappingId}/${businessId}`)
export const GET_REFUND_STATUS_API = (contactId: Loose, contactMappingId: Loose, businessId: Loose, orderId: Loose) =>
  api('razorpay/checkRefundStatusViaApp', { contactId, contactMappingId, businessId, orderId })

// Other services

/** Takes the item's id. For a shared link, takes its slug and the section "-1". */
export const GET_MENU_ITEM_DETAIL_API = (
  contactId: Loose,
  contactMappingId: Loose,
  businessId: Loose,
  token: Loose,
  sectionId: Loose,
  itemId: Loose,
) => api('petPooja/getItemDetails', { contactId, contactMappingId, businessId, token, sectionId, itemId })
export const GET_LOCALITY_LIST_API = (
  contactId: Loose,
  contactMappingId: Loose,
  businessId: Loose,
  searchText?: Loose,
  lat?: Loose,
  lng?: Loose,
) => api('maps/getLocalityList', { contactId, contactMappingId, businessId, ...omitEmpty({ searchText, lat, lng }) })
/** `os` is "A" on Android and "I" on iPhones. */
export const GET_FCM_API = (
  user_id: Loose,
  businessId: Loose,
  mobile: Loose,
  fcm_id: Loose,
  device_id: Loose,
  os: 'A' | 'I',
) => api('notification/add', { user_id, businessId, mobile, fcm_id, device_id, os })
export const GET_TRUECALLER_OAUTH_CHECK_API = () => api('truecaller/oAuthCheck')

// Campaigns, WhatsApp sign-in and place search: each has its own host.

export const ON_CAMPAIGN_CLICK_API = () => `${Config.BASE_CRM_URL}track/push/campaign/click`
export const ON_CAMPAIGN_ORDERS_PLACE_API = () => `${Config.BASE_CRM_URL}track/push/campaign/orders`
export const CHECK_WHATSAPP_LOGIN_API = () => `${Config.BASE_CRM_URL}check/whatsapp/login`
export const GET_PLACES_SUGGESTION_API = () => `${Config.BASE_SOCKET_URL}v1/getPlaces`
export const GET_PLACES_DETAIL_API = () => `${Config.BASE_SOCKET_URL}v1/getPlaceDetails`
export const NOTIFICATION_TRACKING_API = () => `${PUSH_REPORT_URL}api/track-event`

// No screen uses these.

export const GET_PAYMENT_PROCESS_VIA_WALLET_API = (
  mobileNo: Loose,
  businessId: Loose,
  token: Loose,
  contactMappingId: Loose,
  orderId: Loose,
  orderType: Loose,
  comments: Loose = '',
) =>
  api('pay/processOrderViaWallet', {
    mobileNo,
    ...brand,
    businessId,
    contactMappingId,
    token,
    orderId,
    orderType,
    comments,
  })
export const GET_VERIFY_TRUECALLER_API = () => api('truecaller/verifySDK/verify')
