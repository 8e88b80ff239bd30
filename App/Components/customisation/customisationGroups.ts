import type { CartLine } from '../../records/cart'
import type { MenuItem, ToppingTemplate } from '../../records/menu'
import { decimal, type Loose, sameId } from '../../records/readers'
import { choicesOf, partsInRow } from '../../services/cart/cartLines'
import { flattenOptions } from './optionMarks'

/** Units of an item with the same options. `line` is the first of them. */
export type UnitGroup = { choices: string; line: CartLine; quantity: number }

/**
 * Groups the units by their options. `displayOrder` keeps the rows in place: removing a unit can change the order of
 * the lines, and the next press must hit the same row.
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

/** Returns one more unit with the same options, without the fields that the server has added. */
export function copyUnit(line: CartLine): CartLine {
  const { isItemAddedToCart: _isThere, orderItemId: _item, orderId: _order, sentAt: _sent, ...unit } = line
  return { ...unit, parentItemId: '0', subItems: nestParts(line.subItems) }
}

/** The server returns toppings after the variant or item they belong to, but expects them inside it. */
function nestParts(parts: CartLine[] = []): CartLine[] {
  const nested: CartLine[] = []
  for (const part of parts) {
    const below = nested.findLast(({ itemId }) => sameId(itemId, part.parentItemId))
    if (below) below.subItems = [...(below.subItems ?? []), { ...part, parentItemId: '0' }]
    else nested.push({ ...part })
  }
  return nested
}

/** Adds up the variant and its toppings. The item itself has no price. */
export const variantUnitPrice = (line: CartLine): number =>
  partsInRow(line).reduce((sum, { price }) => sum + decimal(price), 0)

/** Returns the names of a line's options. Lines from the server have no names, so these come from the menu. */
export function choiceText(line: CartLine, { variants = [] }: MenuItem, templates: ToppingTemplate[]): string {
  const nameOf = ({ itemId, itemName }: CartLine) => itemName ?? known().find(({ id }) => sameId(id, itemId))?.itemName
  const known = () => [...variants, ...flattenOptions(templates.flatMap(({ template = [] }) => template))]
  return partsInRow(line).map(nameOf).filter(Boolean).join(', ')
}
