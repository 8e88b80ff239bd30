import type { ReadContacts } from './contacts.types'

/** Browsers have no contacts, so the customer types the number. */
export const readContacts: ReadContacts = async () => 'missing'
