// VariantToppingsSheet: a size or base of a dish, and the toppings of that one.

import type { CartLine } from '../../records/cart'
import type { ToppingGroup } from '../../records/customisation'
import { isSoldOut, type MenuItem, type ToppingOption } from '../../records/menu'
import { sameId, wholeNumber } from '../../records/readers'
import { incompleteText, isIncomplete, isOneOfOne, isRefused, limitsOf } from './limits'
import { chosenOptions, clearMarks } from './optionMarks'

const optionsOf = (group: ToppingGroup): ToppingOption[] => group.items ?? []

/** The variant that a sheet opens with. */
export const firstInStock = (variants: MenuItem[]): MenuItem | undefined =>
  variants.find(variant => !isSoldOut(variant))

/** Puts a variant's groups back to their start, where one-of-one groups have the first option that can be had. */
export function startVariant({ toppings: groups = [] }: MenuItem) {
  for (const group of groups) {
    clearMarks(optionsOf(group))
    const first = optionsOf(group).find(option => !isSoldOut(option))
    if (first && isOneOfOne(limitsOf(group))) choose(groups, group, first)
  }
}

// Groups can share an option: it is then chosen, and paid for, in each of them. They can even share the whole list, whose
// options must not be turned twice.
const allOptions = (groups: ToppingGroup[]) => new Set(groups.flatMap(optionsOf))

/** The one choice of its group */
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

/** Chooses an option, or lets it go again. A text tells why it can't be chosen. */
export function pressOption(groups: ToppingGroup[], group: ToppingGroup, option: ToppingOption): string | undefined {
  const limits = limitsOf(group)
  if (isOneOfOne(limits)) return void choose(groups, group, option)
  // A maximum of 0 is none here, also where something has to be chosen.
  if (wholeNumber(limits.max) !== 0 && isRefused(limits, optionsOf(group), option))
    return 'Cannot add more items in this section'
  toggle(groups, option)
}

/** A sentence for each group that still wants something. */
export const missingChoices = (groups: ToppingGroup[]): string[] =>
  groups
    .filter(group => isIncomplete(limitsOf(group), optionsOf(group)))
    .map(group =>
      incompleteText(limitsOf(group), optionsOf(group), `Please add ${group.help_text || group.sectionName}`),
    )

/** The variant as part of the item's line, and the toppings as parts of the variant. */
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
