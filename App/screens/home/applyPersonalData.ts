import {
  UPDATE_BV_COINS_VALUE,
  UPDATE_CURRENT_STORE,
  UPDATE_FORCE_LOGOUT,
  UPDATE_PROMOS_LIST,
  UPDATE_WALLET_DATA,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import type { ReservationRecord } from '../../records/dineIn'
import type { FavouriteItemRef, FeedPersonalData } from '../../records/feed'
import type { OrderRecord } from '../../records/order'
import type { StoreData } from '../../records/outlet'
import { isOn, reuseIfEqual, sameId } from '../../records/readers'
import { loadCart } from '../../services/cart/cartSync'
import { updateClosedMark } from '../../services/outlets/openingHours'
import { clearPreviousOutlet } from '../../services/outlets/switchStore'
import { saveStoreData } from '../../services/storage/storageHelpers'
import { keepLottieShownOrders } from '../../services/storage/storedLists'
import { entriesOf } from './feed/feedLayout'

/** What the feed shows about the customer */
type PersonalData = {
  runningOrders: OrderRecord[]
  reservations: ReservationRecord[]
  favourites: FavouriteItemRef[]
  showsNewUserBanner: boolean
  showsLostBanner: boolean
}

export const noPersonalData: PersonalData = {
  runningOrders: [],
  reservations: [],
  favourites: [],
  showsNewUserBanner: false,
  showsLostBanner: false,
}

/** Stores what other screens show about the customer, and returns the rest for the feed. */
export function applyPersonalData(reply: FeedPersonalData): PersonalData {
  const { isLoggedIn } = getAppState()
  if (!isLoggedIn || isOn(reply.force_logout)) dispatchAction({ type: UPDATE_FORCE_LOGOUT, forceLogout: isLoggedIn })
  const [wallet] = entriesOf(reply.wallet_details)
  if (wallet) {
    dispatchAction({ type: UPDATE_BV_COINS_VALUE, bvCoinsValue: wallet.available })
    dispatchAction({ type: UPDATE_WALLET_DATA, walletData: wallet })
  }
  const promosList = [...entriesOf(reply.promo_list), ...entriesOf(reply.rewards)]
  if (promosList.length > 0) dispatchAction({ type: UPDATE_PROMOS_LIST, promosList })

  const runningOrders = entriesOf(reply.active_orders)
  if (runningOrders.length > 0) void keepLottieShownOrders(runningOrders.map(({ orderId }) => ({ orderId })))
  // The order in the cart has been placed, perhaps on another phone: the reloaded cart tells the customer.
  const isPlaced = ({ orderId }: CartLine) => runningOrders.some(order => sameId(order.orderId, orderId))
  if (getAppState().addedMenuItems.some(isPlaced)) void loadCart()
  return {
    runningOrders,
    reservations: entriesOf(reply.reservations),
    favourites: entriesOf(reply.fav_items),
    showsNewUserBanner: Boolean(reply.new_user_banner),
    showsLostBanner: Boolean(reply.lost_banner),
  }
}

/** Stores the new record of the current outlet, or switches to another outlet that a link has led to. */
export function applyOutlet(outlet: StoreData) {
  const previous = getAppState().currentStoreData || null
  const isOtherOutlet = !sameId(outlet.id, previous?.id)
  if (isOtherOutlet) clearPreviousOutlet()
  const currentStoreData = reuseIfEqual(previous, isOtherOutlet ? outlet : keepClosedMark(outlet, previous))
  dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData })
  void saveStoreData(currentStoreData)
}

/** The server doesn't send this mark. The app adds it when the customer chooses an outlet from a list. */
const keepClosedMark = (outlet: StoreData, previous: StoreData | null): StoreData =>
  previous?.outlet_closed == null ? outlet : updateClosedMark({ ...outlet, outlet_closed: previous.outlet_closed })
