import type { Loose } from './readers'

/** A sign-in link from WhatsApp. */
export type WhatsappLoginTarget = { type: 'wb_login'; token: string }

/** What a link asks for: the segments of its path, the outlet of a table's link, or a sign-in. */
export type DeepLinkTarget = string[] | string | WhatsappLoginTarget

/** The `data` of a push message: texts only. */
export type PushPayload = {
  /** What a press opens. */
  tg?: string
  /** A page, an order, a locality or an outlet, depending on `tg`. */
  url?: string
  title?: string
  /** Of an account deletion: the code between "#" marks. */
  message?: string
  image?: string
  slug?: string
  sectionId?: string
  itemId?: string
  categoryId?: string
  campaign_id?: string
  /** Minutes for which orders count for the campaign. */
  ttl?: string
  /** Epoch seconds. */
  expirytime?: string
}

export type PushMessage = {
  data?: PushPayload
  /** It has brought a notification of its own, which the phone shows while the app isn't in front. */
  isShownBySystem?: boolean
}

/** The campaign that the next order counts for; all three are null when there is none. */
export type StoredCampaign = {
  campaign_id: Loose
  /** Epoch milliseconds of the press. */
  timestamp: number | null
  /** Minutes. */
  reset_time: number | null
}
