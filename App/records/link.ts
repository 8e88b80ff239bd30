import type { Loose } from './readers'

/** A sign-in link from WhatsApp */
export type WhatsappLoginTarget = { type: 'wb_login'; token: string }

/** Where a link leads: the segments of its path, the outlet of a table's link, or a sign-in */
export type DeepLinkTarget = string[] | string | WhatsappLoginTarget

/** The `data` of a push message. All values are texts. */
export type PushPayload = {
  /** The page to open when the customer presses the message */
  tg?: string
  /** A URL, an order, a locality or an outlet, depending on `tg` */
  url?: string
  title?: string
  /** For an account deletion: contains the code between two "#". */
  message?: string
  image?: string
  slug?: string
  sectionId?: string
  itemId?: string
  categoryId?: string
  campaign_id?: string
  /** Minutes in which an order counts for the campaign */
  ttl?: string
  /** Epoch seconds */
  expirytime?: string
}

export type PushMessage = {
  data?: PushPayload
  /** The system shows this message itself if the app is in the background. */
  isShownBySystem?: boolean
}

/** The campaign that the next order counts for. Without a campaign all three are null. */
export type StoredCampaign = {
  campaign_id: Loose
  /** Epoch milliseconds of the press */
  timestamp: number | null
  /** Minutes */
  reset_time: number | null
}
