// The toppings of a two-for-one pizza, with the texts that ask for missing ones.

import { incompleteText, limitsOfToppings } from '../../Components/customisation/limits'
import { isGroupMet, pressTopping, type StepGroup, startGroup } from '../../Components/customisation/stepToppings'
import type { ToppingOption, ToppingTemplate } from '../../records/menu'
import { getTemplateIfExistsV4 } from '../../services/menu/menuFeedUtils'

/** `missingText` is shown while too few toppings are chosen. */
export type PizzaGroup = StepGroup & { missingText: string }

/** Returns a pizza's groups of toppings at the start. */
export const startPizzaGroups = (pizza: ToppingOption, templates: ToppingTemplate[], page: number): PizzaGroup[] =>
  getTemplateIfExistsV4(pizza.template_arr, templates).map(toppings => {
    const last = toppings.at(-1)
    return { ...startGroup(toppings, page), missingText: toMissingText(last, last?.sectionName) }
  })

/** Chooses a topping for the pizza of the step `page`, or removes it. Returns a text if it can't be chosen. */
export function pressPizzaTopping(group: PizzaGroup, option: ToppingOption, page: number): string | undefined {
  const refusal = pressTopping(group, option, page)
  const shownTopping = group.toppings.find(({ items }) => items?.includes(option)) ?? option
  if (!refusal) group.missingText = toMissingText(shownTopping, shownTopping.itemName)
  return refusal
}

/** Returns the text of the last incomplete group, or undefined. */
export function missingToppings(groups: PizzaGroup[]): string | undefined {
  const unmet = groups.findLast(group => !isGroupMet(group))
  return unmet && incompleteText(limitsOfToppings(unmet.toppings), unmet.toppings, unmet.missingText)
}

const toMissingText = (option?: ToppingOption, name = '') =>
  `${name.toLowerCase().startsWith('choose') ? '' : 'Please select '}${option?.help_text} to continue`
