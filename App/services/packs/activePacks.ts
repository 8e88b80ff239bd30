import { UPDATE_PURCHASED_PACKS_RESPONSE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { isOn } from '../../records/readers'
import { newestOnly, stillCurrent } from '../api/replyGuards'
import { cartAge, FRESH_MS, loadCart } from '../cart/cartSync'
import { isLoggedIn } from '../storage/storageHelpers'
import { loadMyPacks } from './myPacks'

const startLoad = newestOnly()

/** Loads the packs that can be redeemed, for the home feed, the menu and the account. */
export async function loadActivePacks() {
  const { currentStoreData: outlet } = getAppState()
  const [isNewest, isCurrent] = [startLoad(), stillCurrent()]
  const isSignedIn = await isLoggedIn()
  if (!outlet || !isOn(outlet.package_locker) || !isSignedIn) return
  const reply = await loadMyPacks('active')
  if (!reply || !isOn(reply.status) || !isNewest() || !isCurrent()) return
  dispatchAction({ type: UPDATE_PURCHASED_PACKS_RESPONSE, purchasedPacksResponse: reply })
  // The food cart may have changed on another phone. A home screen that has just opened has already loaded it.
  if (reply.itemDetails?.length && cartAge() > FRESH_MS) void loadCart()
}
