import { givesFreeItem, isCashback, isFlat, isPercent, paysDelivery, type PromoRecord } from '../../App/records/cart'
import type { OrderItemDetail } from '../../App/records/order'
import { decimal, wholeNumber } from '../../App/records/readers'

type PromoEffect = { discount: number; cashback: number; freeItem: boolean; deliveryOff: number }

/** Only for the first order */
export const FIRST_ORDER_CODE = 'WELCOME50'

/** Returns what a promo code gives for an amount. A percentage has a maximum. */
export function promoEffect(promo: PromoRecord | undefined, amount: number, deliveryCharge = 0): PromoEffect {
  const value = decimal(promo?.discount_value)
  const cap = promo?.max_discount_amount
  const share = Math.min((value / 100) * amount, cap === undefined ? Infinity : decimal(cap))
  return {
    discount: isPercent(promo) ? Math.round(share) : isFlat(promo) ? Math.min(value, amount) : 0,
    cashback: isCashback(promo) ? Math.round(share) : 0,
    freeItem: givesFreeItem(promo),
    deliveryOff: promo && paysDelivery(promo) ? deliveryCharge : 0,
  }
}

/** Returns undefined if the promo code can be used. */
export function promoRefusal(
  promo: PromoRecord,
  lines: OrderItemDetail[],
  amount: number,
  deliveryCharge: number,
): string | undefined {
  const sections = promo.valid_cond?.split(',').map(slug => slug.trim()) ?? []
  const fits = !promo.valid_cond || lines.some(({ sectionsSlug }) => sections.includes(sectionsSlug ?? ''))
  if (!fits) return `${promo.code} is for other dishes than those in your cart.`
  const missing = wholeNumber(promo.min_order_value) - amount
  if (missing > 0) return `Add dishes worth ₹${Math.ceil(missing)} more to use ${promo.code}.`
  const hasEffect = !paysDelivery(promo) || deliveryCharge > 0
  return hasEffect ? undefined : `${promo.code} pays for delivery, and this order has none to pay.`
}
