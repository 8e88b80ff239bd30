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
   * What happens if the outlet is already current: `goBack` returns to the previous screen and refreshes the home
   * screen, `keepOrder` opens the home screen and keeps all choices. Without it they are kept only if the cart holds
   * something.
   */
  ifCurrent?: 'goBack' | 'keepOrder'
  /** The saved address for which the outlet was chosen */
  address?: DeliveryAddress | null
  /** Adds the outlet to the favourites. Off if it was chosen there. */
  addToFavourites?: boolean
  /** Opens the home screen's feed, whichever tab was open. */
  goToExplore?: boolean
  /** The home screen says that the outlet has changed, since the customer didn't choose it. */
  showLocTooltip?: boolean
  /** Delay before the home screen opens (ms) */
  delay?: number
}

/**
 * Makes an outlet current. Always use this function: it clears what belongs to the previous outlet and resets the app
 * to the home screen. Resolves before the home screen opens, with false if the customer prefers to keep the cart.
 */
export async function switchStore(outlet: StoreData, options: SwitchOptions = {}): Promise<boolean> {
  const { address = null, addToFavourites = true, goToExplore = true, showLocTooltip = false, delay = 200 } = options
  const current = getAppState().currentStoreData
  if (options.ifCurrent === 'goBack' && current && sameId(current.id, outlet.id)) {
    returnToOutlet(address)
    return true
  }

  // If a link has opened the selector, or while the customer is being located, there is no current outlet. The cart then
  // belongs to the saved one.
  const saved = await readSavedOutlet()
  const previous = current || saved
  const isCurrent = sameId(previous?.id, outlet.id)
  const keepsOrder = isCurrent && (options.ifCurrent === 'keepOrder' || (await isCartStored()))
  if (!keepsOrder && !(await confirmLeaveOutlet(previous))) return false
  if (addToFavourites) addFavoriteOutlet(outlet)
  await saveStoreData(outlet)
  dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: outlet })
  if (!keepsOrder) clearOrdering(partsToClear)
  // An address that was chosen for this outlet before stays.
  if (address || !isCurrent) void saveStoreAddress(address)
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

/** Clears everything that was chosen at the previous outlet. */
export function clearPreviousOutlet() {
  clearOrdering(partsToClear)
  void saveStoreAddress(null)
}

function returnToOutlet(address: DeliveryAddress | null) {
  dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true })
  dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
  if (address) void saveStoreAddress(address)
  // If a push message or a link has opened the selector, there is no previous screen.
  if (NavigationService.getNavigator()?.canGoBack()) NavigationService.goBack()
  else NavigationService.navigateAndReset(Screens.HomeScreen, exploreTab)
}
