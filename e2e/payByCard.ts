import type { Phone } from './phone'

/** A button on the page of the customer's bank */
export const bank = ({ page }: Phone, answer: string) =>
  page.frameLocator('iframe[title=Payment]').getByRole('button', { name: answer })

/** From any cart through the card form, as far as the bank's page */
export async function payByCard(phone: Phone) {
  await phone.press(/Pay Securely/)
  await phone.press('Add New Debit Card')
  await phone.type("Card Holder's Name", 'Asha Kulkarni')
  await phone.type('Card Number', '4111111111111111')
  await phone.field('Expiry Date').pressSequentially('1299')
  await phone.type('CVV', '123')
  await phone.press('Proceed to Pay')
}
