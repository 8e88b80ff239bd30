import type { Loose, ServerReply } from './readers'

/** A pack on offer, or one that the customer has bought. */
export type PackRecord = {
  id?: Loose
  title?: string
  description?: string
  /** File name. */
  image?: string
  vegNonVeg?: string
  isStock?: Loose
  /** The menu item that its units are; without a number a bought pack can't be used. */
  itemId?: Loose
  items?: PackOption[]

  /** Bought packs: the offer, the purchase, and what is left of it. */
  parentId?: Loose
  mapId?: Loose
  variantId?: Loose
  totalQty?: Loose
  /** With three e's, unlike the cart's `redeemQty`. */
  redeeemQty?: Loose
  /** Only the text "0" tells that it is used up. */
  availableQty?: Loose
  validTill?: string
  isRedeem?: Loose
  isExpired?: Loose
  /** HTML. */
  termsCondition?: string
}

/** A size in which a pack is sold. */
export type PackOption = {
  /** Sent as `packId`. */
  id?: Loose
  /** Price of the whole pack; `sp` and `mrp` are for one unit. */
  total?: Loose
  sp?: Loose
  mrp?: Loose
  /** Per cent. */
  save?: Loose
  quantity?: Loose
  validDays?: Loose
  isStock?: Loose
  lockerId?: Loose
}

/** A pack in the packs cart. */
export type AddedPack = {
  /** The pack's id; `packId` is the option's and `mapId` the purchase. */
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
  /** HTML. */
  steps?: string
  /** A list of colours or its JSON text. */
  bgColour?: string[] | string
  /** File names. */
  bgImage?: string
  banner?: string
}

/** `configuration_list` is one record in both replies. */
export type ExplorePacksReply = ServerReply & { pack_list?: PackRecord[]; configuration_list?: PacksConfiguration }
export type MyPacksReply = ServerReply & { itemDetails?: PackRecord[]; configuration_list?: PacksConfiguration }

export type PacksCartReply = ServerReply & {
  itemDetails?: PackCartLine[]
  orderSummary?: {
    orderId?: Loose
    /** With a capital S. */
    SubTotal?: Loose
    taxes?: Loose
    total?: Loose
    /** Per cent. */
    saving?: Loose
    /** HTML. */
    termsCondition?: string
  }
  /** Any `status` but 1 blocks the payment. */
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
