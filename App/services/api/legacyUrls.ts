/*
 * Builds the addresses of the older pages on `Config.API_URL`, and sends nothing itself. Most
 * functions hand a path and an optional query to `api`, which reads the server's address at each
 * call and not when the module loads. Values inside a path are put in by plain templates, so their
 * order is part of the address.
 */
import { Config } from '../../config/serviceUrls'
import type { Loose } from '../../records/readers'
import { buildApiUrl } from './cleanApiUrl'

// The older pages: areas with their deals, articles and events, the shop, and sign-up by e-mail

const api = (path: string, query?: Record<string, Loose>) => buildApiUrl(Config.API_URL, path, query)

export const SIGNUP_API = () => api('api/register')
export const VALIDATE_OTP_API = () => api('Auth/otpValidate', { json: 1 })
export const POST_FORGOT_PASSWORD_API = () => api('forgotPassword/request')

export const CART_API = () => api('buy/cart_api/app')
/**
 * The user and the token are parts of the path here, whereas `MY_ORDER_DETAIL_API` puts them into
 * the query.
 */
export const GET_REMOVE_PROMO_API = (promoCode: Loose, userId: Loose, api_token: Loose) =>
  api(`buy/apply_promo/remove/${promoCode}/app/${userId}/${api_token}`)
export const MY_ORDERS_API = () => api('my/orders/app')
export const MY_ORDER_DETAIL_API = (orderId: Loose, userId: Loose, token: Loose) =>
  api(`order/view/${orderId}/embed/app`, { userId, token, json: 1 })

export const AREA_API = () => api('api/areas')
export const GET_EXPLORE_API = (areaId: Loose) => api(`feed/explore/${areaId}`)
export const GET_FEED_DEALS_API = (areaId: Loose) => api(`feed/deals/${areaId}`)
export const GET_FEED_SPOTLIGHT_API = (areaId: Loose) => api(`feed/spotlight/${areaId}`)
export const GET_SUGGESTIVE_SEARCH_API = (area: Loose, areaId: Loose) =>
  api('Main/getSuggestiveSearch', { area, areaId })
export const GET_SEARCH_API = (keyword: Loose) => api('search', { keyword, json: 1 })

export const GET_ARTICLE_DETAIL_API = (slug: Loose, area_url: Loose, area_id: Loose) =>
  api(`post/articles/${slug}/json`, { area_url, area_id })
/**
 * Without a category the path handed to `api` ends in the word `undefined`, as in
 * `post/deals/pune/undefined`.
 */
export const GET_DEALS_LIST_API = (area_url: Loose, category?: Loose) =>
  api(`post/deals/${area_url}/${category}`, { json: 1 })
export const GET_EVENTS_API = (area_url: Loose) => api(`post/parties_list/events/${area_url}`, { json: 1 })
export const GET_EVENTS_DETAIL_API = (slug: Loose) => api(`post/events/${slug}/json`)
/**
 * This address bypasses `buildApiUrl`, so the slug stays exactly as the caller passes it.
 */
export const GET_UPDATE_SHARE_COUNT_API = (slug: Loose) => `${Config.API_URL}post/updateWpCount/${slug}`
export const GET_MERCHANT_DETAIL_API = (categoryUrl: Loose, slug: Loose) =>
  api(`merchants/fetch/${categoryUrl}/${slug}/json`)

// No screen uses these.

export const LOGIN_NORMAL_API = () => api('login-check/app')
/**
 * The code is joined on as it is, without `buildApiUrl`: a `&` or `#` in it would end the
 * parameter early.
 */
export const LOGIN_SOCIAL_API = (code: Loose) => `${Config.API_URL}api/fb?code=${code}`
export const GET_PROMO_LIST_API = (userId: Loose, token: Loose) => api('Buy/getPromos', { userId, token })
