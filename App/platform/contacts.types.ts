/** Somebody from the phone's own address book */
export type Contact = {
  recordID: string
  displayName: string
  givenName: string
  middleName: string
  familyName: string
  phoneNumbers: { number: string }[]
}

/** "denied": the customer keeps them private. "missing": this device has none to offer. */
export type ReadContacts = () => Promise<Contact[] | 'denied' | 'missing'>
