/*
 * Lets customers follow and rate orders they have placed, check refunds and raise concerns.
 * Handlers about a single order are wrapped in withPlacedOrder, which finds the order for the
 * customer of the request and refuses before the handler runs if there is none. Ratings are
 * written onto the order itself, where viewRating reads them back.
 */
import { sameId, wholeNumber } from '../../App/records/readers'
import { customerOf, forCustomer, signedOut } from '../data/state'
import { priceOrder } from '../ordering/bill'
import { type Order, orderOf, placedOrders } from '../ordering/orders'
import { isRejectedOrCancelled, isDelivery, isRefunded, riderOf, summaryOf } from '../ordering/orderSteps'
import { done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { get, post, type Route } from '../shared/router'

const PAGE_SIZE = 10

/** Handles a request about one of the customer's placed orders. */
const withPlacedOrder = (handle: (order: Order, request: SandboxRequest) => unknown) => (request: SandboxRequest) => {
  // A missing order and one that is still a cart get the same refusal.
  const order = orderOf(customerOf(request), request.fields.orderId)
  return order?.isPlaced ? handle(order, request) : refuse('We can’t find this order.')
}

const trackRider = withPlacedOrder(order => {
  if (!isDelivery(order)) return refuse('This order has no rider.')
  const { point, minutes } = riderOf(order)
  // Splitting an empty name gives [''], so without a rider both names are empty strings.
  const [firstName = '', lastname = ''] = order.riderName.split(' ')
  // Until the rider has a position, both coordinates are 0.
  const riderPosition = { riderLat: point?.latitude ?? 0, riderLong: point?.longitude ?? 0 }
  return done({
    deatils: order.riderName ? [{ deliveryStatus: order.deliveryStatus, ...riderPosition, firstName, lastname }] : [],
    est_time: minutes,
  })
})

/**
 * Takes exactly one digit from 1 to 5, so '0', '10', '4.5' and a missing value all fail.
 */
const isStar = (text = '') => /^[1-5]$/.test(text)

const rateOrder = withPlacedOrder((order, { fields }) => {
  // A star that wasn't sent becomes '0', which isStar rejects. The delivery star is required for
  // deliveries alone; other orders may keep '0' there.
  const { food_rating: food = '0', app_rating: app = '0', delivery_rating: delivery = '0', reviews } = fields
  if (!isStar(food) || !isStar(app) || (isDelivery(order) && !isStar(delivery)))
    return refuse('Some stars are missing.', { desc: 'Please rate everything that is asked for.' })
  order.ratings = { food, app, delivery, comments: reviews ?? '' }
  // The food stars also become the order's single rating. viewRating falls back to that one for
  // orders that have a rating but no separate stars.
  order.rating = food
  return done({ msg: 'Thank you!', desc: 'Your words reach the kitchen today.' })
})

/**
 * The same list is offered by getConcernType and checked by raiseConcern, so a new type needs an
 * entry here and nothing else.
 */
const concernTypes = [
  { id: '1', name: 'An order' },
  { id: '2', name: 'An outlet' },
  { id: '3', name: 'Something else' },
]

/** Placed orders: tracking, refunds, ratings and concerns. */
export const orderRoutes: Route[] = [
  get(
    'pay/getOrderInfo',
    forCustomer((customer, { fields }) => {
      // Pages count from 1, and lower numbers are treated as 1. Page 3 starts at (3 - 1) * 10 = 20
      // and covers entries 20 to 29; past the end, slice gives an empty page.
      const start = (Math.max(1, wholeNumber(fields.page)) - 1) * PAGE_SIZE
      const page = placedOrders(customer).slice(start, start + PAGE_SIZE)
      // Pricing happens after the cut, so at most ten orders are priced for a request.
      return done({ rows: page.map(order => summaryOf(order, priceOrder(order).order.totalAmt)) })
    }),
  ),
  get('client/getOrderRiderTracking', trackRider),
  get(
    'client/getDeliveryOTP',
    withPlacedOrder(({ deliveryOTP }) => (deliveryOTP ? done({ otp: deliveryOTP }) : refuse('There is no code yet.'))),
  ),
  get(
    'razorpay/checkRefundStatusViaApp',
    withPlacedOrder(order =>
      isRefunded(order)
        ? done({ refund_details: { refundId: `rfnd_${order.orderId}`, refundStatus: 'Processed' } })
        : refuse(isRejectedOrCancelled(order) ? 'Your refund is on its way.' : 'There is no refund for this order.'),
    ),
  ),
  get(
    'client/viewRating',
    withPlacedOrder(({ rating, ratings }) =>
      done({
        rating_details: {
          food_rating: ratings?.food ?? (rating || '0'),
          app_rating: ratings?.app ?? (rating || '0'),
          delivery_rating: ratings?.delivery ?? (rating || '0'),
          rating_comments: ratings?.comments ?? '',
        },
      }),
    ),
  ),
  post('client/submitRating', rateOrder),
  get('support/getConcernType/:parent/:contactMappingId', () => done({ concern_types: concernTypes })),
  post('support/raiseConcern/:parent/:contactMappingId/:outlet', request => {
    const { concernType, concern_details } = request.fields
    if (!customerOf(request)) return signedOut
    // The type must be one of those offered, and a text of nothing but spaces counts as empty.
    if (!concernTypes.some(({ id }) => sameId(id, concernType)) || !concern_details?.trim())
      return refuse('Please tell us what it is about.')
    return done({ msg: 'We have your message. We will call you back today.' })
  }),
]
