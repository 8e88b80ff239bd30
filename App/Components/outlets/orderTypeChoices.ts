import { ORDER_TYPES } from '../../config/brand'
import type { OrderTypeEntry } from '../../records/outlet'
import { isOn, type Loose } from '../../records/readers'
import { orderTypeFacts } from '../../services/outlets/orderTypes'

/** Can it be tapped? Any status but 0 will do; a type is taken by itself only when its status is 1. */
export const isOffered = ({ status }: OrderTypeEntry) => status != null && Number(status) !== 0
const isAvailable = ({ status }: OrderTypeEntry) => isOn(status)

const isAlwaysShown = ({ orderType }: OrderTypeEntry) => orderTypeFacts(orderType)?.isAlwaysShown

/** What there is to choose from, delivery and pick-up also while they are closed */
export function shownOrderTypes(list: OrderTypeEntry[], onlineDeliveryOn: Loose): OrderTypeEntry[] {
  // Only the platform's text hides the delivery: "0", never a number.
  const neverDelivers =
    typeof onlineDeliveryOn === 'string' && onlineDeliveryOn !== '' && Number(onlineDeliveryOn) === 0
  return list.filter(entry => {
    if (entry.orderType === ORDER_TYPES.DELIVERY) return !neverDelivers
    return isAlwaysShown(entry) || isAvailable(entry)
  })
}

/** What the customer gets who closes the choice without choosing. */
export const defaultOrderType = (list: OrderTypeEntry[]): number | undefined => list.find(isAvailable)?.orderType

/** Another outlet may have what this one lacks. */
export const lacksDeliveryOrPickup = (list: OrderTypeEntry[]): boolean => !list.filter(isAlwaysShown).every(isAvailable)
