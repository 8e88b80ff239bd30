import { Fields, getContactsAsync, requestPermissionsAsync } from 'expo-contacts/legacy'
import type { ReadContacts } from './contacts.types'

/** Asks for the permission first. Rejects if the contacts can't be read. */
export const readContacts: ReadContacts = async () => {
  const { granted } = await requestPermissionsAsync()
  if (!granted) return 'denied'
  const fields = [Fields.Name, Fields.FirstName, Fields.MiddleName, Fields.LastName, Fields.PhoneNumbers]
  const { data } = await getContactsAsync({ fields })
  return data.map((contact, index) => ({
    recordID: contact.id ?? String(index),
    displayName: contact.name ?? '',
    givenName: contact.firstName ?? '',
    middleName: contact.middleName ?? '',
    familyName: contact.lastName ?? '',
    phoneNumbers: (contact.phoneNumbers ?? []).flatMap(({ number }) => (number ? { number } : [])),
  }))
}
