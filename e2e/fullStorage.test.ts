import { payByCard, pressAtBank } from './payByCard'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** Uses up all the room, like another script of the website. */
const fillStorage = ({ page }: Phone) =>
  page.evaluate(() => {
    for (let size = 2 ** 20; size >= 1; size /= 2)
      try {
        for (let count = 0; ; count++) localStorage.setItem(`of another script ${size} ${count}`, ' '.repeat(size))
      } catch {
        // The next text is half as long.
      }
  })

/** As browsers do if the customer has blocked cookies */
const blockStorage = ({ context }: Phone) =>
  context.addInitScript(() => {
    const refuse = () => {
      throw new Error('Access is denied')
    }
    Object.defineProperty(window, 'localStorage', { get: refuse })
  })

test.each([
  ['full', fillStorage],
  ['blocked', blockStorage],
])('with a %s storage a customer signs in, orders and pays', async (_, spoilStorage) => {
  const phone = await journeys.openPhone({ path: '/settings.js', position: { latitude: 18.529, longitude: 73.874 } })
  await spoilStorage(phone)
  await phone.page.goto(`${phone.origin}/order/banyan-park/22/2201`)
  await phone.type('Phone number', '9876543210')
  await phone.press('Send OTP')
  await phone.sees(/OTP has been sent to/)
  await phone.type('Code', await journeys.code('9876543210'))
  await phone.press('Continue')
  await phone.press(/^Add$/)
  await phone.press(/View Cart/)
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.sees('Order Received')
  expect(await phone.stored('user_data').catch(() => null)).toBeNull()
})
