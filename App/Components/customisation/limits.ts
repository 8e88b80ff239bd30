// "Choose so many of these", for every sheet: what is drawn, refused and asked for goes by the limits made here.

import type { TemplateRef } from '../../records/customisation'
import type { ToppingOption } from '../../records/menu'
import { type Loose, wholeNumber } from '../../records/readers'
import { chosenOptions, flattenOptions, optionsInStock } from './optionMarks'

/** As the platform sent them, since refusals repeat its words. */
export type Limits = { min: Loose; max: Loose }

export const limitsOf = ({ minQty, maxQty }: Pick<TemplateRef, 'minQty' | 'maxQty'>): Limits => ({
  min: minQty,
  max: maxQty,
})

/** In a wizard the limits of a list of toppings stand on its options. */
export const limitsOfToppings = ([first]: ToppingOption[]): Limits => ({
  min: first?.addon_item_selection_min,
  max: first?.addon_item_selection_max,
})

/** Exactly one is always chosen. */
export const isOneOfOne = ({ min, max }: Limits): boolean => wholeNumber(min) === 1 && wholeNumber(max) === 1

/** As many as the customer likes, or none */
export const isUnlimited = ({ min, max }: Limits): boolean => wholeNumber(min) === 0 && wholeNumber(max) === 0

export const isFull = ({ max }: Limits, count: number): boolean => count >= wholeNumber(max)

/**
 * Whether a full group refuses the option. What lies under a heading counts, but is never refused; a group that it has
 * filled beyond the maximum takes anything.
 */
export const isRefused = (limits: Limits, options: ToppingOption[], option: ToppingOption): boolean =>
  options.includes(option) && !option.checked && chosenOptions(options).length === wholeNumber(limits.max)

/** Enough is the minimum, or all that may be chosen. */
export const isEnough = (limits: Limits, count: number): boolean =>
  count >= wholeNumber(limits.min) || (wholeNumber(limits.max) > 0 && isFull(limits, count))

/** The same for a group of a dish. One without options can't want any. */
export const isIncomplete = (limits: Limits, options: ToppingOption[]): boolean =>
  options.length > 0 && !isEnough(limits, chosenOptions(options).length)

/** What to tell the customer about an incomplete group: the request, unless too few of its options are in stock. */
export function incompleteText(limits: Limits, options: ToppingOption[], request: string): string {
  const all = flattenOptions(options)
  const available = optionsInStock(options)
  if (available.length === all.length || isEnough(limits, available.length)) return request
  const name = options[0]?.sectionName
  return name ? `Sold out: ${name}` : 'Sold out'
}

export const maxReachedText = ({ max }: Limits): string => `You can only choose ${max} option(s)`
