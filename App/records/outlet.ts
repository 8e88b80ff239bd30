import type { DeliveryAddress } from './address'
import type { Loose, ServerReply } from './readers'
import { isOn } from './readers'

export type StoreData = {
  id?: Loose
  name?: string
  /** Names the outlet in shared links; the personal data can be asked for by it. */
  slug?: string
  locality?: string
  city?: string
  address?: string
  /** File name. */
  logo?: string
  /** Full address. */
  header_img?: string
  latitude?: Loose
  longitude?: Loose
  contactNumber?: Loose
  area_id?: Loose

  /** 1 is active; any other value that is set closes the home screen. */
  status?: Loose
  onlineOrders?: Loose
  onlineOrdersDelivery?: Loose
  onlineOrdersSelfPickup?: Loose
  dineInOrders?: Loose
  inCarOrders?: Loose
  /** Whether delivery is offered at all, open or not. */
  onlineDeliveryOn?: Loose

  /** Opening hours; an end before the start lies on the next day. */
  onlineOrdersStartHours?: Loose
  onlineOrdersStartMins?: Loose
  onlineOrdersEndHours?: Loose
  onlineOrdersEndMins?: Loose
  /** The coming closing moment, `YYYY-MM-DD HH:MM:SS`. */
  closing_time?: string

  /** Kilometres, as `distance`, which only lists for a position carry. */
  onlineDeliveryRadius?: Loose
  distance?: Loose
  /** Minutes. */
  min_delivery_time?: Loose
  max_delivery_time?: Loose
  onlineDeliveryTime?: Loose
  /** A text such as "45 mins". */
  delivery_time?: Loose
  dynamic_rules?: Loose
  dynamic_delivery_rules?: DeliveryRule[]
  /** Order value for free delivery where `dynamic_rules` is off. */
  onlineOrdersMinValue?: Loose

  avg_rating?: Loose
  rating_count?: Loose
  pureVegetarian?: Loose
  /** "null" and "N/A" stand for none. */
  fssai_no?: Loose

  feedFlow?: Loose
  /** "", "v1" or "v2"; with anything else the outlet has no menu. */
  businessFeedVer?: string
  inventoryFlow?: Loose
  /** Prices include taxes. */
  aiFlag?: Loose
  /** 1 square, 2 rectangular pictures. */
  image_layout?: Loose
  /** Packs are sold. */
  package_locker?: Loose
  /** Bills can be paid in the app, also while the outlet is closed. */
  tessara_pay?: Loose
  hideWallet?: Loose
  refer_earn?: Loose
  /** Only the text "1" offers gifts. */
  enable_gift_option?: Loose
  reservationAllowed?: Loose

  /** "null" stands for none in all three. */
  share_link?: string
  fb_link?: string
  insta_link?: string

  /** Marks of the app, never sent: closed at this minute, and the first outlet of its city in a list. */
  outlet_closed?: Loose
  showCityName?: boolean
}

/** Takes orders at all, whatever the hour; an outlet without the field does. */
export const isActive = ({ status }: Pick<StoreData, 'status'>) => status == null || status === '' || isOn(status)

/** The menu opens category by category. */
export const browsesByCategory = (outlet: Pick<StoreData, 'feedFlow'>) => isOn(outlet.feedFlow)

export const countsStock = (outlet: Pick<StoreData, 'inventoryFlow'>) => isOn(outlet.inventoryFlow)

// The text only, in both: the number 1 hides no wallet and offers no referral.
export const hidesWallet = (outlet: Pick<StoreData, 'hideWallet'>) => outlet.hideWallet === '1'
export const offersReferral = (outlet: Pick<StoreData, 'refer_earn'>) => outlet.refer_earn === '1'

/** What delivery costs between two distances in kilometres, both included. */
export type DeliveryRule = {
  distance_start_limit?: Loose
  distance_end_limit?: Loose
  delivery_charge?: Loose
  /** Minutes. */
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
  /** "NA" stands for none. */
  rating_comments?: string
}
