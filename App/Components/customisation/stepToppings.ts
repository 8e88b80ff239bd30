// The toppings in a step of ComboWizardSheet and of the two-for-one screen.

import type { CartLine } from '../../records/cart'
import type { ToppingOption } from '../../records/menu'
import { wholeNumber } from '../../records/readers'
import { isEnough, isFull, isUnlimited, limitsOfToppings, maxReachedText } from './limits'
import { optionsInStock, flattenOptions, chosenOptions, clearMarks } from './optionMarks'

export type StepGroup = { toppings: ToppingOption[]; currentQty: number }

/** Returns true if exactly one option must be chosen. Here the limits must be texts, and the group without headings. */
export function isOneOfOneGroup({ toppings }: StepGroup): boolean {
  const { min, max } = limitsOfToppings(toppings)
  return min === '1' && max === '1' && toppings.every(option => !option.items?.length)
}

export function startGroup(toppings: ToppingOption[], page: number): StepGroup {
  const group = { toppings, currentQty: 0 }
  clearMarks(toppings)
  const [first] = optionsInStock(toppings)
  if (first && isOneOfOneGroup(group)) pressTopping(group, first, page)
  return group
}

/** Chooses a topping for the step `page`, or removes it. Returns a text if it can't be chosen. */
export function pressTopping(group: StepGroup, option: ToppingOption, page: number): string | undefined {
  const limits = limitsOfToppings(group.toppings)
  const isRadio = isOneOfOneGroup(group)
  if (!isRadio && !isUnlimited(limits) && !option.checked && isFull(limits, group.currentQty))
    return maxReachedText(limits)
  const isChosen = isRadio || !option.checked
  if (isRadio) clearMarks(group.toppings)
  option.checked = isChosen
  option.page = isChosen ? page : -1
  group.currentQty = chosenOptions(group.toppings).length
}

/** A group with a maximum of 0 is always complete. */
export function isGroupMet({ toppings, currentQty }: StepGroup): boolean {
  const limits = limitsOfToppings(toppings)
  return wholeNumber(limits.max) === 0 || isEnough(limits, currentQty)
}

/** Returns the toppings that were chosen in the step `page`, as parts of a cart line. */
export const toppingLines = (lists: ToppingOption[][], page: number): CartLine[] =>
  flattenOptions(lists.flat())
    .filter(option => option.checked && option.page === page)
    .map(({ id, sp }) => ({ itemId: id, qty: '1', parentItemId: '0', price: sp }))
