// The items of each step in ComboWizardSheet, and the cart line.

import type { CartLine } from '../../records/cart'
import type { WizardStep } from '../../records/customisation'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { isOn, wholeNumber } from '../../records/readers'
import { incompleteText, isEnough, isFull, isOneOfOne, limitsOf, limitsOfToppings, maxReachedText } from './limits'
import { clearMarks, flattenOptions, optionsInStock } from './optionMarks'
import { isGroupMet, type StepGroup, startGroup, toppingLines } from './stepToppings'

/** The choices of one step. The toppings belong to each chosen item. */
export type ComboChoice = {
  bases: ToppingOption[]
  toppings: StepGroup[]
  /** The item that was pressed last */
  selected?: ToppingOption
  hasEnoughBases: boolean
}

/** Returns false if a step has no items, because the customer couldn't continue. */
export const canBuildCombo = (steps: WizardStep[]): boolean =>
  steps.length > 0 && steps.every(step => step.templateIdList?.length)

/** Chooses the minimum number of items from those in stock. */
export function startStep(step: WizardStep, page: number): ComboChoice {
  const bases = step.templateIdList ?? []
  clearMarks(bases)
  const minimum = wholeNumber(limitsOf(step).min)
  const first = optionsInStock(bases).slice(0, minimum)
  for (const base of first) base.checked = true
  // The customer may continue if the step has fewer items than its minimum, but not if some are sold out.
  const hasEnoughBases = first.length >= Math.min(minimum, flattenOptions(bases).length)
  return { bases, toppings: startToppings(step, page), selected: first.at(-1), hasEnoughBases }
}

const startToppings = (step: WizardStep, page: number): StepGroup[] =>
  (step.templates ?? []).flat().map(({ templates }) => startGroup(templates, page))

const countBases = (choice: ComboChoice) => flattenOptions(choice.bases).filter(base => base.checked).length

/** Chooses an item or removes it, and resets the step's toppings. Returns a text if the item is refused. */
export function pressBase(step: WizardStep, choice: ComboChoice, base: ToppingOption, page: number) {
  choice.toppings = startToppings(step, page)
  choice.selected = base
  const limits = limitsOf(step)
  // With a maximum of 0, every item is refused.
  const isRefused = !isOneOfOne(limits) && !base.checked && isFull(limits, countBases(choice))
  if (isOneOfOne(limits)) for (const other of flattenOptions(choice.bases)) other.checked = other === base
  else if (!isRefused) base.checked = !base.checked
  choice.hasEnoughBases = isEnough(limits, countBases(choice))
  return isRefused ? maxReachedText(limits) : undefined
}

/** Returns what the customer must still do in this step, or undefined. */
export function missingInStep(step: WizardStep, choice: ComboChoice): string | undefined {
  const limits = limitsOf(step)
  if (!choice.hasEnoughBases) return incompleteText(limits, choice.bases, `Please select at least ${limits.min} items`)
  const unmet = choice.toppings.find(group => !isGroupMet(group))
  return unmet && incompleteText(limitsOfToppings(unmet.toppings), unmet.toppings, 'Please choose options to continue')
}

/** Returns the cart line of a combo. Each item has all toppings of its step. */
export const comboLine = (
  { id, sp, dynamic_combo }: MenuItem,
  choices: Pick<ComboChoice, 'bases' | 'toppings'>[],
): CartLine => ({
  itemId: id,
  qty: '1',
  parentItemId: '0',
  // The total on the device needs this before the menu has loaded.
  ...(isOn(dynamic_combo) && { dynamic_combo }),
  subItems: choices.flatMap(({ bases, toppings: groups }, page) =>
    flattenOptions(bases)
      .filter(base => base.checked)
      .map(base => ({
        itemId: base.id,
        qty: '1',
        parentItemId: '0',
        // Without `dynamic_combo`, each item carries the price of the whole combo.
        price: isOn(dynamic_combo) ? base.sp : sp,
        subItems: toppingLines(
          groups.map(({ toppings }) => toppings),
          page,
        ).map(line => ({ ...line, isCombo: true })),
        isCombo: true,
      })),
  ),
})
