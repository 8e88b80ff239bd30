import { ORDER_STATUS, type OrderRecord, type OrderSummary } from '../../App/records/order'
import { isOn } from '../../App/records/readers'
import { findOutlet } from '../data/state'
import { dateTimeText, now } from '../shared/clock'
import { kilometres, type Place } from '../shared/places'
import type { Order } from './orders'
import { type MapPoint, streetWay } from './streetWay'

const DELIVERY = 1
/** How many seconds after its payment an order reaches each step: quick enough to be watched. */
const steps = { accepted: 20, prepared: 75, dispatched: 120, completed: 420 }

const secondsOf = ({ placedAt }: Order) => (now().getTime() - placedAt) / 1000

export function statusOf(order: Order): string {
  if (order.endedAs) return order.endedAs
  const seconds = secondsOf(order)
  if (seconds >= steps.completed) return ORDER_STATUS.COMPLETED
  if (seconds >= steps.dispatched) return ORDER_STATUS.DISPATCHED
  if (seconds >= steps.prepared) return ORDER_STATUS.PREPARED
  return seconds >= steps.accepted ? ORDER_STATUS.ACCEPTED : ORDER_STATUS.RECEIVED
}

export const isRunning = (order: Order) =>
  order.isPlaced &&
  !([ORDER_STATUS.COMPLETED, ORDER_STATUS.REJECTED, ORDER_STATUS.CANCELLED] as string[]).includes(statusOf(order))

const hasRider = (order: Order) => order.orderType === DELIVERY && secondsOf(order) >= steps.prepared && !order.endedAs
/** The customer shows it at the door. */
const codeOf = ({ orderId }: Order) => String((Number(orderId) * 7919) % 10_000).padStart(4, '0')
export const deliveryCode = (order: Order) => (hasRider(order) ? codeOf(order) : '')

/** What a placed order tells beside its bill. */
export function stepsOf(order: Order): OrderRecord {
  const outlet = findOutlet(order.businessId) ?? {}
  const reached = (seconds: number) =>
    !order.endedAs && secondsOf(order) >= seconds ? dateTimeText(new Date(order.placedAt + seconds * 1000)) : ''
  return {
    businessId: outlet.id,
    businessName: outlet.name,
    phone: outlet.contactNumber,
    store_address: outlet.address,
    store_locality: outlet.locality,
    store_city: outlet.city,
    latitude: outlet.latitude,
    longitude: outlet.longitude,
    deliveryStatus: statusOf(order),
    invoicedAt: dateTimeText(new Date(order.placedAt)),
    acceptedTime: reached(steps.accepted),
    preparedTime: reached(steps.prepared),
    dispatchedTime: reached(steps.dispatched),
    deliveredTime: reached(steps.completed),
    cancelledTime: order.endedAs ? dateTimeText(new Date(order.placedAt + 60_000)) : '',
    delivery_time: String(Math.round(steps.completed / 60)),
    riderName: hasRider(order) ? 'Ganesh' : '',
    riderNo: hasRider(order) ? '9000045501' : '',
    deliveryOTP: deliveryCode(order),
    paymentMode: order.paymentMode,
    pg: order.paymentMode === 'COD' ? 'cod' : 'razorpay',
    transaction_id: order.transactionId,
    rating: '',
  }
}

/** Where the rider is after this share of the way */
function pointOnWay(from: Place, to: Place, share: number): MapPoint {
  const way = streetWay(from, to)
  const lengths = way.slice(1).map((point, index) => kilometres(way[index], point))
  let left = share * lengths.reduce((sum, length) => sum + length, 0)
  for (const [index, length] of lengths.entries()) {
    const [a, b] = [way[index], way[index + 1]]
    if (left <= length) {
      const part = length ? left / length : 0
      return {
        latitude: a.latitude + (b.latitude - a.latitude) * part,
        longitude: a.longitude + (b.longitude - a.longitude) * part,
      }
    }
    left -= length
  }
  return way.at(-1)!
}

/** Where the rider is, and how many minutes are left. Nothing before the pizza is on its way. */
export function riderOf(order: Order) {
  if (statusOf(order) !== ORDER_STATUS.DISPATCHED || order.orderType !== DELIVERY || !order.address) return undefined
  const seconds = secondsOf(order)
  const share = (seconds - steps.dispatched) / (steps.completed - steps.dispatched)
  const { latitude, longitude } = pointOnWay(findOutlet(order.businessId) ?? {}, order.address, share)
  return { latitude, longitude, minutes: Math.ceil((steps.completed - seconds) / 60) }
}

/** A line in the list of past orders */
export function summaryOf(order: Order, total: OrderRecord['totalAmt']): OrderSummary {
  const outlet = findOutlet(order.businessId) ?? {}
  return {
    id: order.orderId,
    orderType: order.orderType,
    deliveryStatus: statusOf(order),
    startTime: dateTimeText(new Date(order.placedAt)),
    total,
    locality: outlet.locality,
    city: outlet.city,
    businessId: order.businessId,
    rating: '',
    re_order: isOn(outlet.onlineOrders) ? '1' : '0',
  }
}

/** An order under way, as the home feed shows it */
export const runningOrder = (order: Order): OrderRecord => ({
  orderId: order.orderId,
  orderType: order.orderType,
  tableNo: order.tableNo,
  ...stepsOf(order),
  riderFlow: '1',
  storeContactDetails: findOutlet(order.businessId)?.contactNumber,
  re_order: '1',
})
