import { ORDER_TYPES, rupeeSymbol } from '../../../config/brand'
import { isCashback } from '../../../records/cart'
import { effectiveSubtotal, type OrderRecord } from '../../../records/order'
import { decimal, isAmount, type Loose } from '../../../records/readers'
import { slashDeliveryCharges } from '../../../services/cart/deliveryRules'
import { fixDecimalPoints, isValidNumber, isValidVal } from '../../../services/texts/commonUtils'

export type BillLine = {
  label: string
  amount: string
  isGreen?: boolean
  /** What is charged as a rule, struck through */
  struck?: string
  hasTaxes?: boolean
}

/** What the bill says of money coming back: it isn't part of the total. */
export type Cashback = { label: string; amount: string }

const isCharge = (value: Loose) => isAmount(value) && decimal(value) !== 0
const rupees = (value: Loose) => `${rupeeSymbol}${value}`
const minus = (value: Loose) => `- ${rupeeSymbol}${value}`

/** What delivery would cost, when this order gets it for nothing. */
function waivedDelivery(order: OrderRecord, orderType: number): Loose {
  const isFree = !isCharge(order.deliveryCharges)
  return isFree && orderType === ORDER_TYPES.DELIVERY ? slashDeliveryCharges(order) : null
}

/** All that the order saves, delivery included; 0 when there is nothing to tell. */
export function orderSaving(order: OrderRecord, orderType: number): number {
  return decimal(order.grandSaving) + decimal(waivedDelivery(order, orderType))
}

export function billLines(order: OrderRecord, orderType: number, walletName?: string): BillLine[] {
  const { subTotal, discount, wallet_amount: coins, paid_via_package: packs } = order
  const lines: BillLine[] = []
  const add = (isShown: unknown, line: BillLine) => isShown && lines.push(line)
  add(isAmount(subTotal), { label: 'Subtotal', amount: rupees(subTotal) })
  add(isValidNumber(coins), { label: `${walletName || 'Wallet'} Applied`, amount: minus(coins), isGreen: true })
  add(isCharge(discount), { label: 'Discount', amount: minus(discount), isGreen: true })
  add(isValidNumber(packs), { label: 'Package', amount: minus(packs), isGreen: true })
  add(isAmount(subTotal) && (isCharge(discount) || isValidNumber(coins)), {
    label: 'Effective Subtotal',
    amount: rupees(fixDecimalPoints(effectiveSubtotal(order))),
  })
  add(orderType === ORDER_TYPES.DELIVERY && isValidVal(order.deliveryAddressId), deliveryLine(order, orderType))
  add(isCharge(order.serviceCharges), { label: 'Service Charges', amount: rupees(order.serviceCharges) })
  add(isCharge(order.packaging_charges), { label: 'Packaging Charges', amount: rupees(order.packaging_charges) })
  add(isCharge(order.taxes), {
    label: 'GST',
    amount: rupees(order.taxes),
    hasTaxes: Boolean(order.taxBreakUp?.length),
  })
  return lines
}

function deliveryLine(order: OrderRecord, orderType: number): BillLine {
  const { deliveryCharges, deliveryDistance } = order
  const isPaid = isValidNumber(deliveryCharges)
  const label =
    isPaid && isValidNumber(deliveryDistance) ? `Delivery Charges | ${deliveryDistance} km` : 'Delivery Charges'
  if (isPaid) return { label, amount: rupees(deliveryCharges) }
  const waived = waivedDelivery(order, orderType)
  return waived
    ? { label, amount: 'FREE', struck: rupees(waived), isGreen: true }
    : { label, amount: 'Yay! Free Delivery', isGreen: true }
}

export function cashbackOf(order: OrderRecord, walletName?: string): Cashback | undefined {
  if (!order.code || !isCashback(order) || !isCharge(order.cashbackvalue)) return undefined
  return {
    label: walletName || 'Cashback',
    amount: walletName ? String(order.cashbackvalue) : rupees(order.cashbackvalue),
  }
}
