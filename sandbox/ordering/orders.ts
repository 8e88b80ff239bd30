import type { DeliveryAddress } from '../../App/records/address'
import type { CartLine, PromoRecord } from '../../App/records/cart'
import { type Loose, sameId, wholeNumber } from '../../App/records/readers'
import { customers, type Customer } from '../data/customers'
import { findOutlet, state } from '../data/state'
import { kept } from '../shared/kept'
import { openRecords } from '../shared/openRecords'
import { FIRST_ORDER_CODE } from './promoRules'
import { deliversTo } from './reach'

/** One piece of a line, with an id of its own: a line goes by the id of its first unit. */
export type Unit = { id: string; line: CartLine }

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
}

const noGift = { gift_order: '0', gift_to: '', gift_from: '', gift_to_number: '', gift_message: '' }
const book = kept<{ orders: Order[]; lastUnit: number }>(() => ({ orders: [], lastUnit: 4000 }))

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
    orderId: String(610_001 + book.orders.length),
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
