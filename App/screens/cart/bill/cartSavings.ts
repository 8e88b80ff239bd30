import { ORDER_TYPES, rupeeSymbol } from '../../../config/brand'
import type { OrderRecord } from '../../../records/order'
import { decimal } from '../../../records/readers'
import { slashDeliveryCharges } from '../../../services/cart/deliveryRules'
import { fixDecimalPoints, isValidVal } from '../../../services/texts/commonUtils'

const isNone = (value: unknown) => value == null || value === '' || value === '0' || value === 0

/** What the strip above the items tells of savings. */
export function cartSavings(order: OrderRecord, orderType: number) {
  const isDelivered = orderType === ORDER_TYPES.DELIVERY && isValidVal(order.deliveryAddressId)
  const isFreeDelivery = isDelivered && isNone(order.amount_add_for_free_del) && (order.deliveryCharges || '0') === '0'
  const waived = isDelivered && !decimal(order.deliveryCharges) ? decimal(slashDeliveryCharges(order)) : 0
  const amounts = [waived, decimal(order.grandSaving)].filter(amount => amount > 0)
  const rupees = (amount: number) => `${rupeeSymbol}${fixDecimalPoints(amount)}`
  const total = rupees(amounts.reduce((sum, amount) => sum + amount, 0))
  const sums = amounts.length > 1 ? `${amounts.map(rupees).join(' + ')} = ${total}` : total
  return { isFreeDelivery, saved: amounts.length ? sums : '' }
}
