/*
 * Derives the savings strip from the order: whether delivery is free, and a text of what was
 * saved.
 */
import { ORDER_TYPES } from '../../../config/brand'
import type { OrderRecord } from '../../../records/order'
import { isNonZeroAmount, type Loose } from '../../../records/readers'
import { billFacts } from '../../../services/orders/billFacts'
import { inRupees, isValidVal } from '../../../services/texts/commonUtils'

/**
 * Compares exact values without parsing them, so a missing charge, "" and "0" count as none.
 */
const isNone = (value: Loose) => value == null || value === '' || value === '0' || value === 0

/** Returns the texts of the savings strip. */
export function cartSavings(order: OrderRecord, orderType: number) {
  const { waivedDelivery, otherSavings, saved } = billFacts(order, orderType)
  // With two amounts the text is a sum, "a + b = saved"; a single one stands alone, and none gives
  // an empty text.
  const amounts = [waivedDelivery, otherSavings].filter(isNonZeroAmount).map(inRupees)
  return {
    // Stricter than the bill, which counts a charge of "0.00" as a saving.
    isFreeDelivery:
      orderType === ORDER_TYPES.DELIVERY &&
      isValidVal(order.deliveryAddressId) &&
      isNone(order.amount_add_for_free_del) &&
      isNone(order.deliveryCharges),
    saved: amounts.length > 1 ? `${amounts.join(' + ')} = ${inRupees(saved)}` : amounts.join(''),
  }
}
