import { ORDER_TYPES } from '../../config/brand'
import type { OrderRecord } from '../../records/order'
import type { DeliveryRule, StoreData } from '../../records/outlet'
import { decimal, isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import { isValidNumber, isValidVal } from '../texts/commonUtils'

const isDelivery = (order: OrderRecord) => sameId(order.orderType, ORDER_TYPES.DELIVERY)

function ruleForDistance({ deliveryDistance, dynamic_delivery_rules: rules }: OrderRecord): DeliveryRule | undefined {
  if (!isValidNumber(deliveryDistance)) return undefined
  const distance = decimal(deliveryDistance)
  return rules?.find(
    ({ distance_start_limit: from, distance_end_limit: to }) => decimal(from) <= distance && distance <= decimal(to),
  )
}

/** Returns the delivery charge for the order's distance, in whole rupees; 0 if there is none. */
export const deliveryChargeByDistance = (order: OrderRecord): number =>
  isDelivery(order) ? wholeNumber(ruleForDistance(order)?.delivery_charge) : 0

/**
 * Returns the regular delivery charge for the chosen address, even if this order doesn't pay it. Null if delivery is
 * free.
 */
export function slashDeliveryCharges(order: OrderRecord): Loose {
  if (!isDelivery(order) || !isValidVal(order.deliveryAddressId)) return null
  const charge = isOn(order.dynamic_rules) ? deliveryChargeByDistance(order) : order.onlineOrdersDeliveryCharges
  return isValidNumber(charge) ? charge : null
}

/** Returns the delivery time of the order or its outlet; empty if unknown. */
export function deliveryTimeText(order: OrderRecord, outlet: StoreData | '' | null): string {
  if (!isDelivery(order)) return ''
  const byDistance = ruleForDistance(order)?.delivery_time
  if (isValidNumber(byDistance)) return durationText(byDistance)
  const { min_delivery_time: min, max_delivery_time: max } = outlet || {}
  if (isValidNumber(min) && isValidNumber(max) && !sameId(min, max))
    return `${wholeNumber(min)}-${wholeNumber(max)} Mins`
  const minutes = [min, max, order.onlineDeliveryTime].find(isValidNumber)
  return minutes === undefined ? '' : durationText(minutes)
}

function durationText(time: Loose): string {
  const minutes = wholeNumber(time)
  return minutes > 60 ? `${(minutes / 60).toFixed(1)} Hours` : `${minutes} Mins`
}
