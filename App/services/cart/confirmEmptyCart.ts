import { getAppState } from '../../core/AppContext'
import { showDialog } from '../../platform/dialogs'
import type { CartAddedPack } from '../../records/cart'
import { wholeNumber } from '../../records/readers'
import { getAddedMenuItems, getAddedPacks, getCartAddedPacks } from '../storage/storageHelpers'
import { parseList } from '../storage/storedLists'

/** After a restart the device knows of the cart before the app does. */
const readList = async <Entry>(read: () => Promise<string | null>) => parseList<Entry>(await read()) ?? []

/** How many units lie in the food cart. Those of packs are among its lines only when it has been read since. */
async function itemsInCart(): Promise<number> {
  const lines = await readList(getAddedMenuItems)
  const packs = await readList<CartAddedPack>(getCartAddedPacks)
  return Math.max(
    lines.length,
    packs.reduce((sum, { qty }) => sum + wholeNumber(qty), 0),
  )
}

/** Nobody loses what they have put together without having been asked. True at once when there is nothing to lose. */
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

/**
 * For whoever goes to another outlet, also by a link that doesn't say so. The platform may keep the cart there until they
 * come back.
 */
export async function confirmLeaveOutlet() {
  const { currentStoreData: outlet } = getAppState()
  const place = (outlet && outlet.locality) || 'this outlet'
  const packsToBuy = await readList(getAddedPacks)
  const count = (await itemsInCart()) + packsToBuy.length
  const text = (items: string) => `You are leaving ${place} with ${items} in your cart.`
  return confirmLoss(count, 'Your cart won’t come along', text)
}
