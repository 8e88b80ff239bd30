import { isCashback, isFlat, isPercent, paysDelivery, type PromoRecord } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { decimal, type Loose } from '../../records/readers'

/** A promo with its discount on the current amount, and what is still missing to use it */
export type ChosenPromo = PromoRecord & { discount: number; amountNeeded: number }

/**
 * Returns the promos that fit something in the cart. With `deliveryCharges`, it leaves out free delivery if there is
 * nothing to pay for the delivery.
 */
export function getValidPromoList(
  entries: Pick<OrderItemDetail, 'sectionsSlug'>[] | null | undefined,
  promos: PromoRecord[] | null | undefined,
  deliveryCharges?: Loose,
): PromoRecord[] {
  if (!entries?.length) return []
  const slugs = new Set(entries.map(({ sectionsSlug }) => sectionsSlug))
  const fitsItems = ({ valid_cond }: PromoRecord) =>
    !valid_cond || valid_cond.split(',').some(slug => slugs.has(slug.trim()))
  const hasEffect = (promo: PromoRecord) =>
    deliveryCharges === undefined || decimal(deliveryCharges) > 0 || !paysDelivery(promo)
  return (promos ?? []).filter(promo => fitsItems(promo) && hasEffect(promo))
}

/**
 * Returns the promo to suggest for an amount: the one with the highest discount; if none can be used yet, the one that
 * is nearest. Among equals, the one for larger orders, then the first.
 */
export function getMaxDiscountPromo(
  promos: PromoRecord[] | null | undefined,
  amount: number,
): { maxDiscountPromo?: ChosenPromo } {
  const offers = (promos ?? []).map(promo => {
    const minimum = minimumOf(promo)
    const missing = minimum - amount
    return { promo, minimum, missing: missing > 0 ? missing : 0, discount: discountOf(promo, amount) }
  })
  const reached = offers.filter(({ minimum }) => amount >= minimum)
  const best =
    reached.length > 0
      ? firstBest(reached, (a, b) => a.discount - b.discount || a.minimum - b.minimum)
      : firstBest(offers, (a, b) => b.missing - a.missing || a.discount - b.discount)
  if (!best) return {}
  return { maxDiscountPromo: { ...best.promo, discount: best.discount, amountNeeded: best.missing } }
}

/** A minimum that isn't a number can't be reached. */
const minimumOf = ({ min_order_value: minimum }: PromoRecord) =>
  minimum == null || minimum === '' ? 0 : Number.parseInt(String(minimum), 10)

function discountOf(promo: PromoRecord, amount: number): number {
  const value = decimal(promo.discount_value)
  if (isFlat(promo)) return value
  if (!isPercent(promo) && !isCashback(promo)) return 0
  const discount = (value / 100) * amount
  // An empty cap is a cap of 0, a missing one is no cap.
  return promo.max_discount_amount === undefined ? discount : Math.min(discount, decimal(promo.max_discount_amount))
}

const firstBest = <Offer>(offers: Offer[], compare: (a: Offer, b: Offer) => number): Offer | undefined =>
  offers.reduce<Offer | undefined>((best, next) => (best && !(compare(next, best) > 0) ? best : next), undefined)
