import type { DeliverySlot } from './cart'
import type { Loose, ServerReply } from './readers'
import type { UserData } from './user'

/** The reply to a photo order */
export type UploadReply = ServerReply & {
  fileName?: string
  fileURL?: string
  /** 1: the customer can choose a slot. */
  slotsAvailable?: Loose
  /** The slots; the server leaves out the "s". */
  slotAvailable?: DeliverySlot[]
}

export type FaqEntry = { id: number; ques: string; ans: string; isSelected: boolean }

export type BlogReply = ServerReply & { details?: BlogDetails }

export type BlogDetails = {
  /** File name */
  header_img?: string
  title?: string
  firstName?: string
  lastName?: string
  /** HTML */
  content?: string
  blockquote?: string
}

/** A part of a city, for the older pages */
export type LegacyArea = {
  area_id?: Loose
  /** Its name in URLs */
  url?: string
  name?: string
  title?: string
  /** A path on the server */
  icon?: string
}

export type LegacyFeedRow = {
  id?: Loose
  /** 1: strip. 2: banner. 3: grid. 4: list. 5: hidden. */
  viewType?: Loose
  /** 1: articles. 4: events. 5: posts. 6: merchants. 7: products. 11: categories. */
  asset_type?: Loose
  asset_value?: Loose
  category_url?: string
  title?: string
  /** Paths on the server */
  icon?: string
  banner_image?: string
  items_articles?: LegacyArticle[]
  items_events?: LegacyEvent[]
  items_posts?: LegacyPost[]
  items_merchants?: LegacyProduct[]
  items_product?: LegacyProduct[]
  items_category?: LegacyCategory[]
}

export type LegacyArticle = { slug?: string; title?: string; header_img?: string }

/** `header_img` is a path on the server. */
export type LegacyPost = {
  profile_picture?: string
  first_name?: string
  last_name?: string
  header_img?: string
  title?: string
  views?: Loose
}

export type LegacyEvent = {
  post_id?: Loose
  slug?: string
  title?: string
  header_img?: string
  start_date?: string
  merchantName?: string
  locality?: string
  city?: string
}

export type LegacyProduct = {
  post_id?: Loose
  /** The image. If it is missing, use `src`. */
  header_img?: string
  src?: string
  logo?: string
  merchantName?: string
  locality?: string
  city?: string
  sp?: Loose
  slug?: string
  merchant_url?: string
  url?: string
  category_url?: string
}

/** `icon` is a path on the server. */
export type LegacyCategory = { icon?: string; title?: string }

export type LegacyFeedReply = { feed?: LegacyFeedRow[] }
export type LegacyEventsReply = { events?: LegacyEvent[] }
export type LegacyAreasReply = { areas?: LegacyArea[] }
export type LegacyDealsReply = { featured?: LegacyProduct[] }

export type LegacyDeal = {
  title?: string
  sp?: Loose
  mrp?: Loose
  /** Weekdays from 1 to 7, joined by "," */
  validDays?: string
  /** Both are HTML. */
  description?: string
  tnc?: string
  /** Added by the page: the list that the deal is in, and its index there */
  dealType?: string
  position?: number
}

export type MerchantDetailReply = {
  header_images?: string[]
  merchant_info?: {
    merchantName?: string
    logo?: string
    locality?: string
    cityName?: string
    merchantAddress?: string
    cuisines?: string
    mobileNo?: Loose
    /** HTML */
    profile?: string
    map_image?: string
  }
  /** The path of the web page */
  canonical?: string
  buffets?: LegacyDeal[]
  gift_vouchers?: LegacyDeal[]
  flat_discount?: LegacyDeal[]
  salon_deal?: LegacyDeal[]
  spa_deal?: LegacyDeal[]
  articles?: LegacyArticle[]
  events?: LegacyEvent[]
}

/** The location of an article's subject or of an event */
export type LegacyVenue = {
  merchantName?: string
  /** The logo */
  src?: string
  merchantAddress?: string
  localityName?: string
  cityName?: string
  map_image?: string
  mobileNo?: Loose
}

/** How often a page was shared on WhatsApp, and on Facebook */
export type LegacyShares = { wp_cnt?: Loose; cnt?: Loose }

export type ArticleDetailReply = {
  slug?: string
  title?: string
  canonical?: string
  header_img?: string
  profile_picture?: string
  first_name?: string
  /** HTML */
  content?: string
  items?: ArticleDeal[]
  blockquote?: string
  postLocationCards?: LegacyVenue
  shares?: LegacyShares
}

export type ArticleDeal = {
  /** A path on the server */
  img?: string
  title?: string
  description?: string
  category_url?: string
  merchant_url?: string
}

export type EventDetailReply = {
  event?: {
    title?: string
    slug?: string
    header_img?: string
    start_date?: string
    end_date?: string
    performer?: string
    organiser?: string
    /** HTML */
    content?: string
  }
  postLocationCards?: LegacyVenue
  /** If not empty, the event is sold as deals. */
  variants?: unknown[]
  canonical?: string
  shares?: LegacyShares
}

export type LegacySuggestionsReply = { featuredDeals?: LegacyProduct[]; featuredPartners?: LegacyPartner[] }

/** `type` 1: an article. 3: a merchant. */
export type LegacyPartner = { type?: Loose; src?: string; merchantName?: string; slug?: string }

export type LegacySearchReply = {
  deals?: (LegacyProduct & { merchantLocality?: string })[]
  posts?: LegacyArticle[]
}

/** The cart of the older shop. `CartScreen` reads the first two fields, `MyOrderDetailScreen` reads `od`. */
export type ShopCartReply = ServerReply & {
  cart?: ShopCartLine[]
  cart_summary?: ShopCartSummary
  od?: ShopOrderLine[]
}

export type ShopCartLine = {
  productId?: Loose
  productQty?: Loose
  title?: string
  itemPrice?: Loose
  merchantName?: string
  src?: string
}

export type ShopCartSummary = {
  /** The order */
  id?: Loose
  qty?: Loose
  subTotal?: Loose
  taxes?: Loose
  discount?: Loose
  total?: Loose
  promoCode?: string
  promoDisplayMsg?: string
}

/** The first line of an order also has the fields of the order itself. */
export type ShopOrderLine = ShopCartLine &
  ShopCartSummary & {
    redeemed?: Loose
    productSubTotal?: Loose
    mobileNo?: Loose
    email?: string
    source?: string
    pg?: string
  }

export type ShopOrdersReply = { orders?: ShopOrder[] }
export type ShopOrder = { id?: Loose; invoicedAt?: string; total?: Loose; source?: string }

/** A reply of the older sign-up, with the reason for a refusal in `error` */
export type ShopAccountReply = ServerReply & { success?: string; error?: string; userdata?: UserData }
