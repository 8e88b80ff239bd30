// ComboWizardSheet: the dishes of each step, and the line that comes of them.

import type { CartLine } from '../../records/cart'
import type { WizardStep } from '../../records/customisation'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { isOn, wholeNumber } from '../../records/readers'
import { incompleteText, isEnough, isFull, isOneOfOne, limitsOf, limitsOfToppings, maxReachedText } from './limits'
import { clearMarks, flattenOptions, optionsInStock } from './optionMarks'
import { isGroupMet, type StepGroup, startGroup, toppingLines } from './stepToppings'

/** What has been chosen in one step: dishes, and toppings that lie on each of them. */
export type ComboChoice = {
  bases: ToppingOption[]
  toppings: StepGroup[]
  /** The dish pressed last */
  selected?: ToppingOption
  hasEnoughBases: boolean
}

/** A step without dishes would have no way on. */
export const canBuildCombo = (steps: WizardStep[]): boolean =>
  steps.length > 0 && steps.every(step => step.templateIdList?.length)

/** Starts with as many dishes as the step wants at least, of those that can be had. */
export function startStep(step: WizardStep, page: number): ComboChoice {
  const bases = step.templateIdList ?? []
  clearMarks(bases)
  const minimum = wholeNumber(limitsOf(step).min)
  const first = optionsInStock(bases).slice(0, minimum)
  for (const base of first) base.checked = true
  // A step that offers fewer dishes than it wants has to let the customer pass; one that has sold them must not.
  const hasEnoughBases = first.length >= Math.min(minimum, flattenOptions(bases).length)
  return { bases, toppings: startToppings(step, page), selected: first.at(-1), hasEnoughBases }
}

const startToppings = (step: WizardStep, page: number): StepGroup[] =>
  (step.templates ?? []).flat().map(({ templates }) => startGroup(templates, page))

const countBases = (choice: ComboChoice) => flattenOptions(choice.bases).filter(base => base.checked).length

/** Chooses a dish, or lets it go again. Either way the step's toppings start anew. A text tells of a refusal. */
export function pressBase(step: WizardStep, choice: ComboChoice, base: ToppingOption, page: number) {
  choice.toppings = startToppings(step, page)
  choice.selected = base
  const limits = limitsOf(step)
  // A maximum of 0 refuses every dish, also where none is wanted.
  const isRefused = !isOneOfOne(limits) && !base.checked && isFull(limits, countBases(choice))
  if (isOneOfOne(limits)) for (const other of flattenOptions(choice.bases)) other.checked = other === base
  else if (!isRefused) base.checked = !base.checked
  choice.hasEnoughBases = isEnough(limits, countBases(choice))
  return isRefused ? maxReachedText(limits) : undefined
}

/** What still keeps the customer from going on. */
export function missingInStep(step: WizardStep, choice: ComboChoice): string | undefined {
  const limits = limitsOf(step)
  if (!choice.hasEnoughBases) return incompleteText(limits, choice.bases, `Please select at least ${limits.min} items`)
  const unmet = choice.toppings.find(group => !isGroupMet(group))
  return unmet && incompleteText(limitsOfToppings(unmet.toppings), unmet.toppings, 'Please choose options to continue')
}

/** The whole combo as one line. Each dish carries all toppings of its step. */
export const comboLine = (
  { id, sp, dynamic_combo }: MenuItem,
  choices: Pick<ComboChoice, 'bases' | 'toppings'>[],
): CartLine => ({
  itemId: id,
  qty: '1',
  parentItemId: '0',
  // The phone counts the line before it has the menu again.
  ...(isOn(dynamic_combo) && { dynamic_combo }),
  subItems: choices.flatMap(({ bases, toppings: groups }, page) =>
    flattenOptions(bases)
      .filter(base => base.checked)
      .map(base => ({
        itemId: base.id,
        qty: '1',
        parentItemId: '0',
        // Otherwise the combo's own price, on every dish alike
        price: isOn(dynamic_combo) ? base.sp : sp,
        subItems: toppingLines(
          groups.map(({ toppings }) => toppings),
          page,
        ).map(line => ({ ...line, isCombo: true })),
        isCombo: true,
      })),
  ),
})
