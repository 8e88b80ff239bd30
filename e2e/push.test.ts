import { openFilledCart } from './openFilledCart'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()
const PICK_UP = 2

test('a message leads to the order it speaks of, but nobody away from a payment', async () => {
  const phone = await openFilledCart(journeys, PICK_UP)
  const push = (data: object) => journeys.control('push', { customer: '9876543210', data })
  await phone.press(/Pay Securely/)
  await phone.button('Cash').waitFor()
  expect(await push({ tg: 'menu' })).toMatchObject({ reached: 1 })

  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
  await phone.press('Back')
  const heading = await phone.text(/^Order: #/).innerText()
  await push({ tg: 'order', url: heading.replace(/\D/g, '') })
  await phone.sees('Order Received')
  await phone.sees(heading.replace(': ', ' '))
})
