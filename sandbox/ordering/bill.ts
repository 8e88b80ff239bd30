import type { CartResponse } from '../../App/records/cart'
import type { OrderItemDetail, OrderRecord } from '../../App/records/order'
import { type StoreData, hidesWallet } from '../../App/records/outlet'
import { decimal, isOn, wholeNumber } from '../../App/records/readers'
import { menuFeed, referenceTo } from '../data/menuFeed'
import { findOutlet, outletRecord, state } from '../data/state'
import { isOpen } from '../shared/hours'
import { kilometres } from '../shared/places'
import { COIN_NAME, coinsOf, usableCoins } from './coins'
import { freeLine, linesOf } from './lines'
import type { Order, Priced } from './orders'
import { stepsOf } from './placed'
import { promoEffect, promoRefusal } from './promoRules'
import { slotDays } from './slots'

const DELIVERY = 1
const DINE_IN = 3
const FREE_DISH = '2201'
const GST = 0.05

const money = (amount: number) => String(Math.round(amount * 100) / 100)
const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** What it costs to bring this order to its address, and what the order lacks to get it for nothing. */
function deliveryOf(order: Order, outlet: StoreData, subTotal: number) {
  if (order.orderType !== DELIVERY || !order.address) return { charge: 0, missing: 0, distance: '' }
  const distance = kilometres(outlet, order.address)
  const rules = (outlet.dynamic_delivery_rules ?? []).filter(
    rule => decimal(rule.distance_start_limit) <= distance && distance <= decimal(rule.distance_end_limit),
  )
  const flat = isOn(outlet.dynamic_rules)
    ? rules
    : [{ delivery_charge: FLAT_CHARGE }, { delivery_charge: '0', eligible_order_amt: outlet.onlineOrdersMinValue }]
  const open = flat.filter(rule => decimal(rule.eligible_order_amt) <= subTotal)
  const charge = Math.min(...open.map(rule => decimal(rule.delivery_charge)))
  const free = flat.find(rule => decimal(rule.delivery_charge) === 0)
  const missing = free ? Math.max(0, decimal(free.eligible_order_amt) - subTotal) : 0
  return { charge: Number.isFinite(charge) ? charge : 0, missing, distance: distance.toFixed(1) }
}
const FLAT_CHARGE = '40'

/** Boxes and bags, by how much there is to pack. */
const packaging = (order: Order, units: number) => (order.orderType === DINE_IN ? 0 : Math.min(30, 5 + 5 * units))

/** One outlet hasn't moved to payments in the app yet. */
const paysOnWebPage = ({ id }: StoreData) => id === '442'

/** Prices an order as it stands. A promo that no longer fits goes. */
export function priceOrder(order: Order): Priced {
  if (order.bill) return order.bill
  const outlet = findOutlet(order.businessId)!
  const lines = linesOf(order, outlet)
  const subTotal = sum(lines.map(line => decimal(line.subTotal)))
  const promo = state.promos.find(({ code }) => code === order.code)
  if (!order.isPlaced && (!promo || promoRefusal(promo, lines, subTotal))) order.code = ''

  const { discount, cashback, freeItem } = promoEffect(order.code ? promo : undefined, subTotal)
  const coins = order.usesCoins && !order.code ? usableCoins(order.customer, subTotal) : 0
  const { charge, missing, distance } = deliveryOf(order, outlet, subTotal)
  const boxes = packaging(order, order.units.length)
  const taxed = subTotal - discount - coins + boxes
  const taxes = isOn(outlet.aiFlag) ? 0 : Math.round(taxed * GST * 100) / 100
  const half = money(taxes / 2)
  const saved = discount + sum(lines.map(line => decimal(line.saving_total)))
  const takesCoins = !hidesWallet(outlet)
  const { address } = order
  const record: OrderRecord = {
    orderId: order.orderId,
    orderType: order.orderType,
    totalQty: String(order.units.length),
    comments: order.comments,
    businessId: order.businessId,

    ...switchesOf(outlet),
    deliveryAddressId: address?.deliveryAddressId ?? '',
    addressLine1: address?.addressLine1 ?? '',
    addressLine2: address?.addressLine2 ?? '',
    locality: address?.locality ?? '',
    city: address?.city ?? '',
    delLat: address?.latitude ?? '',
    delLong: address?.longitude ?? '',
    deliveryDistance: distance,
    dynamic_rules: outlet.dynamic_rules,
    dynamic_delivery_rules: outlet.dynamic_delivery_rules,
    onlineOrdersDeliveryCharges: FLAT_CHARGE,
    onlineDeliveryTime: outlet.onlineDeliveryTime,
    amount_add_for_free_del: money(missing),

    slotsAvailable: order.orderType === DINE_IN ? 0 : 1,
    deliver_now_option: isOpen(outlet) ? 1 : 0,
    slotsDetails: slotDays(outlet),
    slotDate: order.slotDate,
    slotId: order.slotId,

    subTotal: money(subTotal),
    discount: money(discount),
    discount_type: order.code ? promo?.discount_type : '',
    code: order.code,
    cashbackvalue: money(cashback),
    cashbackMsg: cashback ? `₹${cashback} come back as ${COIN_NAME} when your order is complete` : '',
    paid_via_package: '0',
    deliveryCharges: money(charge),
    serviceCharges: '0',
    packaging_charges: money(boxes),
    taxes: money(taxes),
    taxBreakUp: taxes
      ? [
          { title: 'CGST (2.5%)', value: half },
          { title: 'SGST (2.5%)', value: money(taxes - Number(half)) },
        ]
      : [],
    totalAmt: money(taxed + taxes + charge),
    grandSaving: money(saved),

    wallet: takesCoins ? '1' : '0',
    wallet_as_payment_mode: '0',
    wallet_total: money(coinsOf(order.customer)),
    wallet_amount: money(coins),
    walletName: COIN_NAME,
    wallet_rule: 'Coins pay up to a fifth of your order',

    ...order.gift,
    carNumber: order.carNumber,
    tableNo: order.tableNo,
    baggage_flag: '0',
    payment_native: paysOnWebPage(outlet) ? '0' : '1',
  }
  return { order: record, lines: freeItem ? [...lines, ...freeLine(FREE_DISH)] : lines }
}

export const switchesOf = (outlet: StoreData) => ({
  onlineOrdersDelivery: outlet.onlineOrdersDelivery,
  onlineOrdersSelfPickup: outlet.onlineOrdersSelfPickup,
  dineInOrders: outlet.dineInOrders,
  inCarOrders: outlet.inCarOrders,
  onlineDeliveryOn: outlet.onlineDeliveryOn,
})

/** Why the cart can't be ordered as it is. */
function problemOf(order: Order, lines: OrderItemDetail[]): string {
  const outlet = findOutlet(order.businessId)!
  if (!isOpen(outlet)) {
    const hour = wholeNumber(outlet.onlineOrdersStartHours)
    return `${outletRecord(outlet).name} is closed now. It opens at ${hour % 12 || 12} ${hour < 12 ? 'AM' : 'PM'}.`
  }
  if (lines.some(({ itemStatus }) => itemStatus === 0)) return 'Some dishes are sold out. Please remove them.'
  return ''
}

/** What goes well with what is there already: a drink, a dip, something sweet. */
function suggestionsFor(order: Order, lines: OrderItemDetail[]) {
  const sections = new Set(lines.map(({ sectionId }) => String(sectionId)))
  const offered = (menuFeed(findOutlet(order.businessId)!).rows?.menu ?? []).flatMap(({ items = [] }) => items)
  return ['1802', '2103', '2201', '1902', '2101', '1806']
    .flatMap(id => offered.filter(item => String(item.id) === id && !sections.has(String(item.sectionId))))
    .map(referenceTo)
}

/** An order as the platform answers with it: the cart, or a placed one with its steps. */
export function cartReply(order: Order): CartResponse {
  const { order: record, lines } = priceOrder(order)
  if (order.isPlaced)
    return { status: 1, rows: { orderDetails: [{ ...record, ...stepsOf(order) }], orderItemDetails: lines } }
  const problem = problemOf(order, lines)
  return {
    status: 1,
    rows: {
      orderDetails: [record],
      orderItemDetails: lines,
      suggestions: lines.length ? suggestionsFor(order, lines) : [],
      promoCodes: state.promos,
      validation: { status: problem ? '0' : '1', msg: problem },
    },
  }
}
