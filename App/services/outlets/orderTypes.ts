import { ORDER_TYPES, type OrderType } from '../../config/brand'
import { UPDATE_ORDER_TYPE } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { OrderTypeEntry, StoreData } from '../../records/outlet'
import { isOn, type Loose, sameId } from '../../records/readers'
import { saveOrderType } from '../storage/storageHelpers'

type StatusField = 'onlineOrdersDelivery' | 'onlineOrdersSelfPickup' | 'dineInOrders' | 'inCarOrders'

type OrderTypeFacts = {
  /** Shown in the cart and on orders */
  name: string
  /** Shown on the home screen */
  title: string
  /** The field that says whether the type is available now, for outlets and orders */
  status: StatusField
  /** Delivery is still hidden at outlets that never deliver (`onlineDeliveryOn`). */
  isShownIfUnavailable: boolean
  /** The customer comes to the outlet. Only there are units of packs handed out. */
  isAtOutlet: boolean
  /** Label of the slot. At a table there is none to choose. */
  slot: 'Delivery Slot' | 'Pickup Slot' | 'Time Slot'
  /** Label of the slot in the details of a placed order, which differs for tables and cars */
  placedSlot: 'Delivery Slot' | 'Pickup Slot' | 'Time Slot'
  /** Name of the last step of an order */
  lastStep: 'Delivered' | 'Picked Up' | 'Served'
}

/**
 * Everything that several screens need to know about the order types. Screens keep the rest in tables with the same
 * keys.
 */
export const orderTypes: Record<OrderType, OrderTypeFacts> = {
  [ORDER_TYPES.DELIVERY]: {
    name: 'Delivery',
    title: 'Delivery',
    status: 'onlineOrdersDelivery',
    isShownIfUnavailable: true,
    isAtOutlet: false,
    slot: 'Delivery Slot',
    placedSlot: 'Delivery Slot',
    lastStep: 'Delivered',
  },
  [ORDER_TYPES.SELP_PICKUP]: {
    name: 'Pickup',
    title: 'Pickup',
    status: 'onlineOrdersSelfPickup',
    isShownIfUnavailable: true,
    isAtOutlet: true,
    slot: 'Pickup Slot',
    placedSlot: 'Pickup Slot',
    lastStep: 'Picked Up',
  },
  [ORDER_TYPES.DINEIN]: {
    name: 'Dine-in',
    title: 'Dine-In',
    status: 'dineInOrders',
    isShownIfUnavailable: false,
    isAtOutlet: true,
    slot: 'Pickup Slot',
    placedSlot: 'Time Slot',
    lastStep: 'Served',
  },
  [ORDER_TYPES.IN_CAR]: {
    name: 'In-Car',
    title: 'In-Car',
    status: 'inCarOrders',
    isShownIfUnavailable: false,
    isAtOutlet: false,
    slot: 'Time Slot',
    placedSlot: 'Pickup Slot',
    lastStep: 'Served',
  },
}

/** In the order of their numbers, as the screens show them */
export const allOrderTypes = Object.keys(orderTypes).map(Number) as OrderType[]

/**
 * Returns the entry for an order type from the server or from storage, or undefined if the app doesn't know the type.
 */
export function getByOrderType<Fact>(table: Record<OrderType, Fact>, orderType: Loose): Fact | undefined {
  const known = allOrderTypes.find(type => sameId(type, orderType))
  return known && table[known]
}

export const orderTypeFacts = (orderType: Loose) => getByOrderType(orderTypes, orderType)
export const orderTypeName = (orderType: Loose) => orderTypeFacts(orderType)?.name ?? ''

type OrderTypeSwitches = Pick<StoreData, StatusField>

/** Always returns all types, available or not. Orders have the same fields as outlets. */
export const buildOrderTypeList = (outlet: OrderTypeSwitches): OrderTypeEntry[] =>
  allOrderTypes.map(orderType => ({ orderType, status: outlet[orderTypes[orderType].status] }))

/**
 * Sets the order type for the next order; empty text means none. Listeners to the app state read the stored type, so it
 * is stored first.
 */
export async function chooseOrderType(orderType: Loose) {
  await saveOrderType(orderType)
  dispatchAction({ type: UPDATE_ORDER_TYPE, orderType })
}

type OutletState = Pick<StoreData, 'onlineOrders' | 'outlet_closed' | 'tessara_pay'>

/** A closed outlet can be chosen if its bills can be paid in the app. */
export function isOutletSelectable(outlet: OutletState): boolean {
  const takesNoOrders = String(outlet.onlineOrders) === '0'
  return (!takesNoOrders && !isOn(outlet.outlet_closed)) || isOn(outlet.tessara_pay)
}
