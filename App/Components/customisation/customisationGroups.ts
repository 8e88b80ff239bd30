import type { CartLine } from '../../records/cart'
import type { MenuItem, ToppingTemplate } from '../../records/menu'
import { decimal, type Loose, sameId } from '../../records/readers'
import { choicesOf, partsInRow } from '../../services/cart/cartLines'
import { flattenOptions } from './optionMarks'

/** Units of an item with the very same choices; `line` is the first of them. */
export type UnitGroup = { choices: string; line: CartLine; quantity: number }

/**
 * One group for each way in which the item was put together. `places` remembers where they stand: a unit that goes can
 * leave the cart in another order, and the next press has to meet the same group.
 */
export function groupUnits(lines: CartLine[], itemId: Loose, displayOrder = new Set<string>()): UnitGroup[] {
  const groups = new Map<string, UnitGroup>()
  for (const line of lines) {
    if (!sameId(line.itemId, itemId)) continue
    const choices = choicesOf(line)
    const group = groups.get(choices)
    if (group) group.quantity++
    else groups.set(choices, { choices, line, quantity: 1 })
    displayOrder.add(choices)
  }
  return [...displayOrder].flatMap(choices => groups.get(choices) ?? [])
}

/** One more unit like this one, for the platform to learn of. */
export function copyUnit(line: CartLine): CartLine {
  const { isItemAddedToCart: _isThere, orderItemId: _item, orderId: _order, sentAt: _sent, ...unit } = line
  return { ...unit, parentItemId: '0', subItems: nestParts(line.subItems) }
}

/** The platform lists toppings behind the size or dish that they lie on, but wants to be sent them inside it. */
function nestParts(parts: CartLine[] = []): CartLine[] {
  const nested: CartLine[] = []
  for (const part of parts) {
    const below = nested.findLast(({ itemId }) => sameId(itemId, part.parentItemId))
    if (below) below.subItems = [...(below.subItems ?? []), { ...part, parentItemId: '0' }]
    else nested.push({ ...part })
  }
  return nested
}

/** The variant with its toppings; its item has no price of its own. */
export const variantUnitPrice = (line: CartLine): number =>
  partsInRow(line).reduce((sum, { price }) => sum + decimal(price), 0)

/** Lines that come back from the platform have lost their names: those stand in the menu. */
export function choiceText(line: CartLine, { variants = [] }: MenuItem, templates: ToppingTemplate[]): string {
  const nameOf = ({ itemId, itemName }: CartLine) => itemName ?? known().find(({ id }) => sameId(id, itemId))?.itemName
  const known = () => [...variants, ...flattenOptions(templates.flatMap(({ template = [] }) => template))]
  return partsInRow(line).map(nameOf).filter(Boolean).join(', ')
}
