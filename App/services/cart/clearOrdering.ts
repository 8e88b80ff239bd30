import {
  UPDATE_ADDED_MENU_ITEMS,
  UPDATE_ADDED_PACKS,
  UPDATE_ADDRESSES_LIST_RESPONSE,
  UPDATE_CART_ADDED_PACKS,
  UPDATE_FILTER_ACTIVE_TAG_FILTERS,
  UPDATE_FILTER_EGG,
  UPDATE_FILTER_NON_VEG,
  UPDATE_FILTER_RATED_4_PLUS,
  UPDATE_FILTER_SORT_OPTION,
  UPDATE_FILTER_VEG,
  UPDATE_ORDER_TYPE,
  UPDATE_PROMOS_LIST,
  UPDATE_SPECIAL_INSTRUCTIONS,
  UPDATE_TABLE_NO,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import {
  saveAddedPacks,
  saveCartAddedPacks,
  saveOrderType,
  saveTableData,
  setAddedMenuItems,
} from '../storage/storageHelpers'

/** How each part of an order in preparation is emptied, in the app state and on the device together. */
const clearPart = {
  lines() {
    void setAddedMenuItems([])
    dispatchAction({ type: UPDATE_ADDED_MENU_ITEMS, addedMenuItems: [] })
  },
  cartPacks() {
    void saveCartAddedPacks([])
    dispatchAction({ type: UPDATE_CART_ADDED_PACKS, cartAddedPacks: [] })
  },
  /** The packs that are about to be bought, which have a cart of their own */
  addedPacks() {
    void saveAddedPacks([])
    dispatchAction({ type: UPDATE_ADDED_PACKS, addedPacks: [] })
  },
  instructions: () => dispatchAction({ type: UPDATE_SPECIAL_INSTRUCTIONS, specialInstructions: '' }),
  promos: () => dispatchAction({ type: UPDATE_PROMOS_LIST, promosList: null }),
  table() {
    void saveTableData({})
    dispatchAction({ type: UPDATE_TABLE_NO, updateTableNo: '' })
  },
  filters: clearFilters,
  /** Whoever sees the empty type asks the device again, so the device comes first. */
  orderType: () => void saveOrderType('').then(() => dispatchAction({ type: UPDATE_ORDER_TYPE, orderType: '' })),
  addresses: () => dispatchAction({ type: UPDATE_ADDRESSES_LIST_RESPONSE, addressesListResponse: null }),
}

// The menu screens start a new search whenever a filter is sent, so only those that are set are sent back.
function clearFilters() {
  const state = getAppState()
  if (state.filterShowOnlyVeg) dispatchAction({ type: UPDATE_FILTER_VEG, filterShowOnlyVeg: false })
  if (state.filterShowOnlyNonVeg) dispatchAction({ type: UPDATE_FILTER_NON_VEG, filterShowOnlyNonVeg: false })
  if (state.filterShowOnlyEgg) dispatchAction({ type: UPDATE_FILTER_EGG, filterShowOnlyEgg: false })
  if (state.filterShowOnlyRated4Plus)
    dispatchAction({ type: UPDATE_FILTER_RATED_4_PLUS, filterShowOnlyRated4Plus: false })
  if (Object.keys(state.activeDynamicTagFilters).length > 0)
    dispatchAction({ type: UPDATE_FILTER_ACTIVE_TAG_FILTERS, activeDynamicTagFilters: {} })
  if (state.filterSortOption) dispatchAction({ type: UPDATE_FILTER_SORT_OPTION, filterSortOption: '' })
}

export type OrderingPart = keyof typeof clearPart
export const allOrdering = Object.keys(clearPart) as OrderingPart[]

/** Empties the order in preparation: all of it, or the named parts. */
export function clearOrdering(parts: OrderingPart[] = allOrdering) {
  for (const part of parts) clearPart[part]()
}
