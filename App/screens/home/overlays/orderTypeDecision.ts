import { UPDATE_ORDER_TYPE, UPDATE_ORDER_TYPE_LIST } from '../../../core/AppActionTypes'
import { dispatchAction } from '../../../core/AppContext'
import type { OrderTypeEntry, StoreData } from '../../../records/outlet'
import { isOn, type Loose, sameId, wholeNumber } from '../../../records/readers'
import { buildOrderTypeList } from '../../../services/outlets/orderTypes'
import { clearEndedTable } from '../../../services/outlets/tableCheck'
import { getOrderType } from '../../../services/storage/storageHelpers'

/**
 * Returns true if the customer has to choose: no order type or list is known yet, or the outlet has disabled the type.
 */
export function needsOrderType(orderType: Loose, list: OrderTypeEntry[] | null): boolean {
  if (wholeNumber(orderType) <= 0 || !list?.length) return true
  const entry = list.find(offered => sameId(offered.orderType, wholeNumber(orderType)))
  return entry !== undefined && !isOn(entry.status)
}

export async function restoreOrderType() {
  const orderType = await getOrderType()
  if (wholeNumber(orderType) > 0) dispatchAction({ type: UPDATE_ORDER_TYPE, orderType })
}

/** Updates the order types from the outlet's record, and clears the table if the outlet has closed since. */
export async function applyOutletToOrder(outlet: StoreData) {
  await clearEndedTable()
  dispatchAction({ type: UPDATE_ORDER_TYPE_LIST, orderTypeList: buildOrderTypeList(outlet) })
}
