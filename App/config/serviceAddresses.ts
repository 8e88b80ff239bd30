import { BusinessData } from './brand'
import { buildSetting } from './buildSettings'

const api = buildSetting('API_URL') ?? ''
/** A base that the build leaves out lies on the host of the platform's API. */
const base = (name: string, path: string) => buildSetting(name) ?? api + path

export const Config = {
  API_URL: api,
  STATIC_FEED_API_URL: base('STATIC_FEED_API_URL', 'feed/'),
  STATIC_HOME_FEED_API_URL: base('STATIC_HOME_FEED_API_URL', 'home_feed/'),
  BASE_IMAGE_URL: base('BASE_IMAGE_URL', 'images/vemo/'),
  LOGO_IMAGE_URL: 'logos/',
  BASE_IMAGEL: base('BASE_IMAGEL', 'uploads/logo.png'),
  BASE_PAYMENTS_URL: base('BASE_PAYMENTS_URL', 'payments/'),
  BASE_SOCKET_URL: base('BASE_SOCKET_URL', ''),
  STATIC_IMG_URL: base('STATIC_IMG_URL', `uploads/${BusinessData.PARENT_ID}/`),
  PLIMSEY_IMAGES_URL: base('PLIMSEY_IMAGES_URL', 'uploads/articles/'),
  PLIMSEY_MERCHANT_IMAGES_URL: base('PLIMSEY_MERCHANT_IMAGES_URL', 'assets/images/merchant_images/'),
  PLIMSEY_USER_IMAGES_URL: base('PLIMSEY_USER_IMAGES_URL', 'uploads/profile/'),
  PLIMSEY_AUTHOR_IMG: base('PLIMSEY_AUTHOR_IMG', 'uploads/profile/thumb_223x144_'),
  BASE_DEEP_LINK: base('BASE_DEEP_LINK', '').replace(/\/$/, ''),
  BASE_DEEP_LINK_WWW: base('BASE_DEEP_LINK_WWW', '').replace(/\/$/, ''),
  BASE_DINEIN_DEEP_LINK_URL: base('BASE_DINEIN_DEEP_LINK_URL', '').replace(/\/$/, ''),
  BASE_CRM_URL: base('BASE_CRM_URL', 'crm_api/'),
} as const

export const PUSH_REPORT_URL = base('PUSH_REPORT_URL', '')

export const Payment = {
  PAYMENT_SUCCESS_URL: base('PAYMENT_SUCCESS_URL', 'pay/success'),
  PAYMENT_SUCCESS_URL2: base('PAYMENT_SUCCESS_URL2', 'pay/success'),
  PAYMENT_FAILURE_URL: base('PAYMENT_FAILURE_URL', 'pay/response'),
} as const

export const REFUND_TRACK_URL = `${Config.BASE_DEEP_LINK}/refund-policy`
export const PRIVACY_POLICY_URL = `${Config.BASE_DEEP_LINK}/privacy-policy`
export const TNC_URL = `${Config.BASE_DEEP_LINK}/terms-and-conditions`
export const SHIPPING_POLICY_URL = `${Config.BASE_DEEP_LINK}/shipping-policy`

export const SENTRY_DSN_KEY = buildSetting('SENTRY_DSN_KEY') ?? ''
