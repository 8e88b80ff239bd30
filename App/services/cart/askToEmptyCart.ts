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

/** The same with the packs that are about to be bought: what a customer leaves behind at an outlet. */
export const itemsAtOutlet = async () => (await itemsInCart()) + (await readList(getAddedPacks)).length

/** Nobody loses what they have put together without having been asked. True at once when there is nothing to lose. */
export async function agreesToEmptyCart(countItems = itemsInCart): Promise<boolean> {
  const count = await countItems()
  if (!count) return true
  const { currentStoreData: outlet } = getAppState()
  const place = outlet && outlet.locality ? ` from ${outlet.locality}` : ''
  return new Promise(resolve =>
    showDialog('Your cart will be emptied', `It holds ${count} ${count > 1 ? 'items' : 'item'}${place}.`, [
      { text: 'Keep it', onPress: () => resolve(false) },
      { text: 'Go on', onPress: () => resolve(true) },
    ]),
  )
}
