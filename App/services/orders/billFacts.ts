import { ORDER_TYPES } from '../../config/brand'
import { isCashback } from '../../records/cart'
import type { OrderRecord } from '../../records/order'
import { decimal, isAmount, isNonZeroAmount, type Loose, sameId } from '../../records/readers'
import { slashDeliveryCharges } from '../cart/deliveryRules'
import { fixDecimalPoints, isValidNumber } from '../texts/commonUtils'

const nonZero = (amount: Loose) => (isNonZeroAmount(amount) ? amount : undefined)

export type BillFacts = ReturnType<typeof billFacts>

/**
 * Returns the amounts of a bill, without those that are zero, for screens that add their own texts. The cart passes the
 * chosen order type, because its bill may still have the previous one.
 */
export function billFacts(order: OrderRecord, orderType: Loose = order.orderType) {
  const subTotal = isAmount(order.subTotal) ? order.subTotal : undefined
  const coins = nonZero(order.wallet_amount)
  const discount = nonZero(order.discount)
  const packs = nonZero(order.paid_via_package)
  const remaining = decimal(subTotal) - decimal(coins) - decimal(discount) - decimal(packs)

  const deliveryCharges = nonZero(order.deliveryCharges)
  const isFree = sameId(orderType, ORDER_TYPES.DELIVERY) && !deliveryCharges
  const waivedDelivery = isFree ? nonZero(slashDeliveryCharges(order)) : undefined
  const otherSavings = Math.max(0, decimal(order.grandSaving))
  return {
    subTotal,
    coins,
    discount,
    packs,
    /** The subtotal less coins, discount and packs. Undefined if only packs were used. */
    effectiveSubtotal: subTotal !== undefined && (coins || discount) ? fixDecimalPoints(remaining) : undefined,
    deliveryCharges,
    deliveryDistance: isValidNumber(order.deliveryDistance) ? order.deliveryDistance : undefined,
    /** The usual delivery charge, if this order doesn't pay it */
    waivedDelivery,
    serviceCharges: nonZero(order.serviceCharges),
    packagingCharges: nonZero(order.packaging_charges),
    taxes: nonZero(order.taxes),
    hasTaxBreakup: Boolean(order.taxBreakUp?.length),
    /** Credited later for the promo code, so it is neither part of the total nor a saving */
    cashback: order.code && isCashback(order) ? nonZero(order.cashbackvalue) : undefined,
    otherSavings,
    saved: fixDecimalPoints(decimal(waivedDelivery) + otherSavings),
  }
}

export type BillRow = {
  label: string
  amount: string
  isGreen?: boolean
  /** The usual charge, shown struck through */
  struck?: string
  /** A press shows the taxes one by one. */
  hasTaxes?: boolean
}

/** Creates the rows that all bills have in common. `formatRupees` is the screen's own format. */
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
