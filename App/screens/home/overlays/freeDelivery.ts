import type { StoreData } from '../../../records/outlet'
import { decimal, isOn, type Loose, sameId } from '../../../records/readers'

/** From which amount an outlet delivers free, and how far (km); 0 for none. */
export type FreeDelivery = { outletId: Loose; amount: number; distance: number }

export const noFreeDelivery: FreeDelivery = { outletId: undefined, amount: 0, distance: 0 }

/** An outlet's record that names no amount leaves the one that was known of the same outlet. */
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
  // The rules stay on record where nothing is delivered.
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
 * Tells when the cart reaches free delivery: once, until it has fallen below again. Lines that were there when the home
 * screen opened have been celebrated before.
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
