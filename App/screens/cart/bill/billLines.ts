/*
 * Turns an order into the label-and-amount rows of its bill, top to bottom. The sums come from
 * billFacts, and the row makers of billWriter are bound once to the rupee format. Cashback is read
 * separately and never joins the rows.
 */
import { ORDER_TYPES, rupeeSymbol } from '../../../config/brand'
import type { OrderRecord } from '../../../records/order'
import type { Loose } from '../../../records/readers'
import { billFacts, type BillRow, billWriter } from '../../../services/orders/billFacts'
import { isValidVal } from '../../../services/texts/commonUtils'

const rupees = (amount: Loose) => `${rupeeSymbol}${amount}`
const { charge, takenOff, taxes, delivery } = billWriter(rupees)

export function billLines(order: OrderRecord, orderType: number, walletName?: string): BillRow[] {
  const bill = billFacts(order, orderType)
  const lines = [
    charge('Subtotal', bill.subTotal),
    takenOff(`${walletName || 'Wallet'} Applied`, bill.coins),
    takenOff('Discount', bill.discount),
    takenOff('Package', bill.packs),
    charge('Effective Subtotal', bill.effectiveSubtotal),
    orderType === ORDER_TYPES.DELIVERY && isValidVal(order.deliveryAddressId) && delivery(bill),
    charge('Service Charges', bill.serviceCharges),
    charge('Packaging Charges', bill.packagingCharges),
    taxes(bill),
  ]
  // The delivery entry is false for other order types or without an address; the filter drops it
  // and other empty entries.
  return lines.filter(line => !!line)
}

/** What the bill says of money coming back: it isn't part of the total. Coins are counted, not priced. */
export function cashbackOf(order: OrderRecord, walletName?: string): BillRow | undefined {
  const { cashback } = billFacts(order)
  if (!cashback) return undefined
  // A cashback of 50 reads "50" under the wallet's name, or 50 behind the rupee symbol under
  // "Cashback".
  return walletName ? { label: walletName, amount: String(cashback) } : { label: 'Cashback', amount: rupees(cashback) }
}
