import { showOrderTypeView, updateOrderTypeOnStoreChange } from '../../config/flags'
import { Screens } from '../../config/Screens'
import {
  UPDATE_CURRENT_STORE,
  UPDATE_GO_TO_EXPLORE,
  UPDATE_ORDER_TYPE_LIST,
  UPDATE_REFRESH_HOME,
  UPDATE_SHOW_LOC_TOOLTIP,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { navigateAndResetAfter } from '../../core/navigateAndResetAfter'
import type { DeliveryAddress } from '../../records/address'
import type { StoreData } from '../../records/outlet'
import { sameId } from '../../records/readers'
import { confirmLeaveOutlet } from '../cart/confirmEmptyCart'
import { allOrdering, clearOrdering } from '../cart/clearOrdering'
import { saveStoreAddress, saveStoreData } from '../storage/storageHelpers'
import { isCartStored } from '../storage/storedLists'
import { addFavoriteOutlet } from './favouriteOutlets'
import { buildOrderTypeList } from './orderTypes'
import { readSavedOutlet } from './savedOutlet'
import { suppressLocationPrompt } from './suppressLocationPrompt'

export type SwitchOptions = {
  /**
   * When the outlet is the current one already: `goBack` returns to the screen before and refreshes the home screen,
   * `keepOrder` opens the home screen with all choices as they are. Without it the customer starts anew, as anywhere
   * else, but for what is in the cart.
   */
  ifCurrent?: 'goBack' | 'keepOrder'
  /** The saved address that led to the outlet. */
  address?: DeliveryAddress | null
  /** The outlet joins the favourites; off for one that was picked from them. */
  addToFavourites?: boolean
  /** Brings a home screen that shows another tab to its feed. */
  goToExplore?: boolean
  /** The home screen tells that the outlet has changed without the customer's doing. */
  showLocTooltip?: boolean
  /** Milliseconds until the home screen opens. */
  delay?: number
}

/**
 * Makes an outlet current: the one way to do it. Whatever belongs to the former outlet goes, then the home screen
 * becomes the whole stack. Resolves when the outlet is current, before the home screen opens; with false when the
 * customer would rather keep the cart.
 */
export async function switchStore(outlet: StoreData, options: SwitchOptions = {}): Promise<boolean> {
  const { address = null, addToFavourites = true, goToExplore = true, showLocTooltip = false, delay = 200 } = options
  const current = getAppState().currentStoreData
  if (options.ifCurrent === 'goBack' && current && sameId(current.id, outlet.id)) {
    returnToOutlet(address)
    return true
  }

  // While the customer is being located no outlet is current, and the cart still belongs to the last one.
  const saved = await readSavedOutlet()
  const previous = current || saved
  const keepsOrder = sameId(previous?.id, outlet.id) && (options.ifCurrent === 'keepOrder' || (await isCartStored()))
  // At a start nobody is there to be asked.
  if (current && !keepsOrder && !(await confirmLeaveOutlet())) return false
  if (addToFavourites) addFavoriteOutlet(outlet)
  await saveStoreData(outlet)
  dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: outlet })
  if (!keepsOrder) clearPreviousOutlet(address)
  else if (address) void saveStoreAddress(address)
  dispatchAction({ type: UPDATE_ORDER_TYPE_LIST, orderTypeList: buildOrderTypeList(outlet) })
  if (goToExplore) dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true })
  dispatchAction({ type: UPDATE_SHOW_LOC_TOOLTIP, showLocTooltip })
  suppressLocationPrompt()
  navigateAndResetAfter(delay, Screens.HomeScreen, exploreTab)
  return true
}

const exploreTab = { orderactive: 'Explore' }

const keepsOrderType = showOrderTypeView && !updateOrderTypeOnStoreChange
const partsToClear = allOrdering.filter(part => part !== 'orderType' || !keepsOrderType)

/** Nothing that was chosen at one outlet is ordered at the next. */
export function clearPreviousOutlet(address: DeliveryAddress | null = null) {
  clearOrdering(partsToClear)
  void saveStoreAddress(address)
}

function returnToOutlet(address: DeliveryAddress | null) {
  dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true })
  dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
  if (address) void saveStoreAddress(address)
  // A selector that a message or link has opened lies on nothing.
  if (NavigationService.getNavigator()?.canGoBack()) NavigationService.goBack()
  else NavigationService.navigateAndReset(Screens.HomeScreen, exploreTab)
}
