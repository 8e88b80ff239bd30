import { ORDER_TYPES } from '../../config/brand'
import type { OrderTypeEntry, StoreData } from '../../records/outlet'
import { isOn } from '../../records/readers'

type OrderTypeSwitches = Pick<
  StoreData,
  'onlineOrdersDelivery' | 'onlineOrdersSelfPickup' | 'dineInOrders' | 'inCarOrders'
>

/** Always the four types in this order, whether the outlet offers them or not; an order carries the same switches. */
export const buildOrderTypeList = (outlet: OrderTypeSwitches): OrderTypeEntry[] => [
  { orderType: ORDER_TYPES.DELIVERY, status: outlet.onlineOrdersDelivery },
  { orderType: ORDER_TYPES.SELP_PICKUP, status: outlet.onlineOrdersSelfPickup },
  { orderType: ORDER_TYPES.DINEIN, status: outlet.dineInOrders },
  { orderType: ORDER_TYPES.IN_CAR, status: outlet.inCarOrders },
]

type OutletState = Pick<StoreData, 'onlineOrders' | 'outlet_closed' | 'tessara_pay'>

/** A closed outlet can still be picked when its bills are paid in the app. */
export function isOutletSelectable(outlet: OutletState): boolean {
  const takesNoOrders = String(outlet.onlineOrders) === '0'
  return (!takesNoOrders && !isOn(outlet.outlet_closed)) || isOn(outlet.tessara_pay)
}
