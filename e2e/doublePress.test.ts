import type { Locator } from 'playwright-core'
import { openFilledCart } from './openFilledCart'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** Timers run only when the test says so: otherwise a slow machine would turn a double press into two single ones. */
const prepare: NonNullable<Parameters<typeof journeys.openPhone>[0]>['prepare'] = browser => browser.clock.install()

async function openPaymentPage() {
  const phone = await openFilledCart(journeys, 2, 1, 'android', { prepare })
  await phone.press(/Pay Securely/)
  await phone.sees('Secure Payment Options')
  return phone
}
const openHome = (orderType: string) =>
  journeys.openPhone({
    customer: '9876543210',
    position: { latitude: 18.529, longitude: 73.874 },
    stored: { store_data: JSON.stringify({ id: '421' }), order_type: orderType },
    prepare,
  })
const openTab = (phone: Phone, name: string) => phone.page.getByRole('tab', { name }).filter({ visible: true }).click()
const hasSent = async (path: string) => (await journeys.sent(path)).length > 0

type Case = {
  open: () => Promise<Phone>
  press: (phone: Phone) => Locator
  /** What the second press would do */
  isAnswered: (phone: Phone) => Promise<boolean>
}
const cases: [name: string, Case][] = [
  [
    'a sheet that opens',
    {
      async open() {
        const phone = await openPaymentPage()
        // Playwright scrolls the page as long as presses are ignored.
        await phone.button('Cash').hover()
        // Scroll the row to where the sheet will show "Pay with Cash".
        await phone.button('Cash').evaluate(row => {
          row.style.scrollMarginBottom = '30px'
          row.scrollIntoView({ block: 'end' })
        })
        return phone
      },
      press: phone => phone.button('Cash'),
      isAnswered: () => hasSent('pay/process'),
    },
  ],
  [
    'the page below a dialog that closes',
    {
      async open() {
        const phone = await openPaymentPage()
        await phone.press(/^Back$/)
        return phone
      },
      press: phone => phone.button('No'),
      isAnswered: () => hasSent('pay/process'),
    },
  ],
  [
    'a sheet that grows',
    {
      async open() {
        const phone = await openHome('1')
        await phone.press('Dine-In')
        return phone
      },
      press: phone => phone.button('Enter Table No. Manually'),
      isAnswered: async phone => (await phone.stored('order_type')) === '3',
    },
  ],
  [
    'a chosen pack that grows',
    {
      async open() {
        const phone = await openHome('2')
        await openTab(phone, 'Packs')
        await openTab(phone, 'Explore Packs')
        await phone.press('View Pepperonis for One')
        return phone
      },
      press: phone => phone.text('3 Products'),
      isAnswered: async phone => (await phone.stored('added_packs'))?.includes('packId') ?? false,
    },
  ],
]

test.each(cases)('a double press doesn’t answer %s, a later press does', async (_name, { open, press, isAnswered }) => {
  const phone = await open()
  const { clock, touchscreen } = phone.page
  const target = press(phone)
  await target.hover() // Waits until it has stopped moving.
  const box = (await target.boundingBox())!
  const tap = () => touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2)

  await clock.pauseAt((await phone.page.evaluate(() => Date.now())) + 1000)
  await tap()
  await clock.runFor(300)
  await tap()
  await clock.resume()
  await phone.wait(1000)
  expect(await isAnswered(phone)).toBe(false)
  await tap()
  for (let tries = 0; tries < 200 && !(await isAnswered(phone)); tries++) await phone.wait(50)
  expect(await isAnswered(phone)).toBe(true)
})
