import type { DeliveryAddress, LocalityEntry } from '../../records/address'
import { isEmailAddress, isPhoneNumber } from '../../services/session/profileRules'

export const addressTypes = ['Home', 'Work', 'Other']

export type AddressForm = {
  type: string
  name: string
  addressLine1: string
  addressLine2: string
  mobile: string
  email: string
  locality: string
  city: string
  /** Only used if the server has a fixed list of localities */
  chosenLocality?: LocalityEntry
}

/** Returns what is wrong with the address, or empty text if it can be saved. */
export function checkAddress(form: AddressForm, isMapped: boolean): string {
  if (!form.name) return 'Invalid Address Name'
  if (!isPhoneNumber(form.mobile)) return 'Invalid phone number'
  if (!form.email) return 'Please Enter Email Id'
  if (form.email.trim() && !isEmailAddress(form.email)) return 'Invalid Email Id'
  if (isMapped ? !form.chosenLocality : !form.locality) return 'Please choose locality'
  if (!form.addressLine1) return 'Please enter House / Flat / Block No.'
  return isMapped || form.city ? '' : 'Please enter city'
}

/** A name of the customer's own belongs to the type "Other". */
export const typeOf = ({ name }: DeliveryAddress) => (name === 'Home' || name === 'Work' ? name : 'Other')

/** The fields of the short forms */
export type AddressEntry = Pick<AddressForm, 'name' | 'mobile' | 'email' | 'addressLine1' | 'addressLine2' | 'locality'>

/** Like `checkAddress`, for the short forms. */
export function checkAddressEntry({ name, mobile, email, addressLine1, locality }: AddressEntry): string {
  if (!name) return 'Please choose address type'
  if (!isPhoneNumber(mobile)) return 'Invalid phone number'
  if (!isEmailAddress(email)) return 'Invalid email'
  if (!addressLine1) return 'Please enter house/flat/block no'
  return locality ? '' : 'Please enter locality'
}
