import { contactName, usableContacts } from './giftDetails'

test('contacts without a mobile number are left out, and those without a name come last', () => {
  const contact = (displayName: string, givenName: string, number = '98765 43210') => ({
    recordID: displayName,
    displayName,
    givenName,
    middleName: '',
    familyName: '',
    phoneNumbers: [{ number }],
  })
  const contacts = [contact('Vikram Shah', ''), contact('', ''), contact('Bank', '', '1800'), contact('', 'Asha')]
  expect(usableContacts(contacts).map(contactName)).toEqual(['Asha', 'Vikram Shah', ''])
})
