import { openFilledCart } from './openFilledCart'
import { payByCard, pressAtBank } from './payByCard'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** The bank accepts the payment, but the server hears of it later. */
async function payAtSlowBank(time: number): Promise<Phone> {
  const phone = await openFilledCart(journeys, 1)
  await journeys.control('answer', { path: 'sandbox/gateway/pay', later: time })
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  return phone
}

test('if the bank confirms late, the order is shown wherever the customer is by then', async () => {
  const phone = await payAtSlowBank(10_000)
  await phone.sees('Your order could not be placed!')
  await phone.press('Back')
  await phone.sees('Bill Details')
  await phone.back()
  await phone.sees('Order Received')
  expect(await phone.stored('added_menu_items')).toBe('[]')
})

test('a payment that comes through while the app is closed is mentioned at its next start', async () => {
  const phone = await payAtSlowBank(8000)
  await phone.sees('Checking payment status...')
  await phone.page.goto('about:blank')
  await phone.wait(8000)
  await phone.page.goto(phone.origin)
  await phone.sees('Your Order Is Placed Successfully.')
  await phone.sees('Order Received')
})
