import type { StoreData } from '../../records/outlet'
import { decimal, isOn, type Loose, wholeNumber } from '../../records/readers'
import { nextAvailableText } from '../../services/outlets/openingHours'
import { outletDeliveryTime } from '../../services/outlets/outletDeliveryTime'
import { isValidVal } from '../../services/texts/commonUtils'

/** Where the card stands: among all outlets, those of a place, those near a point, or in the results of a search. */
export type OutletListKind = 'all' | 'place' | 'near' | 'search'

export const OUTLET_CLOSED = 'Outlet is closed at the moment'
const NO_ORDERS = 'Not accepting orders at the moment'
const NO_DELIVERY = 'Delivery not available at your location'

const isOff = (flag: Loose) => String(flag) === '0'

/** What keeps the customer from ordering there, if anything does. */
export function outletWarning(outlet: StoreData, list: OutletListKind): string | undefined {
  const takesBills = isOn(outlet.tessara_pay)
  // Where bills are paid, it can be chosen all the same: for an order it opens later.
  if (isOn(outlet.outlet_closed))
    return takesBills && isValidVal(outlet.onlineOrdersStartHours) ? nextAvailableText(outlet) : OUTLET_CLOSED
  const noOrderType = isOff(outlet.onlineOrdersSelfPickup) && isOff(outlet.onlineOrdersDelivery)
  const noOrders = isOff(outlet.onlineOrders)
  if (!noOrderType && !noOrders && !isTooFar(outlet)) return undefined
  if (noOrderType && (list === 'place' || list === 'near')) return NO_ORDERS
  if (noOrders && !takesBills) return OUTLET_CLOSED
  return noOrderType ? NO_ORDERS : NO_DELIVERY
}

const isTooFar = ({ onlineDeliveryRadius, distance }: StoreData) =>
  isValidVal(onlineDeliveryRadius) && isValidVal(distance) && wholeNumber(onlineDeliveryRadius) < decimal(distance)

/** Empty when the outlet doesn't deliver or doesn't say how long it takes. */
export const deliveryTime = (outlet: StoreData): string =>
  isOn(outlet.onlineOrdersDelivery) ? outletDeliveryTime(outlet, 'mins') : ''

/** Whole stars, or none at all for an outlet without a rating. */
export function outletStars({ avg_rating, rating_count }: StoreData, list: OutletListKind): number | undefined {
  if (isValidVal(avg_rating) && (list !== 'place' || isValidVal(rating_count))) return Math.round(decimal(avg_rating))
  return list === 'place' && isValidVal(rating_count) ? 5 : undefined
}

/** The outlets with a mark on the first of each city, where its name stands as a heading. */
export const withCityHeadings = (outlets: StoreData[]): StoreData[] =>
  outlets.map((outlet, index) => ({
    ...outlet,
    showCityName: (outlet.city ?? '') !== (outlets[index - 1]?.city ?? ''),
  }))
