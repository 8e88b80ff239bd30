import type { FeedRow } from './feed'
import type { ItemRef } from './menu'
import type { OrderItemDetail, OrderMilestone, OrderRecord } from './order'
import type { Loose, ServerReply } from './readers'

/** One unit of an item in the device's cart. Its options are lines too, and can have options of their own. */
export type CartLine = {
  itemId?: Loose
  itemName?: string
  parentItemId?: Loose
  qty?: Loose
  /** Items without options have an `itemPrice`, all other lines and the options a `price`. */
  itemPrice?: Loose
  price?: Loose
  tax?: Loose
  businessId?: Loose
  subItems?: CartLine[]
  isBogo?: boolean
  isCombo?: boolean
  /** 1: the items of this combo keep their own prices. */
  dynamic_combo?: Loose

  /** Set when the server has the line. All units of a line share one `orderItemId`. */
  isItemAddedToCart?: boolean
  orderItemId?: Loose
  orderId?: Loose
  /** When the line was sent (ms), as long as the reply is missing */
  sentAt?: number

  /** Only for units of a bought pack; `packageId` is the purchase. */
  package_item?: Loose
  packageId?: Loose
}

/** Sent as JSON in the field `cart`. The server takes the prices from its own menu. */
export type CartItemsJson = { items: CartLine[] }

/** A bought pack with units in the food cart */
export type CartAddedPack = {
  /** The menu item, not the pack */
  id?: Loose
  /** The purchase */
  packageId?: Loose
  totalQty?: Loose
  availableQty?: Loose
  /** Used before this order. Packs spell it `redeeemQty`. */
  redeemQty?: Loose
  qty?: Loose
  orderItemId?: Loose
  orderId?: Loose
}

export type PromoRecord = {
  code?: string
  title?: string
  tagline?: string
  description?: string
  /** HTML */
  how_to_avail?: string
  image?: string
  /** Read it with `isPercent`, `isFlat`, `isCashback` and `givesFreeItem`. */
  discount_type?: Loose
  discount_value?: Loose
  /** Missing: no limit. Empty: a limit of 0. */
  max_discount_amount?: Loose
  min_order_value?: Loose
  /** Section slugs joined by ",". Empty: all sections. */
  valid_cond?: string
}

/** A promo, or an order with a promo code */
type Promoted = { discount_type?: Loose } | undefined
const hasDiscountType =
  (...types: number[]) =>
  (promo: Promoted) =>
    types.includes(Number(promo?.discount_type))

export const isPercent = hasDiscountType(1, 9)
export const isFlat = hasDiscountType(2, 4, 10)
/** The customer gets coins after the order, but no discount. */
export const isCashback = hasDiscountType(5, 6)
export const givesFreeItem = hasDiscountType(7)
export const paysDelivery = hasDiscountType(14)

export type CartResponse = ServerReply & {
  /** For placed orders: texts that replace our own */
  order_milestones?: OrderMilestone[]
  rows?: {
    /** Only the first entry counts. */
    orderDetails?: OrderRecord[]
    orderItemDetails?: OrderItemDetail[]
    suggestions?: ItemRef[]
    promoCodes?: PromoRecord[]
    /** `status` 0: this cart can't be ordered. */
    validation?: { status?: Loose; msg?: string }
    post_order_widgets?: { feed?: FeedRow[] }
  }
}

/** In rupees */
export type BillCharges = {
  subTotal?: Loose
  discount?: Loose
  discount_type?: Loose
  /** Paid with units of packs */
  paid_via_package?: Loose
  deliveryCharges?: Loose
  /** Kilometres */
  deliveryDistance?: Loose
  serviceCharges?: Loose
  packaging_charges?: Loose
  taxes?: Loose
  taxBreakUp?: { title?: string; value?: Loose }[]
  totalAmt?: Loose
  grandSaving?: Loose
  /** Paid with coins */
  wallet_amount?: Loose
  cashbackvalue?: Loose
  cashbackMsg?: string
}

export type DeliverySlot = {
  date?: string
  /** The date as text for the customer */
  date_dis?: string
  slots?: TimeSlot[]
}

export type TimeSlot = {
  id?: Loose
  slotName?: string
  /** 0 to 23 */
  startHours?: Loose
  startDisplayName?: string
  endDisplayName?: string
  /** Set by the app: the slot has already started. */
  isDisabled?: boolean
}
