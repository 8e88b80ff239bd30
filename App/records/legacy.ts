import type { DeliverySlot } from './cart'
import type { Loose, ServerReply } from './readers'
import type { UserData } from './user'

/** What the platform makes of a photographed shopping list. */
export type UploadReply = ServerReply & {
  fileName?: string
  fileURL?: string
  /** 1: a slot can be chosen. */
  slotsAvailable?: Loose
  /** The slots themselves, spelled without the s. */
  slotAvailable?: DeliverySlot[]
}

export type FaqEntry = { id: number; ques: string; ans: string; isSelected: boolean }

export type BlogReply = ServerReply & { details?: BlogDetails }

export type BlogDetails = {
  /** File name. */
  header_img?: string
  title?: string
  firstName?: string
  lastName?: string
  /** HTML. */
  content?: string
  blockquote?: string
}

/** The part of a city that the older pages are about. */
export type LegacyArea = {
  area_id?: Loose
  /** Its word in addresses. */
  url?: string
  name?: string
  title?: string
  /** Path on the platform's host. */
  icon?: string
}

export type LegacyFeedRow = {
  id?: Loose
  /** 1 strip, 2 banner, 3 grid, 4 list, 5 nothing. */
  viewType?: Loose
  /** 1 articles, 4 events, 5 posts, 6 merchants, 7 products, 11 categories. */
  asset_type?: Loose
  asset_value?: Loose
  category_url?: string
  title?: string
  /** Paths on the platform's host. */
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

/** Here `header_img` is a path on the platform's host. */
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
  /** The picture, or else `src`. */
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

/** `icon` is a path on the platform's host. */
export type LegacyCategory = { icon?: string; title?: string }

export type LegacyFeedReply = { feed?: LegacyFeedRow[] }
export type LegacyEventsReply = { events?: LegacyEvent[] }
export type LegacyAreasReply = { areas?: LegacyArea[] }
export type LegacyDealsReply = { featured?: LegacyProduct[] }

export type LegacyDeal = {
  title?: string
  sp?: Loose
  mrp?: Loose
  /** Numbers of the weekdays, 1 to 7, joined by ",". */
  validDays?: string
  /** HTML, both. */
  description?: string
  tnc?: string
  /** Added by the page: the deal's list and its place there. */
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
    /** HTML. */
    profile?: string
    map_image?: string
  }
  /** Path of the page on the web. */
  canonical?: string
  buffets?: LegacyDeal[]
  gift_vouchers?: LegacyDeal[]
  flat_discount?: LegacyDeal[]
  salon_deal?: LegacyDeal[]
  spa_deal?: LegacyDeal[]
  articles?: LegacyArticle[]
  events?: LegacyEvent[]
}

/** Where an article or event takes place. */
export type LegacyVenue = {
  merchantName?: string
  /** Logo. */
  src?: string
  merchantAddress?: string
  localityName?: string
  cityName?: string
  map_image?: string
  mobileNo?: Loose
}

/** Shared by WhatsApp, and on Facebook. */
export type LegacyShares = { wp_cnt?: Loose; cnt?: Loose }

export type ArticleDetailReply = {
  slug?: string
  title?: string
  canonical?: string
  header_img?: string
  profile_picture?: string
  first_name?: string
  /** HTML. */
  content?: string
  items?: ArticleDeal[]
  blockquote?: string
  postLocationCards?: LegacyVenue
  shares?: LegacyShares
}

export type ArticleDeal = {
  /** Path on the platform's host. */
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
    /** HTML. */
    content?: string
  }
  postLocationCards?: LegacyVenue
  /** Not empty: the event is sold as deals. */
  variants?: unknown[]
  canonical?: string
  shares?: LegacyShares
}

export type LegacySuggestionsReply = { featuredDeals?: LegacyProduct[]; featuredPartners?: LegacyPartner[] }

/** `type` 1 is an article, 3 a merchant. */
export type LegacyPartner = { type?: Loose; src?: string; merchantName?: string; slug?: string }

export type LegacySearchReply = {
  deals?: (LegacyProduct & { merchantLocality?: string })[]
  posts?: LegacyArticle[]
}

/** The older shop's cart. One screen reads the first two fields, the other `od`. */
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
  /** The order. */
  id?: Loose
  qty?: Loose
  subTotal?: Loose
  taxes?: Loose
  discount?: Loose
  total?: Loose
  promoCode?: string
  promoDisplayMsg?: string
}

/** The first line of an order also carries the order's own fields. */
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

/** Answers of the older sign-up; the reason of a refusal stands in `error`. */
export type ShopAccountReply = ServerReply & { success?: string; error?: string; userdata?: UserData }
