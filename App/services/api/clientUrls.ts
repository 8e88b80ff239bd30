/*
 * Builds the URLs of the platform's `client/` endpoints as plain strings; no request is sent from
 * here. Every builder hands its path and query to `client`, which adds the server's address and
 * lets `buildApiUrl` cut missing values off the end. The query keeps the order written here, and
 * that order decides which missing values disappear and which go out as the text "undefined".
 * `omitEmpty` drops an optional value wherever it stands. No value is encoded on the way, so
 * callers must do that for free text.
 */
import { BusinessData } from '../../config/brand'
import { Config } from '../../config/serviceUrls'
import type { Loose } from '../../records/readers'
import { buildApiUrl, omitEmpty } from './cleanApiUrl'

/**
 * Read once when the module loads: a later change of the id in `BusinessData` wouldn't reach these
 * URLs.
 */
const { PARENT_ID } = BusinessData
/**
 * Spread into a query at the place where the key is to stand. Some endpoints expect the same id as
 * `businessId` or `parentId`; their builders write `PARENT_ID` out under that name.
 */
const brand = { parentBusinessId: PARENT_ID }
/**
 * `path` takes no leading slash, as one already stands before it. `putInOrder` recognises some
 * answers by a piece of their URL, such as "/client/getProfile", so whoever renames a path here
 * must change `listsOfAnswer` in step.
 */
const client = (path: string, query?: Record<string, Loose>) => buildApiUrl(Config.API_URL, `client/${path}`, query)

// Sign-in and account

export const LOGIN_API = (mobile: Loose, parentId: Loose) => client(`login_v2/${mobile}/${parentId}`)
/**
 * A missing `otp` isn't cut while `parentId` follows it: the path then holds the text "undefined"
 * in its place.
 */
export const GET_VALIDATE_OTP_API = (mobile: Loose, otp: Loose, parentId: Loose) =>
  client(`validateMobileByOTP/${mobile}/${otp}/${parentId}`)
/**
 * The URL carries no data. `ask` makes the request a POST as soon as it is given a body.
 */
export const VERIFY_WHATSAPP_LOGIN_API = () => client('verifyWabaLogin')
/** Name and e-mail are sent in the form. */
export const GET_UPDATE_PROFILE_API = (
  _name: Loose,
  _email: Loose,
  contactMappingId: Loose,
  token: Loose,
  contactId: Loose,
  referralCode?: Loose,
) =>
  client('updateProfile', { token, contactId, businessId: PARENT_ID, contactMappingId, ...omitEmpty({ referralCode }) })
/**
 * `businessId` is the brand's id here, not that of an outlet. A `token` that is undefined is cut
 * off the end, but null would be sent as "token=null".
 */
export const GET_PROFILE_API = (contactId: Loose, contactMappingId: Loose, token: Loose) =>
  client('getProfile', { businessId: PARENT_ID, contactId, contactMappingId, token })
/** `os` is "A" on Android and "I" on iPhones. */
export const RAISE_DELETE_ACCOUNT_REQUEST_API = (contactMappingId: Loose, os: 'A' | 'I') =>
  client('deleteAccountRequest', { contactMappingId, ...brand, os })
export const CONFIRM_DELETE_ACCOUNT_OTP_API = (contactMappingId: Loose, otp: Loose) =>
  client('confirmDeleteAccountOTP', { contactMappingId, ...brand, otp })

// Outlets and location

export const GET_ALL_STORES_API = (parentId: Loose, mobile: Loose) => client(`getAllStores/${parentId}`, { mobile })
/** Finds at most 30 outlets, near a position or in the city or locality of `searchValue`. */
export const GET_NEAREST_STORE_API = (
  latitude: Loose = '0',
  longitude: Loose = '0',
  mobile: Loose = '',
  searchKind: Loose = '',
  searchValue: Loose = '',
) =>
  client(`getNearestStore/${PARENT_ID}/${latitude}/${longitude}/3/1/30/${mobile || '0'}/${searchValue || searchKind}`)
/**
 * `multiple` is sent only when it is truthy. With the brand id 5, the position 12.9, 77.6 alone
 * gives "?parentBusinessId=5&latitude=12.9&longitude=77.6".
 */
export const FETCH_NEAREST_OUTLET_API = (latitude: Loose, longitude: Loose, multiple?: Loose) =>
  client('fetchNearestOutlet', { ...brand, latitude, longitude, ...omitEmpty({ multiple }) })
export const GET_NEAREST_OPEN_OUTLET_API = () => client('getNearestOpenOutlet')
/**
 * Without a contact the whole query disappears, "?" included, and the path ends with the brand's
 * id.
 */
export const GET_STORE_SELECTION_API = (contactMappingId: Loose) =>
  client(`storeSelectionAPI/${PARENT_ID}`, { contactMappingId })
/** `offset` is the page number, counted from 0. */
export const GET_OUTLET_REVIEW = (businessId: Loose, offset: Loose) =>
  client('outletReviews', { businessId, offset, ...brand })
/**
 * Both coordinates are needed: a missing longitude is cut off the end, but a missing latitude
 * before a known longitude goes out as "latitude=undefined".
 */
export const GET_CUSTOMER_LOCATION_CHECK_API = (businessId: Loose, latitude: Loose, longitude: Loose) =>
  client('getCustomerLocationCheck', { ...brand, businessId, latitude, longitude })
export const GET_CHECK_DELIVERY_API = (
  businessId: Loose,
  contactMappingId: Loose,
  token: Loose,
  latitude: Loose,
  longitude: Loose,
) => client('checkDelivery', { businessId, contactMappingId, token, latitude, longitude })
/**
 * `locality` is typed text and must arrive encoded: an "&" in it would start a new parameter and a
 * "#" would cut off the rest.
 */
export const GET_SEARCH_LOCALITY_API = (locality: Loose) => client('searchLocality', { ...brand, locality })
/**
 * The parameters and the query have different orders. As all parameters share the type `Loose`,
 * the compiler doesn't notice swapped arguments; `parentBusinessId` is passed second but sent
 * last.
 */
export const GET_GEOCODE_ADDRESS_API = (
  businessId: Loose,
  parentBusinessId: Loose,
  contactMappingId: Loose,
  mobileNo: Loose,
  source: Loose,
  lat: Loose,
  lng: Loose,
) => client('getGeocodeAddress', { contactMappingId, mobileNo, businessId, source, lat, lng, parentBusinessId })

// Delivery addresses

export const GET_ADD_ADDRESS_API = (businessId: Loose, contactMappingId: Loose) =>
  client(`addDeliveryAddress/${businessId}/${contactMappingId}`)
/** While no outlet is chosen, `businessId` is the brand's own id. */
export const GET_DELIVERY_ADDRESS_API = (businessId: Loose, contactMappingId: Loose, token: Loose) =>
  client(`getDeliveryAddress/${businessId}/${contactMappingId}/${token}`)
/**
 * The brand's id comes from the caller here and stands between the two other ids in the argument
 * list.
 */
export const DELETE_DELIVERY_ADDRESS_API = (
  contactMappingId: Loose,
  parentBusinessId: Loose,
  deliveryAddressId: Loose,
) => client('deleteDeliveryAddress', { contactMappingId, parentBusinessId, deliveryAddressId })

// Menu

export const GET_ALL_MENU_SECTIONS_API = (businessId: Loose) => client('getAllMenuSections', { businessId })
/** Takes the section's id or its slug. */
export const GET_SECTION_VARIANTS_FEED = (businessId: Loose, sectionId: Loose) =>
  client('getSectionVariantsFeed', { businessId, sectionId, app_version: '2.0' })
/**
 * `searchString` must arrive encoded, like every free text in these queries.
 */
export const GET_SEARCH_ITEM_VIA_STRING = (businessId: Loose, searchString: Loose) =>
  client('searchItemViaString', { businessId, searchString })
export const CHECK_ITEM_STATUS_API = (itemId: Loose) => client('checkItemStatus', { itemId })
/**
 * This endpoint takes the brand's id as `parentId`, so `brand` can't be spread in. `timestamp`
 * comes from the caller and is dropped when it is undefined.
 */
export const GET_ITEMS_SUGGESTIONS_API = (businessId: Loose, itemId: Loose, timestamp: Loose) =>
  client('getMenuUpsellingItems', { businessId, parentId: PARENT_ID, itemId, timestamp })
export const GET_FILTER_LIST_API = (businessId: Loose, timestamp: Loose) =>
  client('getFilterList', { businessId, parentId: PARENT_ID, timestamp })
export const GET_MENU_COLLECTIONS_ITEMS_API = () => client('getMenuCollectionItems')

// Cart and checkout

export const GET_CART_API = () => client('cart')
/**
 * The slot stands at the end, so leaving out both date and time gives a URL without any slot. A
 * time without a date would send "slotDate=undefined".
 */
export const GET_CART_SLOT_API = (
  contactId: Loose,
  contactMappingId: Loose,
  businessId: Loose,
  token: Loose,
  orderId: Loose,
  slotDate: Loose,
  slotTime: Loose,
) => client('setSlot', { contactId, contactMappingId, businessId, token, orderId, slotDate, slotTime })
/** `action` is "1" to apply the code and "0" to remove it. */
export const GET_APPLY_PROMO_API = (
  action: Loose,
  contactId: Loose,
  contactMappingId: Loose,
  businessId: Loose,
  token: Loose,
  orderId: Loose,
  promoCode: Loose,
) => client('applyPromo', { action, contactId, contactMappingId, businessId, token, orderId, promoCode })
export const PROMO_LIST_API_V2 = () => client('getPromoList')
/**
 * Takes the same arguments in the same order as `GET_REMOVE_WALLET_API`; change the two together.
 * `brand` at the end keeps a missing `mobileNo` from being cut, so it would be sent as
 * "undefined".
 */
export const GET_APPLY_WALLET_API = (
  businessId: Loose,
  contactMappingId: Loose,
  token: Loose,
  orderId: Loose,
  userId: Loose,
  mobileNo: Loose,
) => client('applyWallet', { businessId, contactMappingId, token, orderId, userId, mobileNo, ...brand })
export const GET_REMOVE_WALLET_API = (
  businessId: Loose,
  contactMappingId: Loose,
  token: Loose,
  orderId: Loose,
  userId: Loose,
  mobileNo: Loose,
) => client('removeWallet', { businessId, contactMappingId, token, orderId, userId, mobileNo, ...brand })
/**
 * `contactId` is the second argument but the fourth value in the query. `carNumber` needs encoding
 * if it can hold anything but letters and digits.
 */
export const GET_SET_CAR_NUMBER_API = (
  businessId: Loose,
  contactId: Loose,
  contactMappingId: Loose,
  token: Loose,
  carNumber: Loose,
  orderId: Loose,
) => client('setCarNumberDelivery', { businessId, contactMappingId, token, contactId, carNumber, orderId })
export const GET_USED_CAR_NUMBER_API = (businessId: Loose, contactId: Loose, contactMappingId: Loose, token: Loose) =>
  client('getUserCarNo', { businessId, contactMappingId, token, contactId, ...brand })
export const GET_UPDATE_GIFT_DETAILS_API = () => client('updateGiftDetails')
export const CHECK_INVENTORY_API = (contactMappingId: Loose, orderId: Loose) =>
  client('checkInventory', { contactMappingId, ...brand, orderId })
/**
 * Two positions of the same type follow each other, each with the latitude first; swapped values
 * would compile and give a valid-looking URL.
 */
export const GET_DISTANCE_DETAILS_API = (
  contactMappingId: Loose,
  businessId: Loose,
  lat: Loose,
  lng: Loose,
  delLat: Loose,
  delLng: Loose,
) => client('getDistanceDetails', { contactMappingId, businessId, lat, lng, delLat, delLng })
/**
 * Without a contact the last segment is cut, and the path ends with the brand's id.
 */
export const GET_LAST_PAYMENT_METHOD_API = (contactMappingId: Loose) =>
  client(`getLastPaymentMethod/${PARENT_ID}/${contactMappingId}`)

// Orders

export const GET_ORDER_STATUS_API = (
  mobileNo: Loose,
  businessId: Loose,
  contactMappingId: Loose,
  token: Loose,
  orderId: Loose,
) => client('getOrderStatus', { mobileNo, businessId, contactMappingId, token, orderId })
/**
 * The contact comes before the outlet here, unlike in `GET_ORDER_STATUS_API`. The fixed `version`
 * stands last, so a missing `orderId` isn't cut but sent as the text "undefined".
 */
export const GET_RIDER_TRACKING_API = (contactMappingId: Loose, businessId: Loose, token: Loose, orderId: Loose) =>
  client('getOrderRiderTracking', { contactMappingId, businessId, token, orderId, version: '2.0' })
/**
 * The arguments have the order of `GET_RIDER_TRACKING_API`, although the query starts with
 * `businessId`.
 */
export const GET_DELIVERY_OTP = (contactMappingId: Loose, businessId: Loose, token: Loose, orderId: Loose) =>
  client('getDeliveryOTP', { businessId, contactMappingId, token, orderId })
export const GET_VIEW_RATING_API = (contactMappingId: Loose, businessId: Loose, orderId: Loose) =>
  client('viewRating', { contactMappingId, businessId, orderId })
export const GET_SUBMIT_RATING_API = () => client('submitRating')
export const GET_ORDER_REWARD_API = () => client('getOrderReward')

// Wallet and rewards

export const GET_WALLET_DETAILS_API = (businessId: Loose, contactMappingId: Loose, token: Loose, mobileNo: Loose) =>
  client('getWalletDetails', { businessId, contactMappingId, token, mobileNo, ...brand })
/** Pages are counted from 0. */
export const GET_WALLET_TXN_DETAILS_API = (contactMappingId: Loose, mobileNo: Loose, page: Loose) =>
  client('getWalletTxnDetails', { contactMappingId, mobileNo, ...brand, page })
export const PURCHASE_REWARDS_API = () => client('purchase_rewards')
export const GET_EXPIRED_REDEEMED_REWARDS_API = () => client('get_expired_redeemed_rewards')

// Home feed

/** Takes the outlet's id, or its slug for a shared link. */
export const GET_FEED_PERSONAL_DATA_API = (contactMappingId: Loose, phone: Loose, businessId: Loose) =>
  client(`getFeedPersonalData/${PARENT_ID}/${businessId}/${contactMappingId}/${phone}`, { version_code: '2' })
/**
 * For a guest both optional values are left out, even when only the first is missing. `omitEmpty`
 * goes by truthiness, so a contact id of 0 or "" counts as missing too.
 */
export const GET_STORIES_API = (businessId: Loose, contactMappingId?: Loose, token?: Loose) =>
  client('getStories', { ...brand, businessId, ...omitEmpty({ contactMappingId, token }) })
/**
 * `story_id` stands first and is never cut: without it the URL would ask for the story
 * "undefined".
 */
export const GET_STORIES_PAGES_API = (story_id: Loose, businessId: Loose, contactMappingId?: Loose, token?: Loose) =>
  client('getStoriesPages', { story_id, ...brand, businessId, ...omitEmpty({ contactMappingId, token }) })
/**
 * The token stands first, where `cleanApiUrl` wouldn't remove it, hence its own `omitEmpty`. For a
 * guest at outlet 4 with the brand id 5 the query is "?businessId=4&parentBusinessId=5".
 */
export const GET_ICONS_API = (token: Loose, businessId: Loose, contactMappingId: Loose) =>
  client('getApplicationIcons', { ...omitEmpty({ token }), businessId, ...brand, ...omitEmpty({ contactMappingId }) })

// Dine-in, reservations and paying at the outlet

/** A scanned table is sent by its id, a typed one by its name. */
export const GET_VERIFY_TABLE_API = (businessId: Loose, tableId: Loose, lat: Loose, long: Loose, tableName?: Loose) =>
  client('verifyTableList', { ...brand, businessId, ...omitEmpty({ tableId }), lat, long, ...omitEmpty({ tableName }) })
/**
 * `contactName` is free text in the middle of the query: unencoded, an "&" in it would end the
 * name early and add a stray parameter.
 */
export const ADD_RESERVATION_API = (
  contactMappingId: Loose,
  businessId: Loose,
  mobileNo: Loose,
  contactName: Loose,
  scheduledAt: Loose,
  pax: Loose,
) => client('addReservation', { ...brand, contactMappingId, businessId, mobileNo, contactName, scheduledAt, pax })
/**
 * Upcoming and past reservations differ only in the last segment of the path; the query is the
 * same.
 */
export const GET_UPCOMING_RESERVATION_LIST = (contactMappingId: Loose, businessId: Loose) =>
  client('getReservationList/upcoming', { ...brand, contactMappingId, businessId })
export const GET_PAST_RESERVATION_LIST = (contactMappingId: Loose, businessId: Loose) =>
  client('getReservationList/past', { ...brand, contactMappingId, businessId })
export const TESSARA_PAY_META_DATA_API = () => client('getTessaraPayMetadata')
export const CREATE_TESSARA_PAY_CART = () => client('createTessaraPayCart')

// Ordering by a photo of a list, and the blog

export const UPLOAD = (businessId: Loose) => client(`uploadImage/${businessId}`)
/**
 * Optional values stand last. Without address, date and time the URL ends with `orderType`; with a
 * slot but no address it contains "deliveryAddressId=undefined".
 */
export const UPLOAD_LIST_ORDER = (
  contactId: Loose,
  contactMappingId: Loose,
  businessId: Loose,
  token: Loose,
  image: Loose,
  orderType: Loose,
  deliveryAddressId: Loose,
  slotDate: Loose,
  slotTime: Loose,
) =>
  client('createUploadedListOrder', {
    contactId,
    contactMappingId,
    businessId,
    token,
    image,
    orderType,
    deliveryAddressId,
    slotDate,
    slotTime,
  })
/** Without `blogId` the server returns the brand's own story. */
export const GET_BLOG_DETAILS_API = (blogId?: Loose) => client('getBlogDetails', { ...brand, blogId: blogId || 56 })

// No screen uses these.

export const GET_ALL_STORES_Loc_API = (lat: Loose, lng: Loose) =>
  client(`getAllStoreViaLatLong/${PARENT_ID}/${lat}/${lng}`)
export const GET_LOCALITIES_API = () => client(`getLocalities/${PARENT_ID}`)
/**
 * The endpoint of `GET_ADD_ADDRESS_API` with the token as a further segment. When the token is
 * undefined, both builders return the same URL.
 */
export const GET_ADD = (businessId: Loose, contactMappingId: Loose, token: Loose) =>
  client(`addDeliveryAddress/${businessId}/${contactMappingId}/${token}`)
export const GET_NEAREST_SAVED_ADDRESS_API = () => client('getNearestSaveAddress')
export const GET_ITEM_LIST_V2 = (sectionId: Loose, businessId: Loose) =>
  client('getItemList_v2', { sectionId, businessId })
export const GET_PROMO_API = (contactId: Loose, contactMappingId: Loose, businessId: Loose, token: Loose) =>
  client('getPromoCodes', { contactId, contactMappingId, businessId, ...brand, token })
/**
 * `comment` is sent as `rating_comment` and must arrive encoded. It stands last, so a rating
 * without a comment simply ends with the order's id.
 */
export const GET_SUBMIT_ORDER_RATING_API = (
  businessId: Loose,
  contactMappingId: Loose,
  token: Loose,
  action: Loose,
  rating: Loose,
  comment: Loose,
  orderId: Loose,
) => client('orderRating', { action, businessId, contactMappingId, token, rating, orderId, rating_comment: comment })
export const SCRATCH_REWARD_API = () => client('scratchReward')
