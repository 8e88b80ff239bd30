import { UPDATE_PURCHASED_PACKS_RESPONSE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { MyPacksReply } from '../../records/pack'
import { isOn } from '../../records/readers'
import { GET_MY_PACKS_API } from '../api/ApiUrls'
import { newestOnly, stillCurrent } from '../api/replyGuards'
import { cartAge, FRESH_MS, loadCart } from '../cart/cartSync'
import { isLoggedIn } from '../storage/storageHelpers'
import { postPacksRequest } from './postPacksRequest'

/** Loads the bought packs: all of them, or those with units left. */
export const loadMyPacks = (action?: 'active') =>
  postPacksRequest<MyPacksReply>(GET_MY_PACKS_API(), action ? { action } : {})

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
