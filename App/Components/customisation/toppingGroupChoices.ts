// The add-ons of an item without variants, for ToppingGroupsSheet and the discount offers.

import type { ToppingGroup } from '../../records/customisation'
import { isSoldOut, type ToppingOption } from '../../records/menu'
import { sameId, wholeNumber } from '../../records/readers'
import { isIncomplete, isOneOfOne, isRefused, isUnlimited, limitsOf, maxReachedText, incompleteText } from './limits'
import { chosenOptions, clearMarks } from './optionMarks'

const optionsOf = (group: ToppingGroup): ToppingOption[] => group.template ?? []

/** Clears the previous item's marks. If exactly one option must be chosen, the first one in stock is chosen. */
export function startGroups(groups: ToppingGroup[]) {
  for (const group of groups) clearMarks(optionsOf(group))
  for (const group of groups) {
    const first = optionsOf(group).find(option => !isSoldOut(option))
    if (first && isOneOfOne(limitsOf(group))) first.checked = true
  }
}

/** Chooses an option or removes it. Returns a text if it can't be chosen. */
export function pressOption(groups: ToppingGroup[], group: ToppingGroup, option: ToppingOption): string | undefined {
  const limits = limitsOf(group)
  if (isOneOfOne(limits)) {
    for (const other of groups.flatMap(optionsOf))
      if (optionsOf(group).includes(other) || sameId(other.sectionId, option.sectionId))
        other.checked = other === option
    return
  }
  if (!isUnlimited(limits) && isRefused(limits, optionsOf(group), option))
    return wholeNumber(limits.max) === 0 ? maxReachedText(limits) : 'Cannot add more items in this section'
  option.checked = !option.checked
}

export const missingChoices = (groups: ToppingGroup[]): string[] =>
  groups
    .filter(group => isIncomplete(limitsOf(group), optionsOf(group)))
    .map(group =>
      incompleteText(limitsOf(group), optionsOf(group), `Please choose ${group.help_text || 'items'} to continue`),
    )

export const chosenInGroups = (groups: ToppingGroup[]): ToppingOption[] =>
  groups.flatMap(group => chosenOptions(optionsOf(group)))
