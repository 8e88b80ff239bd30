import type { Loose, ServerReply } from './readers'

/** The signed-in customer, stored as the server sent it */
export type UserData = {
  /** Identifies the customer at this brand in most requests. */
  contactMappingId?: Loose
  contactId?: Loose
  id?: Loose
  token?: string
  /** May have a country code. */
  mobileNo?: Loose
  /** `mobileNo` without its country code, added by the app after the sign-in */
  phone?: string
  /** "user" means that the customer has never given a name. */
  name?: string
  email?: string
  gender?: string
  /** `YYYY-MM-DD`. "0000-00-00" means none, also in `anniversary`. */
  dob?: string
  anniversary?: string
  married?: Loose
  /** 1: this sign-in has created the account. */
  newUser?: Loose
  /** The token of the older shop pages, which also read the two names below */
  api_token?: string
  first_name?: string
  last_name?: string
}

export type SignInReply = ServerReply & { rows?: UserData }

/** Returns undefined if the reply has no customer who could send requests: `rows` can be an empty list. */
export const signedInCustomer = ({ rows }: SignInReply) => (rows?.token ? rows : undefined)

/** Whether customers can sign in with a WhatsApp message, and to which number */
export type WhatsappLoginReply = ServerReply & {
  /** The server's own spelling */
  whatspp_number?: Loose
  text?: string
}
