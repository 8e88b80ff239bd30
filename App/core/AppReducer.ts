import * as types from './AppActionTypes'
import type { AppState } from './appState'

/** The field that each action sets. The action has the new value under the same name. */
const fieldOf = {
  [types.UPDATE_CURRENT_STORE]: 'currentStoreData',
  [types.UPDATE_REFRESH_CART]: 'refreshCart',
  [types.UPDATE_TOPPING_LIST]: 'toppingList',
  [types.UPDATE_MENU_SECTION_LIST]: 'menuSectionList',
  [types.UPDATE_BOTTOM_NAV]: 'hideBottomNav',
  [types.UPDATE_CART_ITEM]: 'cartItem',
  [types.UPDATE_ADDED_MENU_ITEMS]: 'addedMenuItems',
  [types.UPDATE_MENU_FEED_RESPONSE]: 'menuFeedResponse',
  [types.UPDATE_IS_LOGGED_IN]: 'isLoggedIn',
  [types.UPDATE_IS_ORDER_SUCCESS]: 'isOrderSuccess',
  [types.UPDATE_SCROLL_SECTION_ID]: 'scrollSectionId',
  [types.UPDATE_GO_TO_EXPLORE]: 'goToExplore',
  [types.UPDATE_GO_TO_ORDER]: 'goToOrder',
  [types.UPDATE_POPULAR_ITEMS]: 'popularItems',
  [types.UPDATE_MENU_FEED_RESPONSE_FULL]: 'menuFeedResponseFull',
  [types.UPDATE_MENU_SECTION_ROW_ELEMENTS]: 'menuSectionRowElements',
  [types.UPDATE_SHOW_LOADER]: 'showLoader',
  [types.UPDATE_DELIVERY_TIMER]: 'deliveryTimer',
  [types.UPDATE_ORDER_TYPE]: 'orderType',
  [types.UPDATE_ORDER_TYPE_LIST]: 'orderTypeList',
  [types.UPDATE_CURRENT_PAYMENT_DATA]: 'currentPaymentData',
  [types.UPDATE_GO_TO_WALLET]: 'goToWallet',
  [types.UPDATE_DEEP_LINK_URL]: 'deepLinkUrl',
  [types.UPDATE_DEEP_LINK_BUSINESS_URI]: 'deepLinkBusinessUri',
  [types.UPDATE_REFRESH_HOME]: 'refreshHome',
  [types.UPDATE_BV_COINS_VALUE]: 'bvCoinsValue',
  [types.UPDATE_ACCOUNT_DELETE_OTP]: 'accountDeleteOtp',
  [types.UPDATE_SHOW_LOC_TOOLTIP]: 'showLocTooltip',
  [types.UPDATE_DISABLE_LOCATION_MODAL]: 'disableLocationModal',
  [types.UPDATE_SWITCH_TAB_HOME]: 'switchTabHome',
  [types.UPDATE_NEW_USER_PROMO]: 'new_user_promo',
  [types.UPDATE_SELECTED_STORE_ADDRESS]: 'selectedStoreAddress',
  [types.UPDATE_ENABLE_ORDER_TYPES]: 'enableOrderTypes',
  [types.UPDATE_TABLE_NO]: 'updateTableNo',
  [types.UPDATE_DEEP_LINK_TABLE_ID]: 'deepLinkTableId',
  [types.UPDATE_WALLET_DATA]: 'walletData',
  [types.UPDATE_SHOW_CLOSED_MODAL]: 'showClosedModal',
  [types.UPDATE_REFRESH_PAST_ORDERS]: 'refreshPastOrders',
  [types.UPDATE_HEADER_RESPONSE]: 'headerResponse',
  [types.UPDATE_PROMOS_LIST]: 'promosList',
  [types.UPDATE_FORCE_LOGOUT]: 'forceLogout',
  [types.UPDATE_WALLET_FEED]: 'refreshWalletFeed',
  [types.UPDATE_ADDRESSES_LIST_RESPONSE]: 'addressesListResponse',
  [types.UPDATE_ADDED_PACKS]: 'addedPacks',
  [types.UPDATE_GO_TO_LOCKER]: 'goToLocker',
  [types.UPDATE_SHOW_PROMOS_NUDGE]: 'showPromosNudge',
  [types.UPDATE_SHOW_LOCKER_NUDGE]: 'showLockerNudge',
  [types.UPDATE_PURCHASED_PACKS_RESPONSE]: 'purchasedPacksResponse',
  [types.UPDATE_CART_ADDED_PACKS]: 'cartAddedPacks',
  [types.UPDATE_VUZEZU_LOCKER_BANNER_RESPONSE]: 'vuzezuLockerBannerResponse',
  [types.UPDATE_HIDE_PROMOS_NUDGE]: 'hidePromosNudge',
  [types.UPDATE_OFFERS_STRIP_HEIGHT]: 'offersStripHeight',
  [types.UPDATE_CUSTOM_NUDGE_DATA]: 'customNudgeData',
  [types.UPDATE_USER_DATA]: 'userData',
  [types.UPDATE_SPECIAL_INSTRUCTIONS]: 'specialInstructions',
  [types.UPDATE_WALLET_API_DETAILS_RESPONSE]: 'walletApiDetailsResponse',
  [types.UPDATE_DISABLE_FREE_DELIVERY_MODAL]: 'disableFreeDeliveryModal',
  [types.UPDATE_FILTER_VEG]: 'filterShowOnlyVeg',
  [types.UPDATE_FILTER_NON_VEG]: 'filterShowOnlyNonVeg',
  [types.UPDATE_FILTER_EGG]: 'filterShowOnlyEgg',
  [types.UPDATE_FILTER_RATED_4_PLUS]: 'filterShowOnlyRated4Plus',
  [types.UPDATE_FILTER_SORT_OPTION]: 'filterSortOption',
  [types.UPDATE_FILTER_LIST]: 'filterList',
  [types.UPDATE_FILTER_ACTIVE_TAG_FILTERS]: 'activeDynamicTagFilters',
  [types.UPDATE_GO_TO_CART]: 'goToCart',
} as const satisfies Record<string, keyof AppState>

type FieldOf = typeof fieldOf
type FieldAction = { [Type in keyof FieldOf]: { type: Type } & Pick<AppState, FieldOf[Type]> }[keyof FieldOf]
export type AppAction = FieldAction | { type: 'BATCH_UPDATES'; payload: AppAction[] }
export type AppDispatch = (action: AppAction) => void

// A Map: a plain object would also match "constructor".
const fields = new Map<string, keyof AppState>(Object.entries(fieldOf))

export function AppReducer(state: AppState, action: AppAction): AppState {
  if (action.type === 'BATCH_UPDATES')
    return Array.isArray(action.payload) ? action.payload.reduce(AppReducer, state) : state
  const field = fields.get(action.type)
  return field ? { ...state, [field]: (action as Partial<AppState>)[field] } : state
}

export default AppReducer
