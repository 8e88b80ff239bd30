import { getAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import { choicesOf, replaceLines } from './cartLines'
import { cartLinesTotal } from './localTotal'

const keyOf = (line: CartLine) => `${line.itemId} ${choicesOf(line)}`

/** Returns what one unit costs with its options, as the cart bar adds it up. */
export const unitPrice = (line: CartLine): number => cartLinesTotal([line], getAppState().menuFeedResponse)

/**
 * Marks the server's lines whose price differs from the one that the customer knows from the menu or the cart. The mark
 * stays until the customer has read about it in the cart, also after a restart.
 */
export function markPriceChanges(previous: CartLine[], lines: CartLine[]): CartLine[] {
  const known = new Map<string, number[]>()
  for (const line of previous) {
    const key = keyOf(line)
    known.set(key, [...(known.get(key) ?? []), line.knownPrice ?? unitPrice(line)])
  }
  return lines.map(line => {
    const price = unitPrice(line)
    // Units of packs have no price.
    const knownPrice = price && known.get(keyOf(line))?.find(other => other && other !== price)
    return line.isItemAddedToCart && knownPrice ? { ...line, knownPrice } : line
  })
}

/** Call it when the customer has read the new prices. */
export function forgetKnownPrices() {
  const { addedMenuItems: lines } = getAppState()
  if (lines.some(line => line.knownPrice)) void replaceLines(lines.map(line => ({ ...line, knownPrice: undefined })))
}
