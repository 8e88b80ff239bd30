import type { Locator } from 'playwright-core'
import { pressWhileBlocked } from './coverWhileBlocked'
import { lavaCake, openFilledCart } from './openFilledCart'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

async function openPaymentPage() {
  const phone = await openFilledCart(journeys, 2)
  await phone.press(/Pay Securely/)
  await phone.sees('Secure Payment Options')
  return phone
}
const openHome = (
  orderType: string,
  { outlet = '421', stored = {}, position = { latitude: 18.529, longitude: 73.874 } } = {},
) =>
  journeys.openPhone({
    customer: '9876543210',
    position,
    stored: { store_data: JSON.stringify({ id: outlet }), order_type: orderType, ...stored },
  })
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
    'a sheet whose button is in the same place',
    {
      async open() {
        const phone = await openHome('2', { outlet: '422', position: { latitude: 18.5051, longitude: 73.8409 } })
        await phone.press('Account')
        await phone.pressText('Make a Reservation')
        await phone.press('Tomorrow')
        await phone.press('1:00 PM')
        return phone
      },
      press: phone => phone.button('Reserve a Table'),
      isAnswered: () => hasSent('client/addReservation'),
    },
  ],
  [
    'a dialog that opens',
    {
      async open() {
        const phone = await openHome('2', { stored: { added_menu_items: JSON.stringify([lavaCake]) } })
        await phone.press(/^Change Outlet/)
        await phone.press('Pune')
        return phone
      },
      // "Go on" will be there.
      press: phone => phone.text('30-45 mins'),
      isAnswered: async phone => (await phone.stored('store_data'))?.includes('Tekdi View') ?? false,
    },
  ],
  [
    'a reward that opens',
    {
      async open() {
        const phone = await openHome('2')
        await phone.openTab('BV Rewards')
        return phone
      },
      press: phone => phone.text('Collect Now'),
      // Outside the opened reward, a press closes it.
      isAnswered: async phone => !(await phone.text('Tap to Collect').isVisible()),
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
        await phone.openTab('Packs')
        await phone.openTab('Explore Packs')
        await phone.press('View Pepperonis for One')
        return phone
      },
      press: phone => phone.text('3 Products'),
      isAnswered: async phone => (await phone.stored('added_packs'))?.includes('packId') ?? false,
    },
  ],
]

/**
 * Returns a function that presses where this element is now. `share` is that of its width. From here on, timers run only
 * when the test says so: otherwise a slow machine would turn a double press into two single ones.
 */
async function preparePress({ page }: Phone, target: Locator, share = 0.5) {
  await target.hover() // Waits until it has stopped moving.
  await pressWhileBlocked(page)
  const box = (await target.boundingBox())!
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000)
  return () => page.touchscreen.tap(box.x + box.width * share, box.y + box.height / 2)
}

test.each(cases)('a double press doesn’t answer %s, a later press does', async (_name, { open, press, isAnswered }) => {
  const phone = await open()
  const { clock } = phone.page
  const tap = await preparePress(phone, press(phone))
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

const brownie = { ...lavaCake, itemId: '2202', itemName: 'Walnut Brownie' }
async function openMenu(...lines: object[]) {
  const phone = await openHome('2', { stored: { added_menu_items: JSON.stringify(lines) } })
  await phone.openTab('Menu')
  return phone
}
const openCart = () => openFilledCart(journeys, 2, 1, 'android', { lines: [lavaCake, brownie] })
async function openPack() {
  const phone = await openMenu()
  await phone.openTab('Packs')
  await phone.press('Redeem Five Margheritas, with love')
  return phone
}
test.each<
  [name: string, open: () => Promise<Phone>, button: string | RegExp, share: number, next: string, left: string[]]
>([
  ['"Add", where minus appears', openMenu, 'Add Lava Cake', 0.15, 'Add one more Lava Cake', ['2201']],
  ['"Add", where the number appears', openMenu, 'Add Lava Cake', 0.5, 'Add one more Lava Cake', ['2201']],
  ['"Add", where plus appears', openMenu, 'Add Lava Cake', 0.85, 'Add one more Lava Cake', ['2201']],
  ['minus, where "Add" appears', () => openMenu(lavaCake), 'Remove one Lava Cake', 0.5, 'Add Lava Cake', []],
  ['minus, where the next item appears', openCart, 'One Lava Cake less', 0.5, '', ['2202']],
  ['"Redeem", where a stepper appears', openPack, /^Redeem$/, 0.4, 'Add one more', ['1601']],
])('a double press on %s, does one thing', async (_name, open, button, share, next, left) => {
  const phone = await open()
  const pressed = phone.button(button)
  const tap = await preparePress(phone, pressed, share)
  await tap()
  if (next) await phone.button(next).waitFor()
  else await pressed.waitFor({ state: 'hidden' })
  await phone.page.clock.runFor(300)
  await tap()
  await phone.page.clock.resume()
  await phone.wait(1000)
  const lines: { itemId: string }[] = JSON.parse((await phone.stored('added_menu_items')) ?? '[]')
  expect(lines.map(({ itemId }) => itemId)).toEqual(left)
  expect(await phone.button('Share').isVisible()).toBe(false)
})

test('a press counts if something opens elsewhere while the finger is down', async () => {
  const phone = await openHome('2')
  await phone.openTab('Packs')
  await phone.openTab('Explore Packs')
  await phone.press('View Pepperonis for One')
  await phone.button('Hide sheet').hover({ position: { x: 200, y: 50 } })
  await phone.page.mouse.down()
  // Not by a press, which would lift the finger
  await phone.text('3 Products').dispatchEvent('click')
  await phone.page.mouse.up()
  await phone.text('3 Products').waitFor({ state: 'hidden' })
})

test('a page can be scrolled as soon as it is there, also where the customer has just pressed', async () => {
  const phone = await openFilledCart(journeys, 2)
  const { page } = phone
  const payButton = phone.button(/Pay Securely/)
  const { x, y } = (await payButton.boundingBox())!
  const tap = await preparePress(phone, payButton)
  await tap()
  await page.clock.runFor(50)
  const position = async () => (await phone.text('Secure Payment Options').boundingBox())!.y
  const start = await position()
  const browser = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', { x, y })
  for (let way = 20; way <= 200; way += 20) await touch('touchMove', { x, y: y - way })
  while ((await position()) === start);
  expect(await position()).toBeLessThan(start)
})
