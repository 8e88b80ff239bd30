import type { StoreData } from '../../records/outlet'
import { decimal, isOn, type Loose, wholeNumber } from '../../records/readers'
import { nextAvailableText } from '../../services/outlets/openingHours'
import { outletDeliveryTime } from '../../services/outlets/outletDeliveryTime'
import { isValidVal } from '../../services/texts/commonUtils'

/** The list that shows the card: all outlets, those of a place, those near a position, or search results */
export type OutletListKind = 'all' | 'place' | 'near' | 'search'

export const OUTLET_CLOSED = 'Outlet is closed at the moment'
const NO_ORDERS = 'Not accepting orders at the moment'
const NO_DELIVERY = 'Delivery not available at your location'

const isOff = (flag: Loose) => String(flag) === '0'

/** Returns what keeps the customer from ordering there, or undefined. */
export function outletWarning(outlet: StoreData, list: OutletListKind): string | undefined {
  const takesBills = isOn(outlet.tessara_pay)
  if (isOn(outlet.outlet_closed)) {
    if (!takesBills) return OUTLET_CLOSED
    // An outlet where bills are paid can be chosen even if it is closed, so the card says when it opens.
    return isValidVal(outlet.onlineOrdersStartHours) ? nextAvailableText(outlet) : NO_ORDERS
  }
  const noOrderType = isOff(outlet.onlineOrdersSelfPickup) && isOff(outlet.onlineOrdersDelivery)
  const noOrders = isOff(outlet.onlineOrders)
  if (!noOrderType && !noOrders && !isTooFar(outlet)) return undefined
  if (noOrderType && (list === 'place' || list === 'near')) return NO_ORDERS
  if (noOrders && !takesBills) return OUTLET_CLOSED
  return noOrderType ? NO_ORDERS : NO_DELIVERY
}

const isTooFar = ({ onlineDeliveryRadius, distance }: StoreData) =>
  isValidVal(onlineDeliveryRadius) && isValidVal(distance) && wholeNumber(onlineDeliveryRadius) < decimal(distance)

/** Returns empty text if the outlet doesn't deliver or has no delivery time. */
export const deliveryTime = (outlet: StoreData): string =>
  isOn(outlet.onlineOrdersDelivery) ? outletDeliveryTime(outlet, 'mins') : ''

/** Returns whole stars, or undefined if the outlet has no rating. */
export function outletStars({ avg_rating, rating_count }: StoreData, list: OutletListKind): number | undefined {
  if (isValidVal(avg_rating) && (list !== 'place' || isValidVal(rating_count))) return Math.round(decimal(avg_rating))
  return list === 'place' && isValidVal(rating_count) ? 5 : undefined
}

/** Marks the first outlet of each city, where the list shows the city's name as a heading. */
export const withCityHeadings = (outlets: StoreData[]): StoreData[] =>
  outlets.map((outlet, index) => ({
    ...outlet,
    showCityName: (outlet.city ?? '') !== (outlets[index - 1]?.city ?? ''),
  }))
