import { ORDER_TYPES, rupeeSymbol } from '../../../config/brand'
import { ORDER_STATUS, type OrderItemDetail, type OrderRecord } from '../../../records/order'
import { decimal, isOn, sameId } from '../../../records/readers'
import { billFacts, type BillRow, createBillRows } from '../../../services/orders/billFacts'
import { isDeliveryOrder, isPickUpOrder, type OrderStep } from '../../../services/orders/orderSteps'
import { canRate } from '../../../services/orders/rateOrder'
import { fixDecimalPoints, formatRupees, isValidVal, joinTexts } from '../../../services/texts/commonUtils'

const { RECEIVED, ACCEPTED, PREPARED, DISPATCHED, CANCELLED } = ORDER_STATUS

type StepStatuses = { pending: string[]; current: string[] }

/** Like `orderSteps`, but marks the current step. */
export function placedSteps(order: OrderRecord): OrderStep[] {
  const isDelivery = isDeliveryOrder(order)
  const isPickUp = isPickUpOrder(order)
  const step = (label: string, time: string | undefined, { pending, current }: StepStatuses): OrderStep => {
    const status = String(order.deliveryStatus ?? '')
    const isCurrent = current.includes(status)
    return { label, time, isCurrent, isReached: !isCurrent && !pending.includes(status) }
  }
  const last = step('', order.deliveredTime, {
    pending: isDelivery ? [RECEIVED, ACCEPTED, PREPARED] : [RECEIVED, ACCEPTED],
    current: isPickUp ? [PREPARED, DISPATCHED] : [DISPATCHED],
  })
  const endings = sameId(order.orderType, ORDER_TYPES.DINEIN) ? ['Served', 'Serving'] : ['Delivered', 'Delivering']
  return [
    step('Received', order.invoicedAt, { pending: [], current: [] }),
    step('Accepted', order.acceptedTime, { pending: [], current: [RECEIVED] }),
    step('Prepared', order.preparedTime, { pending: [RECEIVED], current: [ACCEPTED] }),
    ...(isDelivery
      ? [step('Dispatched', order.dispatchedTime, { pending: [RECEIVED, ACCEPTED], current: [PREPARED] })]
      : []),
    { ...last, label: isPickUp ? 'Picked Up' : endings[last.isCurrent ? 1 : 0] },
  ]
}

export const hasSteps = ({ deliveryStatus }: OrderRecord) => !sameId(deliveryStatus, CANCELLED)

/** A completed order can be rated once. While an order is in progress, the app can be rated instead. */
export function ratingTarget(order: OrderRecord, isRated: boolean): 'order' | 'app' | undefined {
  if (canRate(order)) return isRated ? undefined : 'order'
  const status = Number(order.deliveryStatus ?? '')
  const isOnTheWay = sameId(order.deliveryStatus, DISPATCHED) && isDeliveryOrder(order)
  return status === 0 || status === 1 || isOnTheWay ? 'app' : undefined
}

type Destination = { title: string; text: string; isOutlet?: boolean }

export function destinationOf(order: OrderRecord): Destination | undefined {
  const { addressLine1, addressLine2, locality, city, store_address, store_city, carNumber } = order
  if (isDeliveryOrder(order)) {
    const text = order.deliveryAddressId ? joinTexts(addressLine1, addressLine2, locality, city) : 'No Address Selected'
    return { title: 'Delivery Address', text }
  }
  if (sameId(order.orderType, ORDER_TYPES.IN_CAR))
    return isValidVal(carNumber) ? { title: 'Car Number', text: carNumber! } : undefined
  const title = isPickUpOrder(order) ? 'Pickup Address' : 'Outlet Address'
  return { title, text: joinTexts(store_address, store_city), isOutlet: true }
}

export function tableNote({ orderType, tableNo, deliveryStatus }: OrderRecord): string | undefined {
  if (!sameId(orderType, ORDER_TYPES.DINEIN)) return undefined
  if (tableNo) return sameId(tableNo, 0) ? undefined : `Table Number: ${tableNo}`
  return sameId(deliveryStatus, DISPATCHED) ? 'Please pickp up your order from store counter' : undefined
}

const { chargeRow, deductionRow, taxRow } = createBillRows(formatRupees)

export function placedBill(order: OrderRecord): BillRow[] {
  const { code } = order
  const bill = billFacts(order)
  const rows = [
    chargeRow('Subtotal', bill.subTotal && fixDecimalPoints(bill.subTotal)),
    bill.coins && { label: 'Wallet', amount: `- ${formatRupees(bill.coins)}` },
    deductionRow('Discount', bill.discount),
    deductionRow('Package', bill.packs),
    chargeRow('Effective Subtotal', bill.effectiveSubtotal),
    taxRow(bill),
    isDeliveryOrder(order) &&
      (chargeRow('Delivery', bill.deliveryCharges) ?? {
        label: 'Delivery',
        amount: 'Yay! Free Delivery',
        isGreen: true,
      }),
    chargeRow('Service Charge', bill.serviceCharges),
    chargeRow('Packing Charges', bill.packagingCharges),
    bill.cashback && { label: 'Cashback', amount: `${rupeeSymbol}${bill.cashback}`, isGreen: true },
    code && { label: 'Promo', amount: code, isGreen: true },
  ]
  return rows.filter(row => !!row)
}

/** For example "₹ 109 x 2", and the old price if the item is reduced */
export function unitPrice({ package_item, qty, sp, mrp }: OrderItemDetail): { price: string; struck?: string } {
  const times = isValidVal(qty) ? ` x ${qty}` : ''
  if (isOn(package_item)) return { price: formatRupees(`0${times}`) }
  const price = formatRupees(`${fixDecimalPoints(sp)}${times}`)
  return decimal(mrp) > decimal(sp) ? { price, struck: formatRupees(fixDecimalPoints(mrp)) } : { price }
}
