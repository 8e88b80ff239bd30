import { ORDER_TYPES } from '../../config/brand'
import { UPDATE_ORDER_TYPE } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { OrderTypeEntry } from '../../records/outlet'
import { isOn, type Loose } from '../../records/readers'
import { saveOrderType } from '../../services/storage/storageHelpers'
import { Images } from '../../theme/Images'

type OrderTypeLook = { label: string; unavailable: string; picture?: number }

const looks = new Map<unknown, OrderTypeLook>([
  [ORDER_TYPES.DELIVERY, { label: 'Delivery', unavailable: 'Delivery Unavailable', picture: Images.ic_delivery_dark }],
  [ORDER_TYPES.SELP_PICKUP, { label: 'Pickup', unavailable: 'Pickup Unavailable', picture: Images.ic_self_pick_dark }],
  [ORDER_TYPES.DINEIN, { label: 'Dine-In', unavailable: 'Dine-in Unavailable', picture: Images.ic_dinein_dark }],
  [ORDER_TYPES.IN_CAR, { label: 'In-Car', unavailable: 'In-Car Unavailable', picture: Images.ic_incar_dark }],
])
export const orderTypeLook = (orderType: Loose): OrderTypeLook =>
  looks.get(Number(orderType)) ?? { label: '', unavailable: '' }

/** Can it be tapped? Any status but 0 will do; a type is taken by itself only when its status is 1. */
export const isOffered = ({ status }: OrderTypeEntry) => status != null && Number(status) !== 0
const isAvailable = ({ status }: OrderTypeEntry) => isOn(status)

/** Delivery and pick-up are shown even when the outlet has them closed; the other two only where they are open. */
export function shownOrderTypes(list: OrderTypeEntry[], onlineDeliveryOn: Loose): OrderTypeEntry[] {
  // Only the platform's text hides the delivery: "0", never a number.
  const neverDelivers =
    typeof onlineDeliveryOn === 'string' && onlineDeliveryOn !== '' && Number(onlineDeliveryOn) === 0
  return list.filter(entry => {
    if (entry.orderType === ORDER_TYPES.DELIVERY) return !neverDelivers
    return entry.orderType === ORDER_TYPES.SELP_PICKUP || isAvailable(entry)
  })
}

/** What the customer gets who closes the choice without choosing. */
export const defaultOrderType = (list: OrderTypeEntry[]): number | undefined => list.find(isAvailable)?.orderType

/** Another outlet may have what this one lacks. */
export const lacksDeliveryOrPickup = (list: OrderTypeEntry[]): boolean => !list.slice(0, 2).every(isAvailable)

/** The order type for the next order, on the device and in the app. */
export async function setOrderType(orderType: Loose) {
  await saveOrderType(orderType)
  dispatchAction({ type: UPDATE_ORDER_TYPE, orderType })
}
