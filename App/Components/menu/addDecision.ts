import { MAX_ITEM_QUANTITY } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { ToppingGroup, VariantToppingsData, WizardStep } from '../../records/customisation'
import { hasVariants, isCombo, isTwoForOne, type MenuItem, type ToppingTemplate } from '../../records/menu'
import { itemLineCount } from '../../services/cart/cartLines'
import { stockLeft } from '../../services/menu/itemAvailability'
import { getTemplateWithSectionsV2, getWizardList } from '../../services/menu/menuFeedUtils'

export type AddDecision =
  | { kind: 'variants'; data: VariantToppingsData }
  | { kind: 'groups'; data: ToppingGroup[] }
  | { kind: 'combo'; data: WizardStep[] }
  | { kind: 'twoForOne' }
  | { kind: 'plain' }
  /** A combo whose steps can't be built */
  | { kind: 'impossible' }

/** Returns what the customer still has to choose before the item can be added. */
export function addDecision(item: MenuItem, toppingList: ToppingTemplate[]): AddDecision {
  if (hasVariants(item)) return embeddedOptions(item, toppingList)
  if (isCombo(item) && item.templates?.length) {
    const data = getWizardList(item, toppingList)
    return data ? { kind: 'combo', data } : { kind: 'impossible' }
  }
  if (isTwoForOne(item) && item.wizardSteps?.length) return { kind: 'twoForOne' }
  return embeddedOptions(item, toppingList)
}

/** Returns "plain" if there is nothing to choose, even if the item's flags say otherwise. */
export function embeddedOptions(item: MenuItem, toppingList: ToppingTemplate[]) {
  const choices = getTemplateWithSectionsV2(item, toppingList)
  if (Array.isArray(choices))
    return choices.length > 0 ? ({ kind: 'groups', data: choices } as const) : ({ kind: 'plain' } as const)
  return choices.template ? ({ kind: 'variants', data: choices } as const) : ({ kind: 'plain' } as const)
}

/** Returns why one more unit can't be added. If the outlet counts its stock, only the stock is a limit. */
export function addRefusal(item: MenuItem): string | undefined {
  const { addedMenuItems, currentStoreData } = getAppState()
  const count = itemLineCount(addedMenuItems, item.id)
  const left = stockLeft(item, currentStoreData)
  if (left === null) return count < MAX_ITEM_QUANTITY ? undefined : `Max quantity limit is ${MAX_ITEM_QUANTITY}`
  if (left <= 0) return 'Sorry, this item is Out of Stock'
  return left > count ? undefined : 'Sorry, you cannot add more items'
}
