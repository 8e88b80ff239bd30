import type { CartLine } from '../../records/cart'
import type { MenuSection } from '../../records/menu'
import { decimal, isOn, sameId } from '../../records/readers'
import { fixDecimalPoints } from '../texts/commonUtils'

/** What the phone's cart comes to, before the platform has priced it. The menu tells which combos add up. */
export const cartLinesTotal = (lines: CartLine[], menu: MenuSection[] | null): number =>
  fixDecimalPoints(sum(lines.map(line => lineTotal(line, menu))))

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

function lineTotal(line: CartLine, menu: MenuSection[] | null): number {
  const parts = line.subItems ?? []
  const prices = parts.map(({ price }) => decimal(price))
  const toppings = parts.flatMap(part => (part.subItems ?? []).map(({ price }) => decimal(price)))
  // Of two pizzas for the price of one, the dearer is paid.
  const paysOnce = line.isBogo || repeatsPrice(line, menu)
  return decimal(line.itemPrice || line.price) + (paysOnce ? Math.max(0, ...prices) : sum(prices)) + sum(toppings)
}

/** A combo with one price carries it on each of its parts; only where the dishes keep their own prices do these add up. */
function repeatsPrice({ itemId, dynamic_combo, subItems = [] }: CartLine, menu: MenuSection[] | null): boolean {
  const [first, ...others] = subItems
  if (isOn(dynamic_combo) || !first?.isCombo || !others.every(({ price }) => decimal(price) === decimal(first.price)))
    return false
  const combo = menu?.flatMap(({ items = [] }) => items).find(({ id }) => sameId(id, itemId))
  return !isOn(combo?.dynamic_combo)
}
