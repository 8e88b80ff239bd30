import type { PromoRecord } from './cart'
import type { ReservationRecord, ReservationSummary } from './dineIn'
import type { OrderItemDetail } from './order'
import type { PackCartLine } from './pack'
import type { Loose, ServerReply } from './readers'

/** What the payment screen is opened with: for an order, a bill at the outlet, or packs. */
export type PaymentRequest = {
  title?: string
  /** Asks for the payment options; packs have none. */
  url?: string
  cartObj: PaidCart
  /** Given: the customer pays with it at once. */
  lastPaymentMethod?: LastPaymentMethod | null
  totalAmount?: Loose
  deliveryAddress?: string
  slot?: string | null
  orderType?: Loose
  promo?: string
  /** Lines of the order or of the packs cart. */
  items?: (OrderItemDetail & PackCartLine)[]
  reservationData?: ReservationRecord | ReservationSummary | null
  onRefreshCart?: () => void
  vuzezuLocker?: boolean
}

export type PaidCart = {
  /** The customer's `contactId`. */
  userId?: Loose
  businessId?: Loose
  token?: string
  contactMappingId?: Loose
  orderId?: Loose
  deliveryAddressId?: Loose
  comments?: string
  tableNo?: Loose
  orderType?: Loose
  onlineDeliveryTime?: Loose
  /** 2 for a bill at the outlet. */
  cart_type?: Loose
  /** Packs were bought. */
  vuzezuLocker?: boolean
}

/** `val` is the UPI id that the customer paid with last. */
export type LastPaymentMethod = { val?: string }
export type LastPaymentReply = ServerReply & { details?: LastPaymentMethod }

export type PaymentOptionsResponse = ServerReply & {
  orderId?: Loose
  totalAmount?: Loose
  payment_notice?: string
  razorpay_acc?: string
  offers?: PaymentOffer[]
  payment_options?: PaymentCategory[]
  user_po?: SavedUpiId[]
  downtime?: { methods?: DowntimeMethod[] }
}

export type PaymentCategory = {
  /** 1 wallets, 2 debit card, 3 credit card, 4 net banking, 5 UPI, 6 cash. */
  category?: Loose
  name?: string
  enabled?: Loose
  options?: PaymentOption[]
  /** Added by the app to the cards. */
  downtime_cards?: DowntimeMethod[]
}

export type PaymentOption = {
  value_id?: Loose
  /** Code of the bank or wallet, or the UPI app's scheme. */
  value?: string
  name?: string
  /** File name. */
  logo?: string
  /** Added by the app from the downtime list. */
  severity?: string
  message?: string
}

export type SavedUpiId = {
  val?: string
  title?: string
  category?: Loose
  /** Added by the app: the downtime of its handle, and why the last check refused it. */
  severity?: string
  message?: string
  vpaErrorMsg?: string
}

/** A promo for one payment option, named by its `value_id`. */
export type PaymentOffer = PromoRecord & { payment_option_category?: Loose; payment_option?: Loose }

export type DowntimeMethod = {
  /** "netbanking", "card" or "upi". */
  payment_method?: string
  /** For UPI: "psp" is an app, "vpa_handle" a handle. */
  payment_type?: string
  payment_instrument?: string
  /** "high" is down, any other value slow. */
  severity?: string
  message?: string
}

/** `status` 1: a fee applies. The number 2: none; the text "2" is a refusal. */
export type ConvenienceChargesResponse = ServerReply & { conv_fee?: Loose; total?: Loose }

/** `status` 1 and 2 both go on to the gateway. */
export type PaymentProcessResponse = ServerReply & {
  key?: string
  account_id?: string
  /** The gateway's own options, handed on as they are. */
  json?: Record<string, unknown> & { notes?: PaymentNotes }
}

export type PaymentNotes = {
  /** The order that the status checks ask about. */
  orderId?: Loose
  businessId?: Loose
  contactMappingId?: Loose
  contactless?: Loose
  domain?: string
  merchant_order_id?: Loose
  razorpay_customer_id?: string
  token?: string
}

/** `status` 1: paid. Anything else: not yet. */
export type PaymentStatusResponse = ServerReply

/** A discount on a bill paid at the outlet. */
export type PayBillOffer = {
  id?: Loose
  /** Least bill in whole rupees. */
  MOV?: Loose
  discount_pct?: Loose
  /** HTML. */
  tnc?: string
}

/** A card as it is typed. It is kept for the payment under way only, and goes to nobody but the payment provider. */
export type NewCardDetails = {
  cardNumber: string
  cardHolderName: string
  expiry: { month: string; year: string }
  cvv: string
}
