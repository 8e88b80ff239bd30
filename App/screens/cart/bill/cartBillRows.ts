/*
 * Builds the rows of the cart's bill from the facts that billFacts derives for an order and its
 * type. The row makers come from createBillRows, which gets the rupee format once when the module
 * loads. The order of the array is the order of the bill.
 */
import { ORDER_TYPES, rupeeSymbol } from '../../../config/brand'
import type { OrderRecord } from '../../../records/order'
import type { Loose } from '../../../records/readers'
import { billFacts, type BillRow, createBillRows } from '../../../services/orders/billFacts'
import { isValidVal } from '../../../services/texts/commonUtils'

export const rupees = (amount: Loose) => `${rupeeSymbol}${amount}`
const { chargeRow, deductionRow, taxRow, deliveryRow } = createBillRows(rupees)

export function cartBillRows(order: OrderRecord, orderType: number, walletName?: string): BillRow[] {
  const bill = billFacts(order, orderType)
  const rows = [
    chargeRow('Subtotal', bill.subTotal),
    deductionRow(`${walletName || 'Wallet'} Applied`, bill.coins),
    deductionRow('Discount', bill.discount),
    deductionRow('Package', bill.packs),
    chargeRow('Effective Subtotal', bill.effectiveSubtotal),
    orderType === ORDER_TYPES.DELIVERY && isValidVal(order.deliveryAddressId) && deliveryRow(bill),
    chargeRow('Service Charges', bill.serviceCharges),
    chargeRow('Packaging Charges', bill.packagingCharges),
    taxRow(bill),
  ]
  // Conditions in the array leave false behind, as for delivery on a pickup order, and these
  // entries go here.
  return rows.filter(row => !!row)
}

/** Returns the cashback, which isn't part of the total. Coins are a count, not an amount in rupees. */
export function cashbackOf(order: OrderRecord, walletName?: string): BillRow | undefined {
  // No order type is passed here, unlike for the rows, since only the cashback is read.
  const { cashback } = billFacts(order)
  if (!cashback) return undefined
  return walletName ? { label: walletName, amount: String(cashback) } : { label: 'Cashback', amount: rupees(cashback) }
}
