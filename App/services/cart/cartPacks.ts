import { UPDATE_CART_ADDED_PACKS } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { CartAddedPack } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { reuseIfEqual, type Loose } from '../../records/readers'
import { saveCartAddedPacks } from '../storage/storageHelpers'
import { fetchCartAddedPacksData } from './cartHelpers'

/** Changes which units of bought packs are in the cart, in the app state and in storage. */
export function replaceCartPacks(cartAddedPacks: CartAddedPack[]) {
  dispatchAction({ type: UPDATE_CART_ADDED_PACKS, cartAddedPacks })
  void saveCartAddedPacks(cartAddedPacks)
}

/** Stores which units of bought packs the server's cart has. */
export function mergeServerPacks(entries: OrderItemDetail[], orderId?: Loose) {
  const { cartAddedPacks: previous } = getAppState()
  replaceCartPacks(reuseIfEqual(previous, fetchCartAddedPacksData(entries, previous, orderId)))
}
