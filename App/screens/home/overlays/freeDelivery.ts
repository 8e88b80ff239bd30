import type { StoreData } from '../../../records/outlet'
import { decimal, isOn, type Loose, sameId } from '../../../records/readers'

/** The order amount from which an outlet delivers free, and the maximum distance in km. 0 means none. */
export type FreeDelivery = { outletId: Loose; amount: number; distance: number }

export const noFreeDelivery: FreeDelivery = { outletId: undefined, amount: 0, distance: 0 }

/** If the outlet's record has no amount, returns what is `known` of the same outlet. */
export function freeDeliveryOf(outlet: StoreData | '' | null, known: FreeDelivery): FreeDelivery {
  if (!outlet) return noFreeDelivery
  const {
    id: outletId,
    onlineOrdersDelivery,
    onlineDeliveryOn,
    dynamic_rules,
    dynamic_delivery_rules = [],
    onlineOrdersMinValue,
  } = outlet
  // Outlets that don't deliver may still have rules.
  if (sameId(onlineOrdersDelivery, 0) || sameId(onlineDeliveryOn, 0)) return { ...noFreeDelivery, outletId }
  const free = isOn(dynamic_rules)
    ? dynamic_delivery_rules.find(({ delivery_charge }) => sameId(delivery_charge, 0))
    : undefined
  if (free) return { outletId, amount: decimal(free.eligible_order_amt), distance: decimal(free.distance_end_limit) }
  if (!isOn(dynamic_rules) && onlineOrdersMinValue)
    return { outletId, amount: decimal(onlineOrdersMinValue), distance: 0 }
  return sameId(outletId, known.outletId) ? known : { ...noFreeDelivery, outletId }
}

type CartState = { lineCount: number; total: number; amount: number }

/**
 * Returns a function that tells when the cart reaches free delivery: once, and again after the total has fallen below
 * the amount. Lines from before the start don't count until the cart grows.
 */
export function watchFreeDelivery(linesAtStart: number) {
  let isUnlocked = false
  let hasGrown = false
  let lastTotal = 0
  return function isReached({ lineCount, total, amount }: CartState, mayCelebrate: boolean): boolean {
    if (lineCount === 0) {
      isUnlocked = false
      lastTotal = 0
      return false
    }
    hasGrown ||= lineCount > linesAtStart
    if (amount <= 0 || total === lastTotal) return false
    lastTotal = total
    if (total < amount) isUnlocked = false
    if (total < amount || isUnlocked || !hasGrown || !mayCelebrate) return false
    isUnlocked = true
    return true
  }
}
