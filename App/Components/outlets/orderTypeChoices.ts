import { ORDER_TYPES } from '../../config/brand'
import type { OrderTypeEntry } from '../../records/outlet'
import { isOn, type Loose } from '../../records/readers'
import { orderTypeFacts } from '../../services/outlets/orderTypes'

/** Returns true if the type can be pressed: any status but 0 will do. For the default type, the status must be 1. */
export const isOffered = ({ status }: OrderTypeEntry) => status != null && Number(status) !== 0
const isAvailable = ({ status }: OrderTypeEntry) => isOn(status)

const isShownIfUnavailable = ({ orderType }: OrderTypeEntry) => orderTypeFacts(orderType)?.isShownIfUnavailable

/** Returns the types to choose from. Delivery and pickup are included even if they are not available. */
export function shownOrderTypes(list: OrderTypeEntry[], onlineDeliveryOn: Loose): OrderTypeEntry[] {
  // Only the text "0" hides delivery, not the number.
  const neverDelivers =
    typeof onlineDeliveryOn === 'string' && onlineDeliveryOn !== '' && Number(onlineDeliveryOn) === 0
  return list.filter(entry => {
    if (entry.orderType === ORDER_TYPES.DELIVERY) return !neverDelivers
    return isShownIfUnavailable(entry) || isAvailable(entry)
  })
}

/** The type for customers who close the sheet without a choice */
export const defaultOrderType = (list: OrderTypeEntry[]): number | undefined => list.find(isAvailable)?.orderType

/** Returns true if another outlet may offer more. */
export const lacksDeliveryOrPickup = (list: OrderTypeEntry[]): boolean =>
  !list.filter(isShownIfUnavailable).every(isAvailable)
