import type { BillCharges, DeliverySlot } from './cart'
import type { DeliveryRule } from './outlet'
import type { Loose, ServerReply } from './readers'
import { isOn, sameId, wholeNumber } from './readers'

/** The values of `deliveryStatus` */
export const ORDER_STATUS = {
  RECEIVED: '0',
  ACCEPTED: '1',
  PREPARED: '7',
  /** For deliveries: on its way. For all other order types: ready. */
  DISPATCHED: '2',
  COMPLETED: '3',
  REJECTED: '4',
  CANCELLED: '5',
} as const

/** Before the payment this is the cart, afterwards the placed order. */
export type OrderRecord = BillCharges & {
  orderId?: Loose
  orderType?: Loose
  totalQty?: Loose
  /** The customer's instructions */
  comments?: string
  /** The applied promo code */
  code?: string
  cart_type?: Loose

  /** The order types available for this cart, which may differ from the outlet's */
  onlineOrdersDelivery?: Loose
  onlineOrdersSelfPickup?: Loose
  dineInOrders?: Loose
  inCarOrders?: Loose
  onlineDeliveryOn?: Loose

  /** Empty until the customer has chosen an address */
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
  /** Minutes */
  onlineDeliveryTime?: Loose
  /** Rupees missing for a free delivery */
  amount_add_for_free_del?: Loose

  /** 1: the customer must choose a slot. */
  slotsAvailable?: Loose
  slotsDetails?: DeliverySlot[]
  slotDate?: string
  /** "0": as soon as possible */
  slotId?: Loose
  deliver_now_option?: Loose

  /** 1: the outlet accepts coins. `wallet_amount` is what the customer uses. */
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
  /** 1: pay in the app's own payment screen, otherwise on a web page. */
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
  /** The time of each step, empty until it is reached */
  invoicedAt?: string
  acceptedTime?: string
  preparedTime?: string
  dispatchedTime?: string
  deliveredTime?: string
  cancelledTime?: string
  /** Minutes after `acceptedTime` */
  delivery_time?: Loose
  riderName?: string
  riderNo?: Loose
  deliveryOTP?: Loose
  /** "COD": cash */
  paymentMode?: string
  pg?: string
  transaction_id?: Loose
  rating?: Loose
  image?: string

  /** Only for active orders in the home feed. "2": hide the delivery code. */
  riderFlow?: Loose
  storeContactDetails?: Loose
  re_order?: Loose
}

/** A bill paid at the outlet: it has no items from the app. */
export const isOutletBill = (order: { cart_type?: Loose }) => sameId(order.cart_type, 2)

export const isRated = (order: { rating?: Loose }) => wholeNumber(order.rating) > 0

/** The order to rate. The outlet's fields are only set if it isn't the current outlet. */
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
  /** The server's own spelling */
  deliveyStatus?: Loose
  /** The text below the title; the title is `quickTitle`. */
  title?: string
  quickTitle?: string
}

/** A line of a cart or order */
export type OrderItemDetail = {
  /** Identifies the line in edits. It is the id of the line's first unit, so it changes if that unit is removed. */
  orderItemId?: Loose
  itemId?: Loose
  /** If `iParentId` is a number, this line is a variant and `parentId` is its item. */
  parentId?: Loose
  iParentId?: Loose
  sectionId?: Loose
  sectionsSlug?: string
  feed_Id?: Loose
  itemName?: string
  parentName?: string
  image?: string
  description?: string
  /** The menu spells it `vegNonvegBoth`. */
  vegnonvegboth?: string
  qty?: Loose
  /** For one unit */
  itemPrice?: Loose
  sp?: Loose
  mrp?: Loose
  /** For all units */
  subTotal?: Loose
  saving_total?: Loose
  viewType?: Loose
  subItems?: OrderSubItem[]
  /** 0: not available; `validateMsg` says why. */
  itemStatus?: Loose
  validateStatus?: Loose
  validateMsg?: string
  /** Only the number 0 shows `validation_msg`. */
  validation_status?: Loose
  validation_msg?: string
  /** Added by a promo code */
  freeItems?: Loose
  /** The stock left */
  iQty?: Loose
  promo_applicable_master?: Loose
  wallet_applicable_master?: Loose

  /** For units of a bought pack. Only the text "0" in `availableQty` means that the pack is used up. */
  package_item?: Loose
  packageId?: Loose
  totalQty?: Loose
  redeemQty?: Loose
  availableQty?: Loose
}

/** An option of a line. The list is flat: `parentId` is "0" or the option that this one belongs to. */
export type OrderSubItem = {
  itemId?: Loose
  itemName?: string
  parentId?: Loose
  qty?: Loose
  itemPrice?: Loose
  /** For one unit of the line */
  subTotal?: Loose
  mrp?: Loose
  vegnonvegboth?: string
  viewType?: Loose
  itemStatus?: Loose
  validateStatus?: Loose
  validateMsg?: string
}

/** A past order in the customer's list */
export type OrderSummary = {
  id?: Loose
  orderType?: Loose
  deliveryStatus?: Loose
  cart_type?: Loose
  /** Shown as it is. */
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

/** `status` 0: this order has no live location. */
export type RiderTrackingReply = ServerReply & {
  /** The server's own spelling. Only the first entry counts. */
  deatils?: RiderDetails[]
  /** Minutes. The number 0 means unknown, the text "0" means arriving. */
  est_time?: Loose
}

export type RiderDetails = {
  deliveryStatus?: Loose
  /** 0 until the rider has a position */
  riderLat?: Loose
  riderLong?: Loose
  firstName?: string
  lastname?: string
}

/** A concern as the support form sends it */
export type ConcernRecord = { concernType: string; concern_details: string }

/** The last order paid on the web page, stored on the device for a reorder */
export type ReorderRecord = { orderId?: Loose; total?: Loose; qty?: Loose; orderItemDetails?: OrderItemDetail[] }
