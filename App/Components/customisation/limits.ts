// The minimum and maximum of a group, for all sheets.

import type { TemplateRef } from '../../records/customisation'
import type { ToppingOption } from '../../records/menu'
import { type Loose, wholeNumber } from '../../records/readers'
import { chosenOptions, flattenOptions, optionsInStock } from './optionMarks'

/** The server's own values, because refusals repeat them. */
export type Limits = { min: Loose; max: Loose }

export const limitsOf = ({ minQty, maxQty }: Pick<TemplateRef, 'minQty' | 'maxQty'>): Limits => ({
  min: minQty,
  max: maxQty,
})

/** In a wizard, the options of a group carry its limits. */
export const limitsOfToppings = ([first]: ToppingOption[]): Limits => ({
  min: first?.addon_item_selection_min,
  max: first?.addon_item_selection_max,
})

/** True if exactly one option must be chosen. */
export const isOneOfOne = ({ min, max }: Limits): boolean => wholeNumber(min) === 1 && wholeNumber(max) === 1

/** True if any number of options may be chosen. */
export const isUnlimited = ({ min, max }: Limits): boolean => wholeNumber(min) === 0 && wholeNumber(max) === 0

export const isFull = ({ max }: Limits, count: number): boolean => count >= wholeNumber(max)

/**
 * Returns true if a full group refuses the option. Options below a heading count, but are never refused. If they have
 * exceeded the maximum, the group refuses nothing.
 */
export const isRefused = (limits: Limits, options: ToppingOption[], option: ToppingOption): boolean =>
  options.includes(option) && !option.checked && chosenOptions(options).length === wholeNumber(limits.max)

/** Returns true if the minimum or the maximum is reached. */
export const isEnough = (limits: Limits, count: number): boolean =>
  count >= wholeNumber(limits.min) || (wholeNumber(limits.max) > 0 && isFull(limits, count))

/** Returns false for a group without options. */
export const isIncomplete = (limits: Limits, options: ToppingOption[]): boolean =>
  options.length > 0 && !isEnough(limits, chosenOptions(options).length)

/** Returns the request to complete a group, or says that too many of its options are sold out. */
export function incompleteText(limits: Limits, options: ToppingOption[], request: string): string {
  const all = flattenOptions(options)
  const available = optionsInStock(options)
  if (available.length === all.length || isEnough(limits, available.length)) return request
  const name = options[0]?.sectionName
  return name ? `Sold out: ${name}` : 'Sold out'
}

export const maxReachedText = ({ max }: Limits): string => `You can only choose ${max} option(s)`
