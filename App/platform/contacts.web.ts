import type { ReadContacts } from './contacts.types'

/** Browsers keep no contacts: the number is typed. */
export const readContacts: ReadContacts = async () => 'missing'
