/*
 * Turns the status of an order into the list of steps that a progress display shows. `orderSteps`
 * builds the common steps, adds "Dispatched" for deliveries, and then ends the list either with
 * the failure or with a last step whose label depends on the order type and on how far the order
 * is.
 */
import { ORDER_TYPES } from '../../config/brand'
import { ORDER_STATUS, type OrderRecord } from '../../records/order'
import { sameId } from '../../records/readers'
import { orderTypeFacts } from '../outlets/orderTypes'

const { RECEIVED, ACCEPTED, PREPARED, DISPATCHED, COMPLETED, REJECTED, CANCELLED } = ORDER_STATUS

export const isDeliveryOrder = (order: Pick<OrderRecord, 'orderType'>) => sameId(order.orderType, ORDER_TYPES.DELIVERY)
export const isPickUpOrder = (order: Pick<OrderRecord, 'orderType'>) => sameId(order.orderType, ORDER_TYPES.SELP_PICKUP)

/**
 * Compares as text, so a status sent as a number matches as well.
 */
const hasStatus = (order: OrderRecord, ...statuses: string[]) => statuses.includes(String(order.deliveryStatus))

export const isRejectedOrCancelled = (order: OrderRecord) => hasStatus(order, REJECTED, CANCELLED)
export const isFinal = (order: OrderRecord) => hasStatus(order, COMPLETED, REJECTED, CANCELLED)

/** Only some pages tell the current step from the following ones, by `isCurrent`. */
export type OrderStep = { label: string; time?: string; isReached: boolean; isCurrent?: boolean; isFailure?: boolean }

function lastLabel(order: OrderRecord, inCarLabel: string): string {
  // A prepared delivery still waits to be dispatched, while for other types "Prepared" already
  // starts the last step.
  const isUnderway = hasStatus(order, DISPATCHED) || (hasStatus(order, PREPARED) && !isDeliveryOrder(order))
  const ending = orderTypeFacts(order.orderType)?.lastStep ?? 'Served'
  // "Picked Up" has no form for being underway, so it stays as it is. For a dispatched delivery
  // whose last step is "Delivered", the label becomes "Delivering" until the order is completed.
  if (!isUnderway || ending === 'Picked Up') return ending
  if (ending === 'Delivered') return 'Delivering'
  return sameId(order.orderType, ORDER_TYPES.IN_CAR) ? inCarLabel : 'Serving'
}

/** A rejected or cancelled order shows only the steps that it has reached. */
export function orderSteps(order: OrderRecord, inCarLabel = 'Serving'): OrderStep[] {
  const isFailed = isRejectedOrCancelled(order)
  const steps: OrderStep[] = [
    { label: 'Received', time: order.invoicedAt, isReached: true },
    { label: 'Accepted', time: order.acceptedTime, isReached: !hasStatus(order, RECEIVED) },
    { label: 'Prepared', time: order.preparedTime, isReached: !hasStatus(order, RECEIVED, ACCEPTED) },
    ...(isDeliveryOrder(order)
      ? [
          {
            label: 'Dispatched',
            time: order.dispatchedTime,
            isReached: !hasStatus(order, RECEIVED, ACCEPTED, PREPARED),
          },
        ]
      : []),
  ]
  // The `isReached` flags only rule out earlier statuses, so a failed order would count as reached
  // everywhere. The recorded times decide instead: cancelled with only an accepted time gives
  // Received, Accepted, Cancelled.
  if (isFailed)
    return [
      ...steps.filter(({ time, label }) => time || label === 'Received'),
      {
        label: hasStatus(order, REJECTED) ? 'Rejected' : 'Cancelled',
        time: order.cancelledTime,
        isReached: true,
        isFailure: true,
      },
    ]
  return [
    ...steps,
    { label: lastLabel(order, inCarLabel), time: order.deliveredTime, isReached: hasStatus(order, COMPLETED) },
  ]
}
