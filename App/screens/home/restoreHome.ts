import { UPDATE_ADDED_PACKS, UPDATE_CART_ADDED_PACKS, UPDATE_USER_DATA } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { setBadge } from '../../platform/notifications'
import { phoneOs } from '../../platform/phoneOs'
import type { CartAddedPack } from '../../records/cart'
import type { AddedPack } from '../../records/pack'
import { pollOrders } from '../../services/payments/followOrder'
import { getAddedPacks, getCartAddedPacks, getUserData, isLoggedIn } from '../../services/storage/storageHelpers'

/** Restores what the device has stored about the customer and the packs. */
export function restoreHome() {
  void restoreList<AddedPack>(getAddedPacks, addedPacks => dispatchAction({ type: UPDATE_ADDED_PACKS, addedPacks }))
  void restoreList<CartAddedPack>(getCartAddedPacks, cartAddedPacks =>
    dispatchAction({ type: UPDATE_CART_ADDED_PACKS, cartAddedPacks }),
  )
  void restoreCustomer()
  void pollOrders()
  if (phoneOs() === 'ios') void setBadge(0).catch(() => {})
}

async function restoreList<Entry>(read: () => Promise<string | null>, restore: (list: Entry[]) => void) {
  try {
    const list: unknown = JSON.parse((await read()) ?? 'null')
    if (Array.isArray(list)) restore(list)
  } catch {
    // An invalid text is ignored.
  }
}

/** After a restart the app state has only the flag that the customer is signed in. */
export async function restoreCustomer() {
  const userData = await getUserData()
  if (userData && (await isLoggedIn())) dispatchAction({ type: UPDATE_USER_DATA, userData })
}
