import { hasVariants, isCombo, isSoldOut, isTwoForOne, type MenuItem } from '../../records/menu'
import { countsStock, type StoreData } from '../../records/outlet'
import { sameId } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'

type Outlet = Pick<StoreData, 'inventoryFlow'> | '' | null

/** Returns null if the outlet doesn't count its stock. The text "0" means sold out, but the number 0 means no count. */
export function stockLeft({ iQty, quantity }: Pick<MenuItem, 'iQty' | 'quantity'>, outlet: Outlet): number | null {
  const left = Number.parseInt(String(iQty || quantity || ''), 10)
  return outlet && countsStock(outlet) && !Number.isNaN(left) ? left : null
}

/** Ignores opening hours. */
export function isUnavailable(item: MenuItem, outlet: Outlet): boolean {
  const left = stockLeft(item, outlet)
  return (left !== null && left <= 0) || isSoldOut(item)
}

/** Returns true if the card says "Customisable". Add-ons alone don't count. */
export const isCustomisable = (item: MenuItem): boolean =>
  hasVariants(item) ||
  (isCombo(item) && Boolean(item.templates?.length)) ||
  (isTwoForOne(item) && Boolean(item.wizardSteps?.length)) ||
  Boolean(item.template?.length) ||
  (isValidVal(item.templateId) && !sameId(item.templateId, 0))

/** Returns true if the options are part of the item's details. Combos and two-for-one items have wizards instead. */
export const hasEmbeddedOptions = (item: MenuItem): boolean =>
  isCustomisable(item) && !isCombo(item) && !isTwoForOne(item)
