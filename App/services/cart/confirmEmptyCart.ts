import { getAppState } from '../../core/AppContext'
import { showDialog } from '../../platform/dialogs'
import type { CartAddedPack, CartLine } from '../../records/cart'
import { type Loose, sameId, wholeNumber } from '../../records/readers'
import { findCartLock, findPacksLock } from '../payments/orderLock'
import { getAddedMenuItems, getAddedPacks, getCartAddedPacks } from '../storage/storageHelpers'
import { parseList } from '../storage/storedLists'

/** Reads from storage: after a restart the app state is empty at first. */
const readList = async <Entry>(read: () => Promise<string | null>) => parseList<Entry>(await read()) ?? []

/**
 * Counts the units in the food cart, without those of an order whose payment is checked: they can't be lost. Units of
 * packs are among its lines only after the server's cart has been loaded.
 */
async function itemsInCart(): Promise<number> {
  const lock = await findCartLock()
  const isUnlocked = ({ orderId }: { orderId?: Loose }) => !lock || !sameId(orderId, lock.orderId)
  const lines = (await readList<CartLine>(getAddedMenuItems)).filter(isUnlocked)
  const packs = (await readList<CartAddedPack>(getCartAddedPacks)).filter(isUnlocked)
  return Math.max(
    lines.length,
    packs.reduce((sum, { qty }) => sum + wholeNumber(qty), 0),
  )
}

/** Asks the customer before items are lost. Returns true at once if there are none. */
const confirmLoss = (count: number, title: string, textFor: (items: string) => string) =>
  new Promise<boolean>(resolve => {
    if (!count) return resolve(true)
    showDialog(title, textFor(count > 1 ? `${count} items` : '1 item'), [
      { text: 'Keep it', onPress: () => resolve(false) },
      { text: 'Go on', onPress: () => resolve(true) },
    ])
  })

export const confirmEmptyCart = async () =>
  confirmLoss(await itemsInCart(), 'Your cart will be emptied', items => `It holds ${items}.`)

/** Asks before the customer leaves this outlet, also by a link. The server may keep the cart for a later visit. */
export async function confirmLeaveOutlet(outlet = getAppState().currentStoreData || null) {
  const place = (outlet && outlet.locality) || 'this outlet'
  const packsLock = await findPacksLock()
  const packsToBuy = packsLock ? [] : await readList(getAddedPacks)
  const count = (await itemsInCart()) + packsToBuy.length
  const text = (items: string) => `You are leaving ${place} with ${items} in your cart.`
  return confirmLoss(count, 'Your cart won’t come along', text)
}
