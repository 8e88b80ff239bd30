import type { FeedRow } from './feed'
import type { ItemRef } from './menu'
import type { OrderItemDetail, OrderMilestone, OrderRecord } from './order'
import type { Loose, ServerReply } from './readers'

/** One unit in the phone's cart. Its parts are lines too, and so are theirs. */
export type CartLine = {
  itemId?: Loose
  itemName?: string
  parentItemId?: Loose
  qty?: Loose
  /** Plain items carry `itemPrice`, all other lines and the parts `price`. */
  itemPrice?: Loose
  price?: Loose
  tax?: Loose
  businessId?: Loose
  subItems?: CartLine[]
  isBogo?: boolean
  isCombo?: boolean
  /** Of a combo whose dishes keep their own prices */
  dynamic_combo?: Loose

  /** Set once the platform has the line. All units of a line share one `orderItemId`. */
  isItemAddedToCart?: boolean
  orderItemId?: Loose
  orderId?: Loose
  /** When it was sent (ms), for as long as nobody knows whether the platform has it. */
  sentAt?: number

  /** Units of a bought pack; `packageId` is the purchase. */
  package_item?: Loose
  packageId?: Loose
}

/** What the `cart` field of a request holds as text. The platform prices it from the menu. */
export type CartItemsJson = { items: CartLine[] }

/** A bought pack whose units are in the food cart. */
export type CartAddedPack = {
  /** The menu item, not the pack. */
  id?: Loose
  /** The purchase. */
  packageId?: Loose
  totalQty?: Loose
  availableQty?: Loose
  /** Used before; the packs themselves spell it `redeeemQty`. */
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
  /** HTML. */
  how_to_avail?: string
  image?: string
  /** The kind of promo, for the questions below. */
  discount_type?: Loose
  discount_value?: Loose
  /** Absent is no cap, empty a cap of 0. */
  max_discount_amount?: Loose
  min_order_value?: Loose
  /** Section slugs joined by ","; empty allows all. */
  valid_cond?: string
}

/** A promo, or an order with a promo's code */
type Promoted = { discount_type?: Loose } | undefined
const hasDiscountType =
  (...types: number[]) =>
  (promo: Promoted) =>
    types.includes(Number(promo?.discount_type))

export const isPercent = hasDiscountType(1, 9)
export const isFlat = hasDiscountType(2, 4, 10)
/** So many per cent of the order come back as coins once it is complete; nothing is taken off. */
export const isCashback = hasDiscountType(5, 6)
export const givesFreeItem = hasDiscountType(7)

export type CartResponse = ServerReply & {
  /** Placed orders: texts that replace our own. */
  order_milestones?: OrderMilestone[]
  rows?: {
    /** Only the first entry counts. */
    orderDetails?: OrderRecord[]
    orderItemDetails?: OrderItemDetail[]
    suggestions?: ItemRef[]
    promoCodes?: PromoRecord[]
    /** `status` 0: the cart can't be ordered as it is. */
    validation?: { status?: Loose; msg?: string }
    post_order_widgets?: { feed?: FeedRow[] }
  }
}

/** Rupees. "0" is none; an absent discount, tax or coin amount would draw a line without a figure. */
export type BillCharges = {
  subTotal?: Loose
  discount?: Loose
  discount_type?: Loose
  /** Paid by units of packs. */
  paid_via_package?: Loose
  deliveryCharges?: Loose
  /** Kilometres. */
  deliveryDistance?: Loose
  serviceCharges?: Loose
  packaging_charges?: Loose
  taxes?: Loose
  taxBreakUp?: { title?: string; value?: Loose }[]
  totalAmt?: Loose
  grandSaving?: Loose
  /** Paid by coins. */
  wallet_amount?: Loose
  cashbackvalue?: Loose
  cashbackMsg?: string
}

/** A day with the slots that can be ordered for. */
export type DeliverySlot = {
  date?: string
  /** The date as it is shown. */
  date_dis?: string
  slots?: TimeSlot[]
}

export type TimeSlot = {
  id?: Loose
  slotName?: string
  /** 0 to 23. */
  startHours?: Loose
  startDisplayName?: string
  endDisplayName?: string
  /** Mark of the app: the slot has started. */
  isDisabled?: boolean
}
