/*
 * Reports on orders after payment: the list, the rider, the delivery code and refunds. The routes
 * for a single order go through placedOrder, so an unpaid cart is treated like an order that
 * doesn't exist. Status, rider and code are worked out by the ordering helpers at each request.
 */
import { customerOf } from '../data/state'
import { priceOrder } from '../ordering/bill'
import { orderOf, placedOrders } from '../ordering/orders'
import { deliveryCode, riderOf, statusOf, summaryOf } from '../ordering/placed'
import { done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import type { Route } from '../shared/router'

const PAGE = 10
/**
 * Looks only among the orders of the customer who asks, and drops one that is still a cart.
 */
const placedOrder = (request: SandboxRequest) => {
  const order = orderOf(customerOf(request), request.fields.orderId)
  return order?.isPlaced ? order : undefined
}

/** Placed orders, and how they get on. */
export const orderRoutes: Route[] = [
  {
    method: 'GET',
    path: 'pay/getOrderInfo',
    answer(request) {
      const customer = customerOf(request)
      if (!customer) return refuse('Please sign in to see your orders.')
      // Page 3 starts at (3 - 1) * 10 = 20. A missing page, text, zero or a negative number all
      // lead to page 1.
      const start = (Math.max(1, Number(request.fields.page) || 1) - 1) * PAGE
      const page = placedOrders(customer).slice(start, start + PAGE)
      return done({ rows: page.map(order => summaryOf(order, priceOrder(order).order.totalAmt)) })
    },
  },
  {
    method: 'GET',
    path: 'client/getOrderRiderTracking',
    answer(request) {
      const order = placedOrder(request)
      if (!order || order.orderType !== 1) return refuse('This order has no rider.')
      // There may be no rider yet; position and time are then sent as 0.
      const rider = riderOf(order)
      return done({
        deatils: [
          {
            deliveryStatus: statusOf(order),
            riderLat: rider?.latitude ?? 0,
            riderLong: rider?.longitude ?? 0,
            firstName: 'Ganesh',
            lastname: 'Pawar',
          },
        ],
        est_time: rider?.minutes ?? 0,
      })
    },
  },
  {
    method: 'GET',
    path: 'client/getDeliveryOTP',
    answer(request) {
      const order = placedOrder(request)
      const otp = order && deliveryCode(order)
      return otp ? done({ otp }) : refuse('There is no code yet.')
    },
  },
  { method: 'POST', path: 'client/getOrderReward', answer: () => refuse('No reward for this order.') },
  {
    method: 'GET',
    path: 'razorpay/checkRefundStatusViaApp',
    answer(request) {
      const order = placedOrder(request)
      const refund = { refundId: `rfnd${order?.orderId}`, refundStatus: 'Processed' }
      // A refund needs an order that has ended early or otherwise has endedAs set, and that wasn't
      // paid in cash.
      return order?.endedAs && order.paymentMode !== 'COD' ? done({ refund_details: refund }) : refuse('No refund.')
    },
  },
]
