import type { PromoRecord } from './cart'
import type { ReservationRecord } from './dineIn'
import type { CollectionRecord, ItemRef, MenuSectionEntry, PopularItemRef } from './menu'
import type { OrderRecord } from './order'
import type { StoreData } from './outlet'
import type { Loose, ServerReply } from './readers'
import type { WalletData } from './reward'

/** An outlet's home feed; a file without a status. */
export type HomeFeedResponse = {
  feed?: FeedRow[]
  ver?: { android?: AppBuild; ios?: AppBuild }
}

/** The newest build; older ones are asked to update. */
export type AppBuild = { AppVersion?: string; AppCode?: Loose }

/** What a tap on a banner does; a row has these fields, and so has each banner in it. */
export type BannerTarget = {
  id?: Loose
  /** Only a text names a kind of row. */
  action_type?: Loose
  sub_action_type?: Loose
  /** 1 opens a section, 2 a link. */
  bannerType?: Loose
  /** Section, slug, address or phone number. */
  action_value?: Loose
  promo?: string
  isExternal?: Loose
  title?: string
  viewType?: Loose
  /** Size of the picture before it has loaded. */
  height?: Loose
  width?: Loose
  banner_height?: Loose
  banner_width?: Loose
}

export type FeedRow = BannerTarget & {
  icons?: string
  description?: string
  /** Address of a picture, an animation or a video. */
  banner?: string
  cta_name?: string
  /** "BOGO" hides a row of kind "1". */
  remarks?: string
  /** Seconds between the pages of a carousel. */
  duration?: Loose
  /** The outlet, on banners under a placed order. */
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

  /** The home header: 1 is light. */
  theme?: Loose
  /** JSON text of a `FeaturedTiles` record. */
  header_featured_data?: string
  /** The packs banner as the menu shows it. */
  menu_linked_image?: string
  menu_banner_height?: Loose
  menu_banner_width?: Loose

  /** Each kind of row brings one of these lists. */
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
  /** File name. */
  header_img?: string
  firstName?: string
  lastName?: string
  activatedAt?: string
  title?: string
  /** A summary, in spite of its name. */
  slug?: string
}

export type FeaturedTiles = { list?: FeaturedTile[] }
export type FeaturedTile = { image?: string; slug?: string; name?: string }

/** What the home screen knows about this customer at this outlet. */
export type FeedPersonalData = ServerReply & {
  /** Replaces the current outlet's record. */
  bDetails?: StoreData
  /** Only the first entry counts. */
  wallet_details?: WalletData[]
  active_orders?: OrderRecord[]
  reservations?: ReservationRecord[]
  fav_items?: FavouriteItemRef[]
  promo_list?: PromoRecord[]
  rewards?: PromoRecord[]
  /** Any value shows the rows "46" and "48". */
  new_user_banner?: Loose
  lost_banner?: Loose
  /** Only the first entry counts. */
  nudges?: { data?: NudgeEntry[] }
}

/** Both spellings occur. */
export type FavouriteItemRef = { itemSlug?: string; itemslug?: string }

export type NudgeEntry = {
  nudge_banner?: string
  /** "mypack" opens the packs. */
  nudge_landing?: string
  /** Minutes. */
  sleep_time?: Loose
  height?: Loose
  width?: Loose
  color?: string
}

/** The nudge as the app keeps it; without one every field is null. */
export type CustomNudgeData = {
  tg: string | null
  banner: string | null
  /** Epoch milliseconds. */
  timestamp: number | null
  /** Minutes; -1 never ends. */
  reset_time: number | null
  height: number | null
  width: number | null
  color: string | null
}

export type StoryRecord = { id?: Loose; title?: string; image?: string }

export type StoryPage = {
  /** 1 picture, 2 video, 3 text, 4 picture with text, 5 video with text. */
  pageType?: Loose
  image?: string
  video?: string
  textHeader?: string
  textBody?: string
  textFooter?: string
  font_color?: string
  background_color?: string
  /** "menu", "wallet" or "cart". */
  tg?: string
  cta_text?: string
}
