import { ORDER_TYPES, type OrderType } from '../../config/brand'
import { UPDATE_ORDER_TYPE } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { OrderTypeEntry, StoreData } from '../../records/outlet'
import { isOn, type Loose, sameId } from '../../records/readers'
import { saveOrderType } from '../storage/storageHelpers'

type StatusField = 'onlineOrdersDelivery' | 'onlineOrdersSelfPickup' | 'dineInOrders' | 'inCarOrders'

type OrderTypeFacts = {
  /** In the cart and on orders */
  name: string
  /** Where it is chosen on the home screen */
  title: string
  /** Says whether it can be had at the moment, on outlets and on orders alike. */
  status: StatusField
  /** Shown even while it is closed; the others only while they are open. */
  isAlwaysShown: boolean
  /** The customer comes in. Units of packs are handed out there only. */
  isAtOutlet: boolean
  /** The name of its slot; at a table there is none to choose. */
  slot: 'Delivery Slot' | 'Pickup Slot' | 'Time Slot'
  /** The same in the details of a placed order, which name it otherwise for tables and cars */
  placedSlot: 'Delivery Slot' | 'Pickup Slot' | 'Time Slot'
  /** The last step of such an order */
  lastStep: 'Delivered' | 'Picked Up' | 'Served'
}

/** All that the app knows of each order type. What only one screen needs stands there, in a table with the same keys. */
export const orderTypes: Record<OrderType, OrderTypeFacts> = {
  [ORDER_TYPES.DELIVERY]: {
    name: 'Delivery',
    title: 'Delivery',
    status: 'onlineOrdersDelivery',
    isAlwaysShown: true,
    isAtOutlet: false,
    slot: 'Delivery Slot',
    placedSlot: 'Delivery Slot',
    lastStep: 'Delivered',
  },
  [ORDER_TYPES.SELP_PICKUP]: {
    name: 'Pickup',
    title: 'Pickup',
    status: 'onlineOrdersSelfPickup',
    isAlwaysShown: true,
    isAtOutlet: true,
    slot: 'Pickup Slot',
    placedSlot: 'Pickup Slot',
    lastStep: 'Picked Up',
  },
  [ORDER_TYPES.DINEIN]: {
    name: 'Dine-in',
    title: 'Dine-In',
    status: 'dineInOrders',
    isAlwaysShown: false,
    isAtOutlet: true,
    slot: 'Pickup Slot',
    placedSlot: 'Time Slot',
    lastStep: 'Served',
  },
  [ORDER_TYPES.IN_CAR]: {
    name: 'In-Car',
    title: 'In-Car',
    status: 'inCarOrders',
    isAlwaysShown: false,
    isAtOutlet: false,
    slot: 'Time Slot',
    placedSlot: 'Pickup Slot',
    lastStep: 'Served',
  },
}

/** In the order of their numbers, which is the order on the screens */
export const allOrderTypes = Object.keys(orderTypes).map(Number) as OrderType[]

/** What a table says of an order type as it is stored or sent; nothing for one that the app doesn't know. */
export function getByOrderType<Fact>(table: Record<OrderType, Fact>, orderType: Loose): Fact | undefined {
  const known = allOrderTypes.find(type => sameId(type, orderType))
  return known && table[known]
}

export const orderTypeFacts = (orderType: Loose) => getByOrderType(orderTypes, orderType)
export const orderTypeName = (orderType: Loose) => orderTypeFacts(orderType)?.name ?? ''

type OrderTypeSwitches = Pick<StoreData, StatusField>

/** Always all types, whether the outlet offers them or not; an order carries the same switches. */
export const buildOrderTypeList = (outlet: OrderTypeSwitches): OrderTypeEntry[] =>
  allOrderTypes.map(orderType => ({ orderType, status: outlet[orderTypes[orderType].status] }))

/**
 * The order type for the next order; empty text for none. Whoever sees the change in the app may ask the device at once,
 * so the device comes first.
 */
export async function chooseOrderType(orderType: Loose) {
  await saveOrderType(orderType)
  dispatchAction({ type: UPDATE_ORDER_TYPE, orderType })
}

type OutletState = Pick<StoreData, 'onlineOrders' | 'outlet_closed' | 'tessara_pay'>

/** A closed outlet can still be picked when its bills are paid in the app. */
export function isOutletSelectable(outlet: OutletState): boolean {
  const takesNoOrders = String(outlet.onlineOrders) === '0'
  return (!takesNoOrders && !isOn(outlet.outlet_closed)) || isOn(outlet.tessara_pay)
}
