import type { Loose, ServerReply } from './readers'

export type DeliveryAddress = {
  /** A record without it is no address. */
  deliveryAddressId?: Loose
  /** "Home", "Work", "Other" or the customer's own word. */
  name?: string
  /** House, flat or block. */
  addressLine1?: string
  /** Landmark. */
  addressLine2?: string
  locality?: string
  localityId?: Loose
  city?: string
  latitude?: Loose
  longitude?: Loose
  /** May carry a country code. */
  mobile?: Loose
  email?: string
  state?: string
  pinCode?: Loose
  /** Of the outlet that was asked about. */
  deliveryAvailable?: Loose
  /** Kilometres from that outlet. */
  distance?: Loose
}

export type AddressListReply = ServerReply & {
  rows?: DeliveryAddress[]
  /** 1: addresses lie in one of the fixed localities below, and no map is shown. */
  localityMapping?: Loose
  locality_list?: LocalityEntry[]
}

/** `selected` is the mark of the sheet that shows them. */
export type LocalityEntry = { localityId?: Loose; localityName?: string; selected?: boolean }

/** A place found by its name. */
export type LocalityRecord = {
  LocalityName?: string
  CityName?: string
  locality_id?: Loose
  latitude?: Loose
  longitude?: Loose
}

/** A place from the search by name, whose position is asked for when it is chosen. */
export type PlaceSuggestion = { description?: string; place_id?: Loose }
export type PlaceSuggestionReply = ServerReply & { data?: { predictions?: PlaceSuggestion[] } }
export type PlaceDetailsReply = ServerReply & { data?: { lat?: Loose; lng?: Loose } }

/** `status` 0: the current outlet doesn't serve the point. The place is named all the same. */
export type GeocodeReply = ServerReply & {
  locality?: string
  city?: string
  formatted_Address?: string
  state?: string
  postal_code?: Loose
}

export type AddressSaveReply = ServerReply & { savedAddress?: DeliveryAddress }
