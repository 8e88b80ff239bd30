import { hasVariants, isCombo, isSoldOut, isTwoForOne, type MenuItem } from '../../records/menu'
import { countsStock, type StoreData } from '../../records/outlet'
import { sameId } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'

type Outlet = Pick<StoreData, 'inventoryFlow'> | '' | null

/** How many are left; `null` where nobody counts them. The number 0 stands for no count, only the text "0" for none. */
export function stockLeft({ iQty, quantity }: Pick<MenuItem, 'iQty' | 'quantity'>, outlet: Outlet): number | null {
  const left = Number.parseInt(String(iQty || quantity || ''), 10)
  return outlet && countsStock(outlet) && !Number.isNaN(left) ? left : null
}

/** Can't be ordered at this outlet, whatever the hour. */
export function isUnavailable(item: MenuItem, outlet: Outlet): boolean {
  const left = stockLeft(item, outlet)
  return (left !== null && left <= 0) || isSoldOut(item)
}

/** Says "Customisable": the item is ordered through choices of its own. Add-ons alone don't count. */
export const isCustomisable = (item: MenuItem): boolean =>
  hasVariants(item) ||
  (isCombo(item) && Boolean(item.templates?.length)) ||
  (isTwoForOne(item) && Boolean(item.wizardSteps?.length)) ||
  Boolean(item.template?.length) ||
  (isValidVal(item.templateId) && !sameId(item.templateId, 0))

/** The choices stand under the item itself; wizards have pages of their own. */
export const hasEmbeddedOptions = (item: MenuItem): boolean =>
  isCustomisable(item) && !isCombo(item) && !isTwoForOne(item)
