/*
 * Decides whether an order can be rated, and opens the rating screen with the details that it
 * needs. `openRating` doesn't check `canRate` itself, so callers have to.
 */
import { Screens } from '../../config/Screens'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { isRated, ORDER_STATUS, type OrderToRate } from '../../records/order'
import { type Loose, sameId } from '../../records/readers'

type RatedOrder = {
  orderId?: Loose
  orderType?: Loose
  cart_type?: Loose
  deliveryStatus?: Loose
  rating?: Loose
  businessId?: Loose
  store_locality?: string
  store_city?: string
}

/**
 * Rejected and cancelled orders have other statuses, so they can't be rated.
 */
export const canRate = (order: RatedOrder) => sameId(order.deliveryStatus, ORDER_STATUS.COMPLETED) && !isRated(order)

/** A rating counts for the outlet that served the order. */
export function orderToRate(order: RatedOrder, currentOutletId: Loose): OrderToRate {
  const { orderId, orderType, cart_type, businessId } = order
  // An order without a `businessId` counts as one of the current outlet. With outlet 421 current,
  // an order from 422 gets `pastStoreId` 422 and its locality and city, while one from 421 gets
  // none of these.
  const isElsewhere = businessId != null && !sameId(businessId, currentOutletId)
  return {
    orderId,
    orderType,
    cart_type,
    pastStoreDataRequired: isElsewhere,
    ...(isElsewhere && {
      pastStoreId: businessId,
      pastStoreLocality: order.store_locality,
      pastStoreCity: order.store_city,
    }),
  }
}

export function openRating(order: RatedOrder, rateOrderCallback?: () => void) {
  const outlet = getAppState().currentStoreData
  const pastOrderDetails = orderToRate(order, outlet ? outlet.id : undefined)
  NavigationService.navigate(Screens.RateOrderScreen, { pastOrderDetails, rateOrderCallback })
}
