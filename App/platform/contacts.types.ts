/** An entry of the phone's address book */
export type Contact = {
  recordID: string
  displayName: string
  givenName: string
  middleName: string
  familyName: string
  phoneNumbers: { number: string }[]
}

/** "denied": the customer has refused. "missing": the device has no contacts. */
export type ReadContacts = () => Promise<Contact[] | 'denied' | 'missing'>
