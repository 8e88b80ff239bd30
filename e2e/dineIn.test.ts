import type { BrowserContext } from 'playwright-core'
import { holdNextReply } from './holdNextReply'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** The QR code on table 4 */
const tableCode = 'https://dine.brivola.example/5/banyan-park/t4'
const DELIVERY = '1'
const DINE_IN = '3'
const atBanyanPark = { latitude: 18.5289, longitude: 73.8744 }

/** Opens the dine-in options for a customer at the outlet. Without `orderType`, none was chosen before. */
async function arrive({ orderType = DELIVERY, camera = true, position = atBanyanPark } = {}) {
  const stored = { store_data: JSON.stringify({ id: '421' }), order_type: orderType || '""' }
  const qrCodeInView = camera ? tableCode : undefined
  const phone = await journeys.openPhone({ customer: '9876543210', position, stored, qrCodeInView })
  await phone.press('Dine-In')
  await phone.sees('Choose Dine-In Option')
  return phone
}
async function openScanner(phone: Phone) {
  await phone.press('Scan QR Code')
  await phone.press('Scan and Continue')
}
const order = async (phone: Phone) => ({
  type: await phone.stored('order_type'),
  table: JSON.parse((await phone.stored('table_data')) ?? '{}').tableNumber,
})
/** Waits for the home screen without any dialog, also a moment later. */
async function canOrder(phone: Phone) {
  await phone.button(/^Change Outlet/).waitFor()
  await phone.wait(1000)
  await phone.page.waitForFunction(() => !document.querySelector('[role="dialog"]'))
}

test('a scanned table is refused at first, then accepted, and the customer is welcomed', async () => {
  const phone = await arrive({ orderType: '' })
  await journeys.control('answer', { path: 'client/verifyTableList', msg: 'This table is being cleaned.' })
  await openScanner(phone)
  await phone.hasSeen('This table is being cleaned.')
  await phone.hasSeen('Dine-In order type selected')
  expect(await order(phone)).toEqual({ type: DINE_IN, table: 'T4' })
  await phone.sees('To Be Served By: Imran')
  await phone.sees('Table Name: T4')
  await phone.press('Start Ordering Now')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DINE_IN, table: 'T4' })
})

test('without a camera, the customer types the table number, and a wrong one is refused', async () => {
  const phone = await arrive({ camera: false })
  await openScanner(phone)
  await phone.hasSeen('Camera permission is required to scan QR code')
  await phone.press('Dine-In')
  await phone.press('Enter Table No. Manually')
  await phone.type('Enter table number', '99')
  await phone.press('CONTINUE')
  await phone.hasSeen('We can’t find this table')
  expect(await order(phone)).toEqual({ type: DELIVERY, table: undefined })
  await phone.canPressAgain()
  await phone.type('Enter table number', '7')
  await phone.press('CONTINUE')
  await phone.sees('Table Name: 7')
  await phone.press('Start Ordering Now')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DINE_IN, table: '7' })
})

test('dine-in works without a table number', async () => {
  const phone = await arrive()
  await phone.press('Continue without entering table number.')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DINE_IN, table: '-1' })
})

test.each<[string, (phone: Phone) => Promise<unknown>]>([
  ['closes the sheet', phone => phone.press('Close')],
  [
    'goes back before the scanner opens',
    async phone => {
      await phone.press('Scan QR Code')
      await phone.sees('Scan and Continue')
      await phone.press('Back')
    },
  ],
  [
    'goes back while the table is being checked',
    async phone => {
      const deliverTable = await holdNextReply(phone.context, 'verifyTableList')
      const request = phone.page.waitForRequest(/verifyTableList/)
      await openScanner(phone)
      await request
      await phone.back()
      await deliverTable()
    },
  ],
])('the order type stays if the customer %s', async (_, goBack) => {
  const phone = await arrive()
  await goBack(phone)
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DELIVERY, table: undefined })
})

test('the order type stays if the customer is not at the outlet', async () => {
  // Two kilometres away, but this is still the nearest outlet.
  const phone = await arrive({ position: { latitude: 18.529, longitude: 73.893 } })
  await phone.press('Scan QR Code')
  await phone.sees('Dine-In is not available at your location')
  await phone.press('CLOSE')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DELIVERY, table: undefined })
})

/** The sandbox's tables have a host of their own. Here it is that of the app. */
const useTableHost = (browser: BrowserContext) =>
  browser.route('**/settings.js', async route => {
    const response = await route.fetch()
    const body = `${await response.text()}; APP_SETTINGS.BASE_DINEIN_DEEP_LINK_URL = location.origin`
    await route.fulfill({ response, body })
  })

async function signIn(phone: Phone, mobile: string) {
  await phone.type('Phone number', mobile)
  // The app follows the link a second after its start. What was typed must stay.
  await phone.wait(1500)
  await phone.press('Send OTP')
  await phone.sees(/OTP has been sent to/)
  await phone.type('Code', await journeys.code(mobile))
  await phone.press('Continue')
}

test('a guest who scans the code on a table with the phone signs in and sits at that table', async () => {
  const path = new URL(tableCode).pathname
  const phone = await journeys.openPhone({ path, position: atBanyanPark, prepare: useTableHost })
  await signIn(phone, '9876543210')
  await phone.sees('Table Name: T4')
  await phone.press('Start Ordering Now')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DINE_IN, table: 'T4' })
})

test('the table is kept if the browser reloads the page while the guest reads the code, and is chosen only once', async () => {
  const path = new URL(tableCode).pathname
  const phone = await journeys.openPhone({ path, position: atBanyanPark, prepare: useTableHost })
  await phone.type('Phone number', '9876543210')
  await phone.wait(1500)
  await phone.press('Send OTP')
  await phone.sees(/OTP has been sent to/)
  await phone.page.reload()
  await signIn(phone, '9876543210')
  await phone.sees('Table Name: T4')
  await phone.page.reload()
  await canOrder(phone)
  expect(await phone.text('Table Name: T4').count()).toBe(0)
})

test('a new customer who opens a link to an outlet signs up and gets the menu of that outlet', async () => {
  const atRiverBend = { latitude: 18.506, longitude: 73.842 }
  const phone = await journeys.openPhone({ path: '/order/banyan-park', position: atRiverBend })
  await signIn(phone, '9811122233')
  await phone.type('Full Name', 'Meera Rao')
  await phone.press('Submit')
  await phone.sees('Margherita')
  expect(JSON.parse((await phone.stored('store_data'))!)).toMatchObject({ slug: 'banyan-park' })
})
