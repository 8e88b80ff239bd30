import type { CartLine } from '../../records/cart'
import type { MenuSection } from '../../records/menu'
import { decimal, isOn, sameId } from '../../records/readers'
import { fixDecimalPoints } from '../texts/commonUtils'

/**
 * Returns the total of the device's lines, before the server has priced them. The menu tells which combos add up their
 * items' prices.
 */
export const cartLinesTotal = (lines: CartLine[], menu: MenuSection[] | null): number =>
  fixDecimalPoints(sum(lines.map(line => lineTotal(line, menu))))

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

function lineTotal(line: CartLine, menu: MenuSection[] | null): number {
  const parts = line.subItems ?? []
  const prices = parts.map(({ price }) => decimal(price))
  const toppings = parts.flatMap(part => (part.subItems ?? []).map(({ price }) => decimal(price)))
  // Two for the price of one: the dearer pizza is paid.
  const paysOnce = line.isBogo || repeatsPrice(line, menu)
  return decimal(line.itemPrice || line.price) + (paysOnce ? Math.max(0, ...prices) : sum(prices)) + sum(toppings)
}

/** A combo with a fixed price repeats it on each of its items. Their prices add up only if the items keep their own. */
function repeatsPrice({ itemId, dynamic_combo, subItems = [] }: CartLine, menu: MenuSection[] | null): boolean {
  const [first, ...others] = subItems
  if (isOn(dynamic_combo) || !first?.isCombo || !others.every(({ price }) => decimal(price) === decimal(first.price)))
    return false
  const combo = menu?.flatMap(({ items = [] }) => items).find(({ id }) => sameId(id, itemId))
  return !isOn(combo?.dynamic_combo)
}
