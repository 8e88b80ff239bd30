import type { CartLine } from '../../records/cart'
import type { MenuItem, ToppingTemplate } from '../../records/menu'
import { decimal, type Loose, sameId } from '../../records/readers'
import { choosable } from './optionMarks'

/** Units of an item with the very same choices; `line` is the first of them. */
export type UnitGroup = { choices: string; line: CartLine; quantity: number }

/**
 * One group for each way in which the item was put together. `places` remembers where they stand: a unit that goes can
 * leave the cart in another order, and the next press has to meet the same group.
 */
export function groupUnits(lines: CartLine[], itemId: Loose, places = new Set<string>()): UnitGroup[] {
  const groups = new Map<string, UnitGroup>()
  for (const line of lines) {
    if (!sameId(line.itemId, itemId)) continue
    const choices = JSON.stringify(line.subItems) ?? ''
    const group = groups.get(choices)
    if (group) group.quantity++
    else groups.set(choices, { choices, line, quantity: 1 })
    places.add(choices)
  }
  return [...places].flatMap(choices => groups.get(choices) ?? [])
}

/** One more unit like this one, for the platform to learn of. */
export function unitLike(line: CartLine): CartLine {
  const { isItemAddedToCart: _isThere, orderItemId: _item, orderId: _order, ...unit } = line
  return unit
}

const withToppings = (choices: CartLine[] = []) => choices.flatMap(choice => [choice, ...(choice.subItems ?? [])])
const priceOf = (choices: CartLine[]) => choices.reduce((sum, { price }) => sum + decimal(price), 0)

/** The variant with its toppings; its item has no price of its own. */
export const variantUnitPrice = ({ subItems }: CartLine): number => priceOf(withToppings(subItems))

export const plainUnitPrice = ({ itemPrice, price, subItems = [] }: CartLine): number =>
  decimal(itemPrice || price) + priceOf(subItems)

/** Lines that come back from the platform have lost their names: those stand in the menu. */
export function choiceText({ subItems }: CartLine, { variants = [] }: MenuItem, templates: ToppingTemplate[]): string {
  const nameOf = ({ itemId, itemName }: CartLine) => itemName ?? known().find(({ id }) => sameId(id, itemId))?.itemName
  const known = () => [...variants, ...choosable(templates.flatMap(({ template = [] }) => template))]
  return withToppings(subItems).map(nameOf).filter(Boolean).join(', ')
}
