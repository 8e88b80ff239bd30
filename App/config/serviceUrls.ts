import { BusinessData } from './brand'
import { buildSetting } from './buildSettings'

const addSlash = (url: string) => url.replace(/[^/]$/, '$&/')
const apiUrl = addSlash(buildSetting('API_URL') ?? '')

/**
 * Returns the URL that the developer has set under this name. If there is none, it adds `path` to `API_URL`. If the URL
 * of a folder lacks the "/" at its end, it adds that, too.
 */
function baseUrl(name: string, path: string): string {
  const url = buildSetting(name) ?? apiUrl + path
  return path === '' || path.endsWith('/') ? addSlash(url) : url
}

export const Config = {
  API_URL: apiUrl,
  STATIC_FEED_API_URL: baseUrl('STATIC_FEED_API_URL', 'feed/'),
  STATIC_HOME_FEED_API_URL: baseUrl('STATIC_HOME_FEED_API_URL', 'home_feed/'),
  BASE_IMAGE_URL: baseUrl('BASE_IMAGE_URL', 'images/vemo/'),
  LOGO_IMAGE_URL: 'logos/',
  BASE_IMAGEL: baseUrl('BASE_IMAGEL', 'uploads/logo.png'),
  BASE_PAYMENTS_URL: baseUrl('BASE_PAYMENTS_URL', 'payments/'),
  BASE_SOCKET_URL: baseUrl('BASE_SOCKET_URL', ''),
  STATIC_IMG_URL: baseUrl('STATIC_IMG_URL', `uploads/${BusinessData.PARENT_ID}/`),
  PLIMSEY_IMAGES_URL: baseUrl('PLIMSEY_IMAGES_URL', 'uploads/articles/'),
  PLIMSEY_MERCHANT_IMAGES_URL: baseUrl('PLIMSEY_MERCHANT_IMAGES_URL', 'assets/images/merchant_images/'),
  PLIMSEY_USER_IMAGES_URL: baseUrl('PLIMSEY_USER_IMAGES_URL', 'uploads/profile/'),
  PLIMSEY_AUTHOR_IMG: baseUrl('PLIMSEY_AUTHOR_IMG', 'uploads/profile/thumb_223x144_'),
  BASE_DEEP_LINK: baseUrl('BASE_DEEP_LINK', '').replace(/\/$/, ''),
  BASE_DEEP_LINK_WWW: baseUrl('BASE_DEEP_LINK_WWW', '').replace(/\/$/, ''),
  BASE_DINEIN_DEEP_LINK_URL: baseUrl('BASE_DINEIN_DEEP_LINK_URL', '').replace(/\/$/, ''),
  BASE_CRM_URL: baseUrl('BASE_CRM_URL', 'crm_api/'),
} as const

export const PUSH_REPORT_URL = baseUrl('PUSH_REPORT_URL', '')

export const Payment = {
  PAYMENT_SUCCESS_URL: baseUrl('PAYMENT_SUCCESS_URL', 'pay/success'),
  PAYMENT_SUCCESS_URL2: baseUrl('PAYMENT_SUCCESS_URL2', 'pay/success'),
  PAYMENT_FAILURE_URL: baseUrl('PAYMENT_FAILURE_URL', 'pay/response'),
} as const

export const REFUND_TRACK_URL = `${Config.BASE_DEEP_LINK}/refund-policy`
export const PRIVACY_POLICY_URL = `${Config.BASE_DEEP_LINK}/privacy-policy`
export const TNC_URL = `${Config.BASE_DEEP_LINK}/terms-and-conditions`
export const SHIPPING_POLICY_URL = `${Config.BASE_DEEP_LINK}/shipping-policy`

export const SENTRY_DSN_KEY = buildSetting('SENTRY_DSN_KEY') ?? ''
