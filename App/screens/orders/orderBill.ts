/*
 * Turns one order record into pieces ready for display: the rows of the bill, the slot text,
 * labelled facts with icons, and a pair of cashback sentences. The functions keep no state and
 * read the order anew on each call; orderFacts uses slotOf for its slot entry. Bill rows and facts
 * that don't apply are first written as falsy values and dropped at the end, so the order of the
 * literals is the order on the screen.
 */
import type { ImageSource } from 'expo-image'
import { ORDER_TYPES, type OrderType } from '../../config/brand'
import { isOutletBill, ORDER_STATUS, type OrderRecord } from '../../records/order'
import { decimal, isOn, isNonZeroAmount, type Loose, sameId } from '../../records/readers'
import { billFacts, type BillRow, createBillRows } from '../../services/orders/billFacts'
import { isRejectedOrCancelled, isDeliveryOrder } from '../../services/orders/orderSteps'
import { getByOrderType, orderTypeFacts, orderTypeName } from '../../services/outlets/orderTypes'
import { fixDecimalPoints, formatRupees } from '../../services/texts/commonUtils'
import { Images } from '../../theme/Images'

const { chargeRow, deductionRow, taxRow, deliveryRow } = createBillRows(formatRupees)

export function orderBillRows(order: OrderRecord, walletName?: string): BillRow[] {
  const { code } = order
  const bill = billFacts(order)
  const isOutletBillOrder = isOutletBill(order)
  // Subtotal 300 with 20 coins and a pack of 129 gives an effective subtotal of 151. An outlet
  // bill has no such row and calls its first row differently.
  const rows = [
    chargeRow(isOutletBillOrder ? 'Bill Amount' : 'Subtotal', bill.subTotal && fixDecimalPoints(bill.subTotal)),
    deductionRow(walletName ? `${walletName} Used` : 'Wallet', bill.coins),
    deductionRow('Discount', bill.discount),
    deductionRow('Package', bill.packs),
    !isOutletBillOrder && chargeRow('Effective Subtotal', bill.effectiveSubtotal),
    isDeliveryOrder(order) && deliveryRow(bill),
    chargeRow('Service Charges', bill.serviceCharges),
    chargeRow('Packaging Charges', bill.packagingCharges),
    code && { label: 'Promo', amount: code, isGreen: true },
    taxRow(bill),
  ]
  return rows.filter(row => !!row)
}

export function slotOf({ slotsAvailable, slotsDetails, slotDate, slotId }: OrderRecord): string {
  // Dates are compared as exact text, while slot ids go through sameId, which also matches a
  // number with its text. A switch that is off, an unknown day or an unknown slot all end in the
  // empty string, which other code reads as "no slot".
  const day = isOn(slotsAvailable) ? slotsDetails?.find(({ date }) => date === slotDate) : undefined
  const slot = day?.slots?.find(({ id }) => sameId(id, slotId))
  // The assertions on day hold because a slot can only have been found through a day.
  return slot
    ? `${[day!.date_dis ?? day!.date, slot.slotName].filter(Boolean).join(' ')} (${slot.startDisplayName} - ${slot.endDisplayName})`
    : ''
}

const orderTypeIcons: Record<OrderType, ImageSource> = {
  [ORDER_TYPES.DELIVERY]: Images.order_type_delivery,
  [ORDER_TYPES.SELP_PICKUP]: Images.order_type_pick_up,
  [ORDER_TYPES.DINEIN]: Images.order_type_dine_in,
  [ORDER_TYPES.IN_CAR]: Images.order_type_in_car,
}

export type OrderFact = { label: string; value: string; icon?: ImageSource }

export function orderFacts(order: OrderRecord): OrderFact[] {
  const isDelivery = isDeliveryOrder(order)
  const isDineIn = sameId(order.orderType, ORDER_TYPES.DINEIN)
  const facts: [string, Loose | false, ImageSource?][] = [
    ['Order Type', orderTypeName(order.orderType), getByOrderType(orderTypeIcons, order.orderType)],
    [orderTypeFacts(order.orderType)?.placedSlot ?? 'Pickup Slot', slotOf(order), Images.delivery_slot_ic],
    ['Gifted to', isDelivery && isOn(order.gift_order) && order.gift_to, Images.gifted_to_ic],
    ['Payment Method', order.paymentMode || 'N/A', Images.payment_method_ic],
    ['Payment Gateway', order.paymentMode !== 'COD' && order.pg, Images.payment_gateway_ic],
    ['Payment ID', order.transaction_id, Images.payment_id_ic],
    ['Table Number', isDineIn && !isOutletBill(order) && order.tableNo, Images.table_no_ic],
    ['Car Number', sameId(order.orderType, ORDER_TYPES.IN_CAR) && order.carNumber, Images.car_no_ic],
  ]
  // Drops facts whose value is false, undefined, empty text or the number 0; the text "0" would
  // stay.
  return facts.flatMap(([label, value, icon]) => (value ? { label, value: String(value), icon } : []))
}

/** Says how many coins the order earns, and when. Undefined if it earns none, or was rejected or cancelled. */
export function cashbackTexts(order: OrderRecord, walletName?: string): [string, string] | undefined {
  const { cashbackvalue, deliveryStatus, orderType } = order
  if (!isNonZeroAmount(cashbackvalue) || !deliveryStatus || isRejectedOrCancelled(order)) return undefined
  const units = walletName || 'Points'
  // The singular is made by cutting the last letter: 1 with "Coins" gives "1 Coin", 2 gives "2
  // Coins". Outlet bills keep the plural even for 1.
  const unit = isOutletBill(order) || decimal(cashbackvalue) > 1 ? units : units.slice(0, -1)
  const ending = (orderTypeFacts(orderType)?.lastStep ?? 'Picked Up').toLowerCase()
  return [
    `Yay! You received ${cashbackvalue} ${unit}`,
    sameId(deliveryStatus, ORDER_STATUS.COMPLETED)
      ? 'Credited to your wallet.'
      : `The ${walletName || 'cashback'} will be credited to your wallet once the order is ${ending}.`,
  ]
}
