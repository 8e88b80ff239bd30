import { ORDER_TYPES } from '../../config/brand'
import { isCashback } from '../../records/cart'
import type { OrderRecord } from '../../records/order'
import { decimal, isAmount, isNonZeroAmount, type Loose, sameId } from '../../records/readers'
import { slashDeliveryCharges } from '../cart/deliveryRules'
import { fixDecimalPoints, isValidNumber } from '../texts/commonUtils'

const nonZero = (amount: Loose) => (isNonZeroAmount(amount) ? amount : undefined)

export type BillFacts = ReturnType<typeof billFacts>

/**
 * What the bill of an order says, for each screen to write in its own words and order. What isn't charged, and what
 * takes nothing off, is left out. The cart names the order type that is chosen there, since its bill may still be that
 * of the former one.
 */
export function billFacts(order: OrderRecord, orderType: Loose = order.orderType) {
  const subTotal = isAmount(order.subTotal) ? order.subTotal : undefined
  const coins = nonZero(order.wallet_amount)
  const discount = nonZero(order.discount)
  const packs = nonZero(order.paid_via_package)
  const rest = decimal(subTotal) - decimal(coins) - decimal(discount) - decimal(packs)

  const deliveryCharges = nonZero(order.deliveryCharges)
  const isFree = sameId(orderType, ORDER_TYPES.DELIVERY) && !deliveryCharges
  const waivedDelivery = isFree ? nonZero(slashDeliveryCharges(order)) : undefined
  const otherSavings = Math.max(0, decimal(order.grandSaving))
  return {
    subTotal,
    coins,
    discount,
    packs,
    /** What the dishes cost after all that. Packs alone are no reason to tell it. */
    effectiveSubtotal: subTotal !== undefined && (coins || discount) ? fixDecimalPoints(rest) : undefined,
    deliveryCharges,
    deliveryDistance: isValidNumber(order.deliveryDistance) ? order.deliveryDistance : undefined,
    /** What delivery costs as a rule, when this order gets it for nothing */
    waivedDelivery,
    serviceCharges: nonZero(order.serviceCharges),
    packagingCharges: nonZero(order.packaging_charges),
    taxes: nonZero(order.taxes),
    hasTaxBreakup: Boolean(order.taxBreakUp?.length),
    /** What the order's code brings back later: no part of the total, and no saving. */
    cashback: order.code && isCashback(order) ? nonZero(order.cashbackvalue) : undefined,
    otherSavings,
    /** All that the order saves */
    saved: fixDecimalPoints(decimal(waivedDelivery) + otherSavings),
  }
}

export type BillRow = {
  label: string
  amount: string
  isGreen?: boolean
  /** What is charged as a rule, struck through */
  struck?: string
  /** A press tells the taxes one by one. */
  hasTaxes?: boolean
}

/** Writes the rows that bills have in common, with money as the screen writes it. Without an amount there is no row. */
export function createBillRows(formatRupees: (amount: Loose) => string) {
  const chargeRow = (label: string, amount: Loose): BillRow | undefined =>
    amount == null ? undefined : { label, amount: formatRupees(amount) }
  return {
    chargeRow,
    deductionRow: (label: string, amount: Loose): BillRow | undefined =>
      amount == null ? undefined : { label, amount: `- ${formatRupees(amount)}`, isGreen: true },
    taxRow: ({ taxes, hasTaxBreakup }: BillFacts): BillRow | undefined =>
      taxes == null ? undefined : { label: 'GST', amount: formatRupees(taxes), hasTaxes: hasTaxBreakup },
    deliveryRow({ deliveryCharges, deliveryDistance, waivedDelivery }: BillFacts): BillRow {
      const label = 'Delivery Charges'
      if (deliveryCharges)
        return {
          label: deliveryDistance ? `${label} | ${deliveryDistance} km` : label,
          amount: formatRupees(deliveryCharges),
        }
      return waivedDelivery
        ? { label, amount: 'FREE', struck: formatRupees(waivedDelivery), isGreen: true }
        : { label, amount: 'Yay! Free Delivery', isGreen: true }
    },
  }
}
