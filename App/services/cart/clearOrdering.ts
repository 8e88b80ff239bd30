import {
  UPDATE_ADDED_PACKS,
  UPDATE_ADDRESSES_LIST_RESPONSE,
  UPDATE_PROMOS_LIST,
  UPDATE_SPECIAL_INSTRUCTIONS,
} from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { applyFilters } from '../menu/applyFilters'
import { noFilters } from '../menu/menuFilters'
import { chooseOrderType } from '../outlets/orderTypes'
import { clearTable } from '../outlets/tableCheck'
import { saveAddedPacks } from '../storage/storageHelpers'
import { replaceLines } from './cartLines'
import { replaceCartPacks } from './cartPacks'
import { forgetCarPosition } from './inCarPosition'

/** Clears each part of the order in preparation, in the app state and in storage. */
const clearPart = {
  lines() {
    void replaceLines([])
    forgetCarPosition()
  },
  cartPacks: () => replaceCartPacks([]),
  /** Packs that are about to be bought have a cart of their own. */
  addedPacks() {
    void saveAddedPacks([])
    dispatchAction({ type: UPDATE_ADDED_PACKS, addedPacks: [] })
  },
  instructions: () => dispatchAction({ type: UPDATE_SPECIAL_INSTRUCTIONS, specialInstructions: '' }),
  promos: () => dispatchAction({ type: UPDATE_PROMOS_LIST, promosList: null }),
  table: () => void clearTable(),
  filters: () => applyFilters(noFilters),
  orderType: () => void chooseOrderType(''),
  addresses: () => dispatchAction({ type: UPDATE_ADDRESSES_LIST_RESPONSE, addressesListResponse: null }),
}

export type OrderingPart = keyof typeof clearPart
export const allOrdering = Object.keys(clearPart) as OrderingPart[]

/** Clears the order in preparation: all parts, or the given ones. */
export function clearOrdering(parts: OrderingPart[] = allOrdering) {
  for (const part of parts) clearPart[part]()
}
