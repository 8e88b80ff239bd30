import type { DeliveryAddress } from './address'
import type { Loose, ServerReply } from './readers'
import { isOn } from './readers'

export type StoreData = {
  id?: Loose
  name?: string
  /** Identifies the outlet in shared links, and in requests for its personal data. */
  slug?: string
  locality?: string
  city?: string
  address?: string
  /** File name */
  logo?: string
  /** A full URL */
  header_img?: string
  latitude?: Loose
  longitude?: Loose
  contactNumber?: Loose
  area_id?: Loose

  /** 1: active. Any other value except a missing one closes the home screen. */
  status?: Loose
  onlineOrders?: Loose
  onlineOrdersDelivery?: Loose
  onlineOrdersSelfPickup?: Loose
  dineInOrders?: Loose
  inCarOrders?: Loose
  /** Whether the outlet delivers at all, now or later */
  onlineDeliveryOn?: Loose

  /** Opening hours. If the end is before the start, it is on the next day. */
  onlineOrdersStartHours?: Loose
  onlineOrdersStartMins?: Loose
  onlineOrdersEndHours?: Loose
  onlineOrdersEndMins?: Loose
  /** The next closing time, `YYYY-MM-DD HH:MM:SS` */
  closing_time?: string

  /** In kilometres, like `distance`, which is only set in lists for a position */
  onlineDeliveryRadius?: Loose
  distance?: Loose
  /** Minutes */
  min_delivery_time?: Loose
  max_delivery_time?: Loose
  onlineDeliveryTime?: Loose
  /** A text such as "45 mins" */
  delivery_time?: Loose
  dynamic_rules?: Loose
  dynamic_delivery_rules?: DeliveryRule[]
  /** The order value for a free delivery if `dynamic_rules` is off */
  onlineOrdersMinValue?: Loose

  avg_rating?: Loose
  rating_count?: Loose
  pureVegetarian?: Loose
  /** "null" and "N/A" mean none. */
  fssai_no?: Loose

  feedFlow?: Loose
  /** "", "v1" or "v2". With any other value the outlet has no menu. */
  businessFeedVer?: string
  inventoryFlow?: Loose
  /** 1: prices include taxes. */
  aiFlag?: Loose
  /** 1: square images. 2: rectangular images. */
  image_layout?: Loose
  /** 1: the outlet sells packs. */
  package_locker?: Loose
  /** 1: customers can pay bills in the app, also while the outlet is closed. */
  tessara_pay?: Loose
  hideWallet?: Loose
  refer_earn?: Loose
  /** Only the text "1" offers gifts. */
  enable_gift_option?: Loose
  reservationAllowed?: Loose

  /** In all three, "null" means none. */
  share_link?: string
  fb_link?: string
  insta_link?: string

  /** Set by the app, never sent: the outlet is closed now; it is the first one of its city in a list. */
  outlet_closed?: Loose
  showCityName?: boolean
}

/** Doesn't depend on the opening hours. Outlets without `status` are active. */
export const isActive = ({ status }: Pick<StoreData, 'status'>) => status == null || status === '' || isOn(status)

/** The menu opens category by category. */
export const browsesByCategory = (outlet: Pick<StoreData, 'feedFlow'>) => isOn(outlet.feedFlow)

export const countsStock = (outlet: Pick<StoreData, 'inventoryFlow'>) => isOn(outlet.inventoryFlow)

// In both functions only the text "1" counts, not the number.
export const hidesWallet = (outlet: Pick<StoreData, 'hideWallet'>) => outlet.hideWallet === '1'
export const offersReferral = (outlet: Pick<StoreData, 'refer_earn'>) => outlet.refer_earn === '1'

/** The delivery charge between two distances in kilometres, both inclusive */
export type DeliveryRule = {
  distance_start_limit?: Loose
  distance_end_limit?: Loose
  delivery_charge?: Loose
  /** Minutes */
  delivery_time?: Loose
  eligible_order_amt?: Loose
}

export type OrderTypeEntry = { orderType: number; status?: Loose }

export type NearestOutletReply = ServerReply & { address?: StoreData }

export type StoreSelectionReply = ServerReply & {
  address_list?: DeliveryAddress[]
  city?: CityRow[]
  banner?: string
}

export type CityRow = { city?: string; latitude?: Loose; longitude?: Loose; search_keyword_list?: string[] }

/** `count` is the list itself. */
export type OutletReviewsReply = ServerReply & { count?: OutletReview[] }

export type OutletReview = {
  customer_name?: string
  rating?: Loose
  inserted_at?: string
  /** "NA" means none. */
  rating_comments?: string
}
