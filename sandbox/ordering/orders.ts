import type { DeliveryAddress } from '../../App/records/address'
import type { CartLine, PromoRecord } from '../../App/records/cart'
import type { OrderItemDetail, OrderRecord } from '../../App/records/order'
import { type Loose, sameId, wholeNumber } from '../../App/records/readers'
import { customers, type Customer } from '../data/customers'
import { findOutlet, state } from '../data/state'
import { now } from '../shared/clock'
import { kept } from '../shared/kept'
import { openRecords } from '../shared/openRecords'
import { FIRST_ORDER_CODE } from './promoRules'
import { deliversTo } from './reach'

/** One piece of a line, with an id of its own: a line goes by the id of its first unit. */
export type Unit = { id: string; line: CartLine }

export type Priced = { order: OrderRecord; lines: OrderItemDetail[] }

/** What the platform knows of an order that can still change, and of a placed one. */
export type Order = {
  orderId: string
  customer: string
  businessId: string
  orderType: number
  units: Unit[]
  address?: DeliveryAddress
  /** "0" is as soon as possible, "" none chosen. */
  slotId: string
  slotDate: string
  code: string
  usesCoins: boolean
  carNumber: string
  tableNo: string
  comments: string
  gift: { gift_order: string; gift_to: string; gift_from: string; gift_to_number: string; gift_message: string }
  /** Only a cart can be changed. */
  isPlaced: boolean
  /** When it was placed (ms) and how it was paid */
  placedAt: number
  paymentMode: string
  transactionId: string
  /** What was paid for: later prices and coins change nothing. */
  bill?: Priced
  /** A test or the outlet has ended it. */
  endedAs?: '4' | '5'
}

const noGift = { gift_order: '0', gift_to: '', gift_from: '', gift_to_number: '', gift_message: '' }
const DAY = 24 * 60 * 60_000
/** What a customer who comes every Friday has had lately */
const formerOrders = (): Order[] =>
  [
    ['1605', '1802', '2201'],
    ['1605', '2101'],
    ['1601', '1601', '1902'],
  ].map((items, index) => ({
    orderId: String(609_801 + index),
    customer: '50001',
    businessId: '421',
    orderType: index === 1 ? 2 : 1,
    units: items.map((itemId, unit) => ({
      id: String(3000 + index * 10 + unit),
      line: { itemId, parentItemId: '0', qty: '1', subItems: [] },
    })),
    address: state.addresses['50001']?.[0],
    slotId: '0',
    slotDate: '',
    code: '',
    usesCoins: false,
    carNumber: '',
    tableNo: '',
    comments: '',
    gift: { ...noGift },
    isPlaced: true,
    placedAt: now().getTime() - (3 - index) * 7 * DAY,
    paymentMode: index === 1 ? 'COD' : 'UPI',
    transactionId: index === 1 ? '' : `txn${609_801 + index}`,
  }))

const book = kept<{ orders: Order[]; lastUnit: number }>(() => ({ orders: formerOrders(), lastUnit: 4000 }))

const isOwn = (order: Order, customer: Customer) => order.customer === String(customer.contactMappingId)

export const findOrder = (id: Loose): Order | undefined => book.orders.find(({ orderId }) => sameId(orderId, id))

/** An order by its id, if it is this customer's. */
export function orderOf(customer: Customer | undefined, id: Loose): Order | undefined {
  const order = findOrder(id)
  return order && customer && isOwn(order, customer) ? order : undefined
}

/** The customer's cart at an outlet. There is one at a time. */
export const openCart = (customer: Customer, businessId: Loose): Order | undefined =>
  book.orders.find(order => !order.isPlaced && isOwn(order, customer) && sameId(order.businessId, businessId))

export function startCart(customer: Customer, businessId: Loose, orderType: Loose): Order {
  const order: Order = {
    orderId: String(610_001 + book.orders.filter(({ orderId }) => Number(orderId) > 610_000).length),
    customer: String(customer.contactMappingId),
    businessId: String(businessId),
    orderType: wholeNumber(orderType) || 1,
    units: [],
    address: usualAddress(customer, businessId),
    slotId: '0',
    slotDate: '',
    code: '',
    usesCoins: false,
    carNumber: '',
    tableNo: '',
    comments: '',
    gift: { ...noGift },
    isPlaced: false,
    placedAt: 0,
    paymentMode: '',
    transactionId: '',
  }
  book.orders.push(order)
  return order
}

/** Whoever has ordered before gets it to the same door, as long as the outlet goes there. */
function usualAddress(customer: Customer, businessId: Loose): DeliveryAddress | undefined {
  const outlet = findOutlet(String(businessId))
  if (!outlet || customer.newUser === 1) return undefined
  return state.addresses[String(customer.contactMappingId)]?.find(address => deliversTo(outlet, address))
}

export const newUnit = (line: CartLine): Unit => ({ id: String(++book.lastUnit), line })

/** Placed orders, the newest first */
export const placedOrders = (customer: Customer): Order[] =>
  book.orders.filter(order => order.isPlaced && isOwn(order, customer)).sort((a, b) => b.placedAt - a.placedAt)

/** Has this customer ever paid for anything? Two of them came here long before the sandbox did. */
export const hasOrdered = (customer: Customer) =>
  book.orders.some(order => order.isPlaced && isOwn(order, customer)) ||
  customers.some(
    ({ contactMappingId, newUser }) => sameId(contactMappingId, customer.contactMappingId) && newUser === 0,
  )

/** The codes that this customer can still use */
export const promosFor = (customer?: Customer): PromoRecord[] =>
  state.promos.filter(({ code }) => code !== FIRST_ORDER_CODE || !customer || !hasOrdered(customer))

export const usedCarNumbers = (customer: Customer): string[] => [
  ...new Set(book.orders.filter(order => isOwn(order, customer) && order.carNumber).map(order => order.carNumber)),
]

openRecords('order', findOrder)
