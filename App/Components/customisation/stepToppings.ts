import type { CartLine } from '../../records/cart'
import type { ToppingOption } from '../../records/menu'
import { wholeNumber } from '../../records/readers'
import { available, choosable, chosenAmong, clearMarks } from './optionMarks'

/** One list of toppings in a step of a wizard. The limits stand on its options. */
export type StepGroup = { toppings: ToppingOption[]; currentQty: number }

const limitsOf = ({ toppings: [first] }: StepGroup) => ({
  min: wholeNumber(first?.addon_item_selection_min),
  max: wholeNumber(first?.addon_item_selection_max),
})

/** Exactly one option is always chosen. The limits have to be texts, and the list without headings. */
export const isOneOfOneGroup = ({ toppings }: StepGroup): boolean =>
  toppings[0]?.addon_item_selection_min === '1' &&
  toppings[0].addon_item_selection_max === '1' &&
  toppings.every(option => !option.items?.length)

export function startGroup(toppings: ToppingOption[], page: number): StepGroup {
  const group = { toppings, currentQty: 0 }
  clearMarks(toppings)
  const [first] = available(toppings)
  if (first && isOneOfOneGroup(group)) pressTopping(group, first, page)
  return group
}

/** Chooses a topping for the step `page`, or lets it go again. A text tells why it can't be chosen. */
export function pressTopping(group: StepGroup, option: ToppingOption, page: number): string | undefined {
  const { min, max } = limitsOf(group)
  const isRadio = isOneOfOneGroup(group)
  const isLimited = !isRadio && (min !== 0 || max !== 0)
  if (isLimited && !option.checked && group.currentQty >= max)
    return `You can only choose ${group.toppings[0]?.addon_item_selection_max} option(s)`
  const isChosen = isRadio || !option.checked
  if (isRadio) clearMarks(group.toppings)
  option.checked = isChosen
  option.page = isChosen ? page : -1
  group.currentQty = chosenAmong(group.toppings).length
}

export function isGroupMet(group: StepGroup): boolean {
  const { min, max } = limitsOf(group)
  return max === 0 || group.currentQty >= min
}

/** The toppings chosen in the step `page`, as parts of what they lie on. */
export const toppingLines = (lists: ToppingOption[][], page: number): CartLine[] =>
  choosable(lists.flat())
    .filter(option => option.checked && option.page === page)
    .map(({ id, sp }) => ({ itemId: id, qty: '1', parentItemId: '0', price: sp }))
