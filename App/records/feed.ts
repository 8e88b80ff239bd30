import type { PromoRecord } from './cart'
import type { ReservationRecord } from './dineIn'
import type { CollectionRecord, ItemRef, MenuSectionEntry, PopularItemRef } from './menu'
import type { OrderRecord } from './order'
import type { StoreData } from './outlet'
import type { Loose, ServerReply } from './readers'
import type { WalletData } from './reward'

/** The home feed of an outlet: a static file without `status` */
export type HomeFeedResponse = {
  feed?: FeedRow[]
  ver?: { android?: AppBuild; ios?: AppBuild }
}

/** The latest build. Older ones are asked to update. */
export type AppBuild = { AppVersion?: string; AppCode?: Loose }

/** What a press on a banner does. Both a row and each of its banners have these fields. */
export type BannerTarget = {
  id?: Loose
  action_type?: Loose
  sub_action_type?: Loose
  /** 1: opens a section. 2: opens a link. */
  bannerType?: Loose
  /** A section id, slug, URL or phone number */
  action_value?: Loose
  promo?: string
  isExternal?: Loose
  title?: string
  viewType?: Loose
  /** The size of the image before it has loaded */
  height?: Loose
  width?: Loose
  banner_height?: Loose
  banner_width?: Loose
}

export type FeedRow = BannerTarget & {
  icons?: string
  description?: string
  /** URL of an image, animation or video */
  banner?: string
  cta_name?: string
  /** "BOGO" hides a row of type "1". */
  remarks?: string
  /** Seconds until a carousel shows its next page */
  duration?: Loose
  /** The outlet, for banners below a placed order */
  bDetails?: StoreData

  rowElements?: Loose
  limits?: Loose
  explore_menu_view_type?: Loose
  bgImage?: string
  bgcolor?: string
  secColor?: string
  fontcolor?: string
  gradientStartColor?: string
  gradientEndColor?: string

  /** For the home header. 1: light. */
  theme?: Loose
  /** A `FeaturedTiles` record as JSON */
  header_featured_data?: string
  /** How the menu shows the banner for packs */
  menu_linked_image?: string
  menu_banner_height?: Loose
  menu_banner_width?: Loose

  /** Each type of row has one of these lists. */
  items_banners?: BannerEntry[]
  items_section?: MenuSectionEntry[]
  collections?: CollectionRecord[]
  items_popular?: PopularItemRef[]
  newly_item?: ItemRef[]
  featured_item?: (ItemRef & { total_sold?: Loose })[]
  itemList?: ItemRef[]
  bogo_items?: (ItemRef & { image?: string })[]
  new_launch?: StoreData[]
  nearest_outlet?: NearestOutletEntry[]
  safety_measure?: InfoTile[]
  safety_images?: { imagePath?: string }[]
  blog?: BlogEntry[]
  promos?: PromoRecord[]
  quotes?: { quotes?: string }[]
}

export type BannerEntry = BannerTarget & { image?: string; desc?: string }
export type NearestOutletEntry = { logo?: string; locality?: string; city?: string; action_link?: string }
export type InfoTile = { id?: Loose; image?: string; title?: string; description?: string }

export type BlogEntry = {
  id?: Loose
  /** File name */
  header_img?: string
  firstName?: string
  lastName?: string
  activatedAt?: string
  title?: string
  /** A summary, despite its name */
  slug?: string
}

export type FeaturedTiles = { list?: FeaturedTile[] }
export type FeaturedTile = { image?: string; slug?: string; name?: string }

/** The customer's own data for the home screen of an outlet */
export type FeedPersonalData = ServerReply & {
  /** Replaces the record of the current outlet. */
  bDetails?: StoreData
  /** Only the first entry counts. */
  wallet_details?: WalletData[]
  active_orders?: OrderRecord[]
  reservations?: ReservationRecord[]
  fav_items?: FavouriteItemRef[]
  promo_list?: PromoRecord[]
  rewards?: PromoRecord[]
  /** If set, the feed shows the rows "46" and "48". */
  new_user_banner?: Loose
  lost_banner?: Loose
  /** Only the first entry counts. */
  nudges?: { data?: NudgeEntry[] }
}

/** The server uses both spellings. */
export type FavouriteItemRef = { itemSlug?: string; itemslug?: string }

export type NudgeEntry = {
  nudge_banner?: string
  /** "mypack" opens the packs. */
  nudge_landing?: string
  /** Minutes */
  sleep_time?: Loose
  height?: Loose
  width?: Loose
  color?: string
}

/** The nudge as stored by the app. Without a nudge every field is null. */
export type CustomNudgeData = {
  tg: string | null
  banner: string | null
  /** Epoch milliseconds */
  timestamp: number | null
  /** Minutes. -1: for ever. */
  reset_time: number | null
  height: number | null
  width: number | null
  color: string | null
}

export type StoryRecord = { id?: Loose; title?: string; image?: string }

export type StoryPage = {
  /** 1: image. 2: video. 3: text. 4: image with text. 5: video with text. */
  pageType?: Loose
  image?: string
  video?: string
  textHeader?: string
  textBody?: string
  textFooter?: string
  font_color?: string
  background_color?: string
  /** "menu", "wallet" or "cart" */
  tg?: string
  cta_text?: string
}
