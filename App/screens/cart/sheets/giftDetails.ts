import type { Contact } from '../../../platform/contacts.types'
import { isPhoneNumber } from '../../../services/session/profileRules'
import { nationalDigits } from '../../../services/texts/commonUtils'

/** The fields of the form */
export type GiftForm = {
  userNameForGift: string
  userNameFromGift: string
  mobileNumberForGift: string
  giftComments: string
}
export type GiftDetails = GiftForm & {
  /** "1" saves the details, "0" removes the gift. */
  giftStatus: '0' | '1'
}

export const MESSAGE_LENGTH = 120

const isName = (text: string) => /^[A-Za-z\s._-]+$/.test(text)
const NAME_RULE = 'Name should contain only letters, spaces, periods, hyphens, or underscores'

/** Returns what is wrong with the form; empty if it is valid. */
export function checkGift(details: GiftForm): string {
  const { mobileNumberForGift: mobile, userNameForGift: recipient, userNameFromGift: sender } = details
  if (!isPhoneNumber(mobile)) return 'Invalid mobile number'
  if (!recipient) return "Please enter recipient's name"
  if (!isName(recipient)) return NAME_RULE
  if (!sender) return "Please enter sender's name"
  return isName(sender) ? '' : NAME_RULE
}

export const mobileOf = ({ phoneNumbers: [first] }: Contact) => nationalDigits(first?.number)

export const contactName = ({ displayName, givenName, middleName, familyName }: Contact) =>
  displayName || [givenName, middleName, familyName].filter(Boolean).join(' ')

/** Returns the contacts with a mobile number, sorted by name. Those without a name come last. */
export const usableContacts = (contacts: Contact[]): Contact[] =>
  contacts
    .filter(contact => mobileOf(contact).length === 10)
    .sort((a, b) => Number(!contactName(a)) - Number(!contactName(b)) || contactName(a).localeCompare(contactName(b)))
