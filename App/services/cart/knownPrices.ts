import { getAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import { refreshMenu } from '../menu/menuFeed'
import { isStale } from '../timing/customerReturn'
import { choicesOf, replaceLines } from './cartLines'
import { cartLinesTotal } from './localTotal'

const keyOf = (line: CartLine) => `${line.itemId} ${choicesOf(line)}`

/** Returns what one unit costs with its options, as the cart bar adds it up. */
export const unitPrice = (line: CartLine): number => cartLinesTotal([line], getAppState().menuFeedResponse)

/** When the menu was last loaded again because the server had charged other prices */
let menuCheckedAt = 0

/**
 * Marks the server's lines whose price differs from the one that the customer knows from the menu or the cart. The mark
 * stays until the customer has read about it in the cart, also after a restart. After a change of the order type, the
 * customer expects other prices: lines then only keep the marks that they had.
 */
export function markPriceChanges(previous: CartLine[], lines: CartLine[], hasNewType = false): CartLine[] {
  // If new lines cost more than in a menu that has just been loaded again, the server always charges more.
  const isMenuChecked = !isStale(menuCheckedAt)
  const known = previous.map(line => ({
    key: keyOf(line),
    price: line.knownPrice ?? (hasNewType || (isMenuChecked && !line.isItemAddedToCart) ? 0 : unitPrice(line)),
  }))
  /** Takes a known price of this item with its options. Each counts for one line only. */
  function takePrice(line: CartLine, isMatch: (price: number) => boolean) {
    const key = keyOf(line)
    const index = known.findIndex(entry => entry.key === key && isMatch(entry.price))
    return index < 0 ? undefined : known.splice(index, 1)[0].price
  }
  // The same item can have several prices in one cart: first find the lines whose price is known.
  const changed = lines.filter(line => {
    const current = unitPrice(line)
    return takePrice(line, price => price === current) === undefined
  })
  return lines.map(line => {
    // Units of packs have no price.
    if (!line.isItemAddedToCart || !changed.includes(line) || !unitPrice(line)) return line
    const knownPrice = takePrice(line, price => price > 0)
    return knownPrice ? { ...line, knownPrice } : line
  })
}

/** Call it when the customer has read the new prices. It loads the menu again, which may still show the old ones. */
export async function forgetKnownPrices() {
  const { addedMenuItems: lines } = getAppState()
  if (!lines.some(line => line.knownPrice)) return
  void replaceLines(lines.map(line => ({ ...line, knownPrice: undefined })))
  const isLoaded = await refreshMenu()
  if (isLoaded) menuCheckedAt = Date.now()
}
