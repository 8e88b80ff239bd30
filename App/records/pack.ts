import type { Loose, ServerReply } from './readers'

/** A pack for sale, or one that the customer has bought */
export type PackRecord = {
  id?: Loose
  title?: string
  description?: string
  /** File name */
  image?: string
  vegNonVeg?: string
  isStock?: Loose
  /** The menu item in the pack. If it isn't a number, a bought pack can't be used. */
  itemId?: Loose
  items?: PackOption[]

  /** For bought packs: ids of the offer and of the purchase, and how many units are left */
  parentId?: Loose
  mapId?: Loose
  variantId?: Loose
  totalQty?: Loose
  /** Three "e", unlike `redeemQty` in the cart */
  redeeemQty?: Loose
  /** Only the text "0" means that the pack is used up. */
  availableQty?: Loose
  validTill?: string
  isRedeem?: Loose
  isExpired?: Loose
  /** HTML */
  termsCondition?: string
}

/** A size of a pack */
export type PackOption = {
  /** Sent as `packId`. */
  id?: Loose
  /** The price of the whole pack; `sp` and `mrp` are for one unit. */
  total?: Loose
  sp?: Loose
  mrp?: Loose
  /** Per cent */
  save?: Loose
  quantity?: Loose
  validDays?: Loose
  isStock?: Loose
  lockerId?: Loose
}

/** A pack in the packs cart */
export type AddedPack = {
  /** The pack; `packId` is its option and `mapId` the purchase. */
  id?: Loose
  packId?: Loose
  price?: Loose
  mapId?: Loose
}

export type PackExpiry = { isExpired: boolean; expiryTime?: string }

export type PacksConfiguration = {
  /** Sent as `lockerId`. */
  id?: Loose
  name?: string
  /** HTML */
  steps?: string
  /** A list of colours, or that list as JSON */
  bgColour?: string[] | string
  /** File names */
  bgImage?: string
  banner?: string
}

/** In both replies `configuration_list` is a single record. */
export type ExplorePacksReply = ServerReply & { pack_list?: PackRecord[]; configuration_list?: PacksConfiguration }
export type MyPacksReply = ServerReply & { itemDetails?: PackRecord[]; configuration_list?: PacksConfiguration }

export type PacksCartReply = ServerReply & {
  itemDetails?: PackCartLine[]
  orderSummary?: {
    orderId?: Loose
    /** The server's own spelling */
    SubTotal?: Loose
    taxes?: Loose
    total?: Loose
    /** Per cent */
    saving?: Loose
    /** HTML */
    termsCondition?: string
  }
  /** Any `status` except 1 blocks the payment. */
  validation?: { status?: Loose; msg?: string }
}

export type PackCartLine = {
  title?: string
  vegNonVeg?: string
  quantity?: Loose
  validDays?: Loose
  total?: Loose
  isStock?: Loose
  packId?: Loose
  mapId?: Loose
  parentId?: Loose
}
