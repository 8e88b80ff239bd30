import type { ToppingGroup } from '../../records/customisation'
import { isSoldOut, type ToppingOption } from '../../records/menu'
import { sameId, wholeNumber } from '../../records/readers'
import { chosenAmong, clearMarks } from './optionMarks'
import { isOneOfOne } from './variantChoices'

const optionsOf = (group: ToppingGroup): ToppingOption[] => group.template ?? []
const countOf = (group: ToppingGroup): number => chosenAmong(optionsOf(group)).length

/** Clears what was chosen for another dish; one-of-one groups start with the first option that can be had. */
export function startGroups(groups: ToppingGroup[]) {
  for (const group of groups) clearMarks(optionsOf(group))
  for (const group of groups) {
    const first = optionsOf(group).find(option => !isSoldOut(option))
    if (first && isOneOfOne(group)) first.checked = true
  }
}

/** Chooses an option, or lets it go again. A text tells why it can't be chosen. */
export function pressOption(groups: ToppingGroup[], group: ToppingGroup, option: ToppingOption): string | undefined {
  if (isOneOfOne(group)) {
    for (const other of groups.flatMap(optionsOf))
      if (optionsOf(group).includes(other) || sameId(other.sectionId, option.sectionId))
        other.checked = other === option
    return
  }
  // What lies under a heading counts, but is never refused.
  const isLimited = optionsOf(group).includes(option) && !isOpen(group)
  const max = wholeNumber(group.maxQty)
  if (isLimited && !option.checked && countOf(group) === max)
    return max === 0 ? `You can only choose ${group.maxQty} option(s)` : 'Cannot add more items in this section'
  option.checked = !option.checked
}

const isOpen = ({ minQty, maxQty }: ToppingGroup) => wholeNumber(minQty) === 0 && wholeNumber(maxQty) === 0

/** Enough is the minimum, or all that the group lets be chosen. */
function isMet(group: ToppingGroup): boolean {
  const max = wholeNumber(group.maxQty)
  const count = countOf(group)
  return optionsOf(group).length === 0 || count >= wholeNumber(group.minQty) || (max > 0 && count === max)
}

/** A sentence for each group that still wants something. */
export const unmetGroups = (groups: ToppingGroup[]): string[] =>
  groups.filter(group => !isMet(group)).map(({ help_text }) => `Please choose ${help_text || 'items'} to continue`)

export const chosenOptions = (groups: ToppingGroup[]): ToppingOption[] =>
  groups.flatMap(group => chosenAmong(optionsOf(group)))
