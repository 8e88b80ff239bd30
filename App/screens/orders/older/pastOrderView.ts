import { ORDER_TYPES, rupeeSymbol } from '../../../config/brand'
import { isCashback } from '../../../records/cart'
import { effectiveSubtotal, ORDER_STATUS, type OrderItemDetail, type OrderRecord } from '../../../records/order'
import { decimal, isAmount, isOn, type Loose, sameId } from '../../../records/readers'
import { isDeliveryOrder, isPickUpOrder, type OrderStep } from '../../../services/orders/orderSteps'
import { canRate } from '../../../services/orders/rateOrder'
import { fixDecimalPoints, isValidNumber, isValidVal, joined } from '../../../services/texts/commonUtils'
import { type BillRow, isCharge, rupees } from '../orderBill'

const { RECEIVED, ACCEPTED, PREPARED, DISPATCHED, CANCELLED } = ORDER_STATUS

type Waiting = { pending: string[]; current: string[] }

/** The steps of a placed order: done, the one that is under way, and those to come. */
export function placedSteps(order: OrderRecord): OrderStep[] {
  const isDelivery = isDeliveryOrder(order)
  const isPickUp = isPickUpOrder(order)
  const step = (label: string, time: string | undefined, { pending, current }: Waiting): OrderStep => {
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

/** A finished order is rated; while one is on its way, the app can be. */
export function rateControl(order: OrderRecord, isRated: boolean): 'order' | 'app' | undefined {
  if (canRate(order)) return isRated ? undefined : 'order'
  const status = Number(order.deliveryStatus ?? '')
  const isComing = sameId(order.deliveryStatus, DISPATCHED) && isDeliveryOrder(order)
  return status === 0 || status === 1 || isComing ? 'app' : undefined
}

type Destination = { title: string; text: string; isOutlet?: boolean }

/** Where the order goes, or where it is to be had */
export function destinationOf(order: OrderRecord): Destination | undefined {
  const { addressLine1, addressLine2, locality, city, store_address, store_city, carNumber } = order
  if (isDeliveryOrder(order)) {
    const text = order.deliveryAddressId ? joined(addressLine1, addressLine2, locality, city) : 'No Address Selected'
    return { title: 'Delivery Address', text }
  }
  if (sameId(order.orderType, ORDER_TYPES.IN_CAR))
    return isValidVal(carNumber) ? { title: 'Car Number', text: carNumber! } : undefined
  const title = isPickUpOrder(order) ? 'Pickup Address' : 'Outlet Address'
  return { title, text: joined(store_address, store_city), isOutlet: true }
}

/** What a dine-in guest has to know */
export function tableNote({ orderType, tableNo, deliveryStatus }: OrderRecord): string | undefined {
  if (!sameId(orderType, ORDER_TYPES.DINEIN)) return undefined
  if (tableNo) return sameId(tableNo, 0) ? undefined : `Table Number: ${tableNo}`
  return sameId(deliveryStatus, DISPATCHED) ? 'Please pickp up your order from store counter' : undefined
}

export function slotTitle(order: OrderRecord): string {
  if (isDeliveryOrder(order)) return 'Delivery Slot'
  return sameId(order.orderType, ORDER_TYPES.IN_CAR) ? 'Time Slot' : 'Pickup Slot'
}

const minus = (amount: Loose) => `- ${rupees(amount)}`

/** The bill above its total */
export function placedBill(order: OrderRecord): BillRow[] {
  const { subTotal, wallet_amount: coins, discount, paid_via_package: packs, cashbackvalue, code } = order
  const earns = isCharge(cashbackvalue) && code && isCashback(order)
  const isFree = !isCharge(order.deliveryCharges)
  const rows: (BillRow | false | undefined | '')[] = [
    isAmount(subTotal) && { label: 'Subtotal', amount: rupees(fixDecimalPoints(subTotal)) },
    isCharge(coins) && { label: 'Wallet', amount: minus(coins) },
    isCharge(discount) && { label: 'Discount', amount: minus(discount), isGreen: true },
    isValidNumber(packs) && { label: 'Package', amount: minus(packs), isGreen: true },
    (isCharge(discount) || isCharge(coins)) && {
      label: 'Effective Subtotal',
      amount: rupees(fixDecimalPoints(effectiveSubtotal(order))),
    },
    isCharge(order.taxes) && {
      label: 'GST',
      amount: rupees(order.taxes),
      hasTaxes: Boolean(order.taxBreakUp?.length),
    },
    isDeliveryOrder(order) && {
      label: 'Delivery',
      amount: isFree ? 'Yay! Free Delivery' : rupees(order.deliveryCharges),
      isGreen: isFree,
    },
    isCharge(order.serviceCharges) && { label: 'Service Charge', amount: rupees(order.serviceCharges) },
    isCharge(order.packaging_charges) && { label: 'Packing Charges', amount: rupees(order.packaging_charges) },
    earns && { label: 'Cashback', amount: `${rupeeSymbol}${cashbackvalue}`, isGreen: true },
    code && { label: 'Promo', amount: code, isGreen: true },
  ]
  return rows.filter(row => !!row)
}

/** The price of one unit, times their number */
export function unitPrice({ package_item, qty, sp, mrp }: OrderItemDetail): { price: string; struck?: string } {
  if (isOn(package_item)) return { price: rupees(`0 x ${qty}`) }
  const price = rupees(`${fixDecimalPoints(sp)} x ${qty}`)
  return decimal(mrp) > decimal(sp) ? { price, struck: rupees(fixDecimalPoints(mrp)) } : { price }
}
