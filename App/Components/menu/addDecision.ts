import type { ToppingGroup, VariantToppingsData, WizardStep } from '../../records/customisation'
import { hasVariants, isCombo, isTwoForOne, type MenuItem, type ToppingTemplate } from '../../records/menu'
import { getTemplateWithSectionsV2, getWizardList } from '../../services/menu/menuFeedUtils'

export type AddDecision =
  | { kind: 'variants'; data: VariantToppingsData }
  | { kind: 'groups'; data: ToppingGroup[] }
  | { kind: 'combo'; data: WizardStep[] }
  | { kind: 'twoForOne' }
  | { kind: 'plain' }
  /** A combo whose steps can't be built */
  | { kind: 'impossible' }

/** What the customer still has to choose before the item can go into the cart. */
export function addDecision(item: MenuItem, toppingList: ToppingTemplate[]): AddDecision {
  if (hasVariants(item)) return choicesInPlace(item, toppingList)
  if (isCombo(item) && item.templates?.length) {
    const data = getWizardList(item, toppingList)
    return data ? { kind: 'combo', data } : { kind: 'impossible' }
  }
  if (isTwoForOne(item) && item.wizardSteps?.length) return { kind: 'twoForOne' }
  return choicesInPlace(item, toppingList)
}

/** Variants or groups of options; "plain" where there is nothing to choose, whatever the item says of itself. */
export function choicesInPlace(item: MenuItem, toppingList: ToppingTemplate[]) {
  const choices = getTemplateWithSectionsV2(item, toppingList)
  if (Array.isArray(choices))
    return choices.length > 0 ? ({ kind: 'groups', data: choices } as const) : ({ kind: 'plain' } as const)
  return choices.template ? ({ kind: 'variants', data: choices } as const) : ({ kind: 'plain' } as const)
}
