import type { Page } from 'playwright-core'
import type { Phone } from './phone'

const isBankPage = (page: Page) => page.url().includes('/gateway?')

/** Waits until the payment has been prepared and the bank's page opens in a window of its own. */
export async function waitForBankPage(phone: Phone): Promise<Page> {
  const findBank = () => phone.context.pages().find(isBankPage)
  await phone.until(() => findBank() !== undefined)
  return findBank()!
}

export async function pressAtBank(phone: Phone, buttonName: 'Pay' | 'Refuse' | 'Close') {
  const bank = await waitForBankPage(phone)
  await bank.getByRole('button', { name: buttonName }).click()
}

/** From the cart through the card form to the bank's page */
export async function payByCard(phone: Phone) {
  await phone.press(/Pay Securely/)
  await phone.press('Add New Debit Card')
  await phone.type("Card Holder's Name", 'Asha Kulkarni')
  await phone.type('Card Number', '4111111111111111')
  await phone.field('Expiry Date').pressSequentially('1299')
  await phone.type('CVV', '123')
  await phone.press('Proceed to Pay')
}
