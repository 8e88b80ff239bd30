// The variants of an item and their toppings, for VariantToppingsSheet.

import type { CartLine } from '../../records/cart'
import type { ToppingGroup } from '../../records/customisation'
import { isSoldOut, type MenuItem, type ToppingOption } from '../../records/menu'
import { sameId, wholeNumber } from '../../records/readers'
import { incompleteText, isIncomplete, isOneOfOne, isRefused, limitsOf } from './limits'
import { chosenOptions, clearMarks } from './optionMarks'

const optionsOf = (group: ToppingGroup): ToppingOption[] => group.items ?? []

export const firstInStock = (variants: MenuItem[]): MenuItem | undefined =>
  variants.find(variant => !isSoldOut(variant))

/** Resets a variant's groups. If exactly one option must be chosen, the first one in stock is chosen. */
export function startVariant({ toppings: groups = [] }: MenuItem) {
  for (const group of groups) {
    clearMarks(optionsOf(group))
    const first = optionsOf(group).find(option => !isSoldOut(option))
    if (first && isOneOfOne(limitsOf(group))) choose(groups, group, first)
  }
}

// An option in several groups is chosen, and paid, in each of them. Two groups can even have the same list, whose
// options must be changed only once.
const allOptions = (groups: ToppingGroup[]) => new Set(groups.flatMap(optionsOf))

/** Chooses the only option of a group. */
function choose(groups: ToppingGroup[], group: ToppingGroup, picked: ToppingOption) {
  for (const option of allOptions(groups))
    if (sameId(option.id, picked.id)) option.checked = true
    else if (optionsOf(group).includes(option) || sameId(option.sectionId, picked.sectionId)) option.checked = false
}

function toggle(groups: ToppingGroup[], picked: ToppingOption) {
  const options = allOptions(groups)
  for (const option of new Set([...options, ...[...options].flatMap(({ items }) => items ?? [])]))
    if (sameId(option.id, picked.id)) option.checked = !option.checked
}

/** Chooses an option or removes it. Returns a text if it can't be chosen. */
export function pressOption(groups: ToppingGroup[], group: ToppingGroup, option: ToppingOption): string | undefined {
  const limits = limitsOf(group)
  if (isOneOfOne(limits)) return void choose(groups, group, option)
  // A maximum of 0 means no maximum here, even with a minimum.
  if (wholeNumber(limits.max) !== 0 && isRefused(limits, optionsOf(group), option))
    return 'Cannot add more items in this section'
  toggle(groups, option)
}

export const missingChoices = (groups: ToppingGroup[]): string[] =>
  groups
    .filter(group => isIncomplete(limitsOf(group), optionsOf(group)))
    .map(group =>
      incompleteText(limitsOf(group), optionsOf(group), `Please add ${group.help_text || group.sectionName}`),
    )

/** Returns the variant as a part of the item's line, with the toppings inside it. */
export const variantLine = ({ id, sp, itemName, toppings = [] }: MenuItem): CartLine => ({
  itemId: id,
  qty: '1',
  parentItemId: '0',
  price: sp,
  itemName,
  subItems: toppings
    .flatMap(group => chosenOptions(optionsOf(group)))
    .map(option => ({ itemId: option.id, qty: '1', parentItemId: '0', price: option.sp, itemName: option.itemName })),
})
