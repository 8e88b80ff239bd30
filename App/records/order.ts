import type { BillCharges, DeliverySlot } from './cart'
import type { DeliveryRule } from './outlet'
import type { Loose, ServerReply } from './readers'
import { isOn, sameId, wholeNumber } from './readers'

/** The steps of an order, as `deliveryStatus` tells them. */
export const ORDER_STATUS = {
  RECEIVED: '0',
  ACCEPTED: '1',
  PREPARED: '7',
  /** On its way; for every type but delivery: ready. */
  DISPATCHED: '2',
  COMPLETED: '3',
  REJECTED: '4',
  CANCELLED: '5',
} as const

/** An order: the cart while it isn't placed, then the same with its steps. */
export type OrderRecord = BillCharges & {
  orderId?: Loose
  orderType?: Loose
  totalQty?: Loose
  /** The customer's instructions. */
  comments?: string
  /** The applied promo. */
  code?: string
  cart_type?: Loose

  /** The order types that are open for this cart, whatever the outlet's own record says. */
  onlineOrdersDelivery?: Loose
  onlineOrdersSelfPickup?: Loose
  dineInOrders?: Loose
  inCarOrders?: Loose
  onlineDeliveryOn?: Loose

  /** Empty while no address is chosen. */
  deliveryAddressId?: Loose
  addressLine1?: string
  addressLine2?: string
  locality?: string
  city?: string
  delLat?: Loose
  delLong?: Loose
  dynamic_rules?: Loose
  dynamic_delivery_rules?: DeliveryRule[]
  onlineOrdersDeliveryCharges?: Loose
  /** Minutes. */
  onlineDeliveryTime?: Loose
  /** Rupees that free delivery still lacks. */
  amount_add_for_free_del?: Loose

  /** 1: the order needs a slot. */
  slotsAvailable?: Loose
  slotsDetails?: DeliverySlot[]
  slotDate?: string
  /** "0": as soon as possible. */
  slotId?: Loose
  deliver_now_option?: Loose

  /** The outlet takes coins; `wallet_amount` tells whether any are used. */
  wallet?: Loose
  wallet_as_payment_mode?: Loose
  wallet_total?: Loose
  walletName?: string
  wallet_rule?: string

  gift_order?: Loose
  gift_to?: string
  gift_from?: string
  gift_to_number?: Loose
  gift_message?: string
  carNumber?: string
  tableNo?: Loose
  baggage_flag?: Loose
  /** 1: the app's own payment screen, else a web page. */
  payment_native?: Loose

  businessId?: Loose
  businessName?: string
  phone?: Loose
  store_address?: string
  store_locality?: string
  store_city?: string
  latitude?: Loose
  longitude?: Loose

  deliveryStatus?: Loose
  /** When each step was reached; empty until then. */
  invoicedAt?: string
  acceptedTime?: string
  preparedTime?: string
  dispatchedTime?: string
  deliveredTime?: string
  cancelledTime?: string
  /** Minutes from `acceptedTime`. */
  delivery_time?: Loose
  riderName?: string
  riderNo?: Loose
  deliveryOTP?: Loose
  /** "COD" is cash. */
  paymentMode?: string
  pg?: string
  transaction_id?: Loose
  rating?: Loose
  image?: string

  /** Only on the running orders of the home feed. "2": the card shows no delivery code. */
  riderFlow?: Loose
  storeContactDetails?: Loose
  re_order?: Loose
}

/** Paid for a bill at the outlet: nothing was ordered in the app. */
export const isOutletBill = (order: { cart_type?: Loose }) => sameId(order.cart_type, 2)

export const isRated = (order: { rating?: Loose }) => wholeNumber(order.rating) > 0

/** The order whose rating is asked for. The outlet's fields are there only when it isn't the current one. */
export type OrderToRate = {
  orderId?: Loose
  orderType?: Loose
  cart_type?: Loose
  pastStoreDataRequired: boolean
  pastStoreId?: Loose
  pastStoreLocality?: string
  pastStoreCity?: string
}

export type OrderMilestone = {
  orderType?: Loose
  /** The platform spells it so. */
  deliveyStatus?: Loose
  /** The line under the title, which is `quickTitle`. */
  title?: string
  quickTitle?: string
}

/** One line of an order, in the cart and afterwards. */
export type OrderItemDetail = {
  /** Names the line in edits: the id of its first unit, so it changes when that unit goes. */
  orderItemId?: Loose
  itemId?: Loose
  /** The item, where `iParentId` is a number: then the line is a variant. */
  parentId?: Loose
  iParentId?: Loose
  sectionId?: Loose
  sectionsSlug?: string
  feed_Id?: Loose
  itemName?: string
  parentName?: string
  image?: string
  description?: string
  /** In lower case here; the menu writes `vegNonvegBoth`. */
  vegnonvegboth?: string
  qty?: Loose
  /** For one unit. */
  itemPrice?: Loose
  sp?: Loose
  mrp?: Loose
  /** For all units. */
  subTotal?: Loose
  saving_total?: Loose
  viewType?: Loose
  subItems?: OrderSubItem[]
  /** 0: can't be ordered, for the reason in `validateMsg`. */
  itemStatus?: Loose
  validateStatus?: Loose
  validateMsg?: string
  /** Only the number 0 shows `validation_msg`. */
  validation_status?: Loose
  validation_msg?: string
  /** Added by a promo. */
  freeItems?: Loose
  /** Stock left. */
  iQty?: Loose
  promo_applicable_master?: Loose
  wallet_applicable_master?: Loose

  /** Units of a bought pack. Only the text "0" in `availableQty` tells that it is used up. */
  package_item?: Loose
  packageId?: Loose
  totalQty?: Loose
  redeemQty?: Loose
  availableQty?: Loose
}

/** A part of a line, in one flat list: `parentId` is "0" or the part that it belongs to. */
export type OrderSubItem = {
  itemId?: Loose
  itemName?: string
  parentId?: Loose
  qty?: Loose
  itemPrice?: Loose
  /** For one unit of the line. */
  subTotal?: Loose
  mrp?: Loose
  vegnonvegboth?: string
  viewType?: Loose
  itemStatus?: Loose
  validateStatus?: Loose
  validateMsg?: string
}

/** A past order in the customer's list. */
export type OrderSummary = {
  id?: Loose
  orderType?: Loose
  deliveryStatus?: Loose
  cart_type?: Loose
  /** Shown as it comes. */
  startTime?: string
  total?: Loose
  locality?: string
  city?: string
  businessId?: Loose
  rating?: Loose
  re_order?: Loose
}

export const canReorder = (order: { re_order?: Loose; businessId?: Loose }, outletId: Loose) =>
  isOn(order.re_order) && sameId(order.businessId, outletId)

/** `status` 0: no live location for this order. */
export type RiderTrackingReply = ServerReply & {
  /** The platform spells it so. Only the first entry counts. */
  deatils?: RiderDetails[]
  /** Minutes. The number 0 is unknown, the text "0" arriving. */
  est_time?: Loose
}

export type RiderDetails = {
  deliveryStatus?: Loose
  /** 0 while the rider has no position. */
  riderLat?: Loose
  riderLong?: Loose
  firstName?: string
  lastname?: string
}

/** A complaint as the support form sends it. */
export type ConcernRecord = { concernType: string; concern_details: string }

/** The last order paid on the web page, kept on the phone to be repeated. */
export type ReorderRecord = { orderId?: Loose; total?: Loose; qty?: Loose; orderItemDetails?: OrderItemDetail[] }
