/*
 * Chooses the words that describe an order's state: a title, a longer text and a one-word form for
 * lists. statusTitle and statusText work on the same OrderFacts and test the cases in a fixed
 * order with early returns, so each line may assume that the states above it are ruled out.
 * Statuses are turned into text before they are compared, since they can arrive as numbers. Slots,
 * rider, arrival time and the server's own milestone texts refine the result.
 */
import { ORDER_STATUS, isRated, type OrderMilestone, type OrderRecord, type RiderDetails } from '../../records/order'
import { type Loose, sameId, wholeNumber } from '../../records/readers'
import { isDeliveryOrder, isFinal, isPickUpOrder } from '../../services/orders/orderSteps'
import { orderTypeFacts } from '../../services/outlets/orderTypes'
import { slotOf } from './orderBill'

const { RECEIVED, ACCEPTED, PREPARED, DISPATCHED, COMPLETED, REJECTED } = ORDER_STATUS

/** An order and its rider, as far as they are known */
export type OrderFacts = {
  order: OrderRecord
  milestones?: OrderMilestone[]
  /** A rider is assigned or on the way. */
  hasRider: boolean
  rider?: RiderDetails
  /** In minutes. "0" means arriving, "" unknown. */
  eta: string
  /** The server can't track the rider of this order. */
  hasNoLivePosition: boolean
}

const hasEta = (eta: string) => eta !== ''
/**
 * The check for a known time comes first, so that an empty one is never judged as a number. "1"
 * and "0" count as almost there, "2" doesn't.
 */
const isAlmostThere = ({ eta, hasNoLivePosition }: OrderFacts) =>
  hasEta(eta) && wholeNumber(eta) <= 1 && !hasNoLivePosition

/**
 * The name on the order wins over the rider details; if only a first or last name is known, it
 * stands without a stray space.
 */
export const riderName = ({ order, rider }: OrderFacts, fallback = 'Rider') =>
  order.riderName || [rider?.firstName, rider?.lastname].filter(Boolean).join(' ') || fallback

const milestoneOf = ({ order, milestones }: OrderFacts) =>
  milestones?.find(
    entry => sameId(entry.orderType, order.orderType) && sameId(entry.deliveyStatus, order.deliveryStatus),
  )

export function statusTitle(facts: OrderFacts): string {
  const { order, milestones, hasRider, eta, hasNoLivePosition } = facts
  const status = String(order.deliveryStatus)
  const isDelivery = isDeliveryOrder(order)
  // Once the server has sent milestones, the built-in titles below are not used, even if no entry
  // matches and the title stays empty. Only a rider about to arrive takes precedence, and not for
  // an order that is already final.
  if (milestones) {
    if (isAlmostThere(facts) && !isFinal(order)) return 'Almost there'
    return milestoneOf(facts)?.quickTitle ?? ''
  }
  if (status === COMPLETED) {
    if (isPickUpOrder(order)) return 'Yay! You have picked up your order!'
    return `Yay! Your order has been ${(orderTypeFacts(order.orderType)?.lastStep ?? 'Served').toLowerCase()}!`
  }
  if (status === REJECTED) return 'Sorry! Your order has been rejected'
  if (status === ORDER_STATUS.CANCELLED) return 'Your order has been cancelled'
  if (status === RECEIVED) return 'Order Received'
  // Outlets accept an order hours before its slot.
  if (status === ACCEPTED) return slotOf(order) ? 'Order Accepted' : 'Preparing your order'
  // For orders without delivery, whatever status is left here means prepared: a pick-up with
  // status 2 ends here, while a delivery with status 2 goes on to the rider cases.
  if (status === PREPARED || !isDelivery) return 'Order Prepared'
  if (isAlmostThere(facts)) return 'Almost there'
  // Without a live position no arrival time will come, so the title doesn't keep promising rider
  // details.
  if (hasEta(eta) || hasNoLivePosition) return 'Out for delivery'
  return status === DISPATCHED || hasRider ? 'Fetching rider details...' : ''
}

export function statusText(facts: OrderFacts): string {
  const { order, milestones, hasRider, eta, hasNoLivePosition } = facts
  const status = String(order.deliveryStatus)
  const isDelivery = isDeliveryOrder(order)
  if (status === REJECTED || status === ORDER_STATUS.CANCELLED) return ''
  if (status === COMPLETED)
    return isRated(order) ? 'Thanks for rating your order!' : 'Please rate your ordering experience'
  const isWithRider = isDelivery && (hasRider || status === DISPATCHED)
  // The rider is handled before the milestones, so for a delivery with a rider the texts here
  // replace the server's. A rider can be assigned before dispatch, hence the two wordings.
  if (isWithRider) {
    if (isAlmostThere(facts)) return `${riderName(facts)} is reaching your doorstep shortly`
    if (hasEta(eta) || hasNoLivePosition) {
      const progress = status === DISPATCHED ? 'on the way to deliver' : 'assigned to'
      return `${riderName(facts)} is ${progress} your order`
    }
    return 'Hold on, we are fetching your rider details...'
  }
  if (milestones) return milestoneOf(facts)?.title ?? ''
  if (status === RECEIVED) return 'Yay! Your order is placed successfully'
  if (status === ACCEPTED)
    return slotOf(order)
      ? 'Your order will be prepared for its slot.'
      : 'Your order has been accepted and is being prepared.'
  if (isPickUpOrder(order)) return 'Your order is prepared and waiting to be picked up.'
  return `Your order is prepared and will be ${isDelivery ? 'dispatched' : 'served'} soon.`
}

/** For the list of past orders */
export function shortStatus(deliveryStatus: Loose, order: Pick<OrderRecord, 'orderType'>): string {
  // The order is needed only for the name of its last step; an unknown status gives empty text.
  switch (String(deliveryStatus)) {
    case RECEIVED:
      return 'Received'
    case ACCEPTED:
      return 'Accepted'
    case PREPARED:
      return 'Prepared'
    case DISPATCHED:
      return 'Out for Delivery'
    case COMPLETED:
      return orderTypeFacts(order.orderType)?.lastStep ?? 'Delivered'
    case REJECTED:
      return 'Rejected'
    case ORDER_STATUS.CANCELLED:
      return 'Cancelled'
    default:
      return ''
  }
}
