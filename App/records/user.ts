import type { Loose, ServerReply } from './readers'

/** The signed-in customer, kept whole as the platform sent it. */
export type UserData = {
  /** The customer at this brand; most requests name them by it. */
  contactMappingId?: Loose
  contactId?: Loose
  id?: Loose
  token?: string
  /** May carry a country code. */
  mobileNo?: Loose
  /** `mobileNo` without its country code, added by the app at sign-in. */
  phone?: string
  /** "user" stands for a name that was never given. */
  name?: string
  email?: string
  gender?: string
  /** `YYYY-MM-DD`; "0000-00-00" stands for none, as in `anniversary`. */
  dob?: string
  anniversary?: string
  married?: Loose
  /** 1 when this sign-in made the account. */
  newUser?: Loose
  /** The token of the older shop pages, which also read the two names below. */
  api_token?: string
  first_name?: string
  last_name?: string
}

export type SignInReply = ServerReply & { rows?: UserData }

/** May customers sign in by writing to the brand on WhatsApp, and to which number. */
export type WhatsappLoginReply = ServerReply & {
  /** The platform spells it so. */
  whatspp_number?: Loose
  text?: string
}
