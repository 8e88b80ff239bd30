import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** The code on table 4 */
const tableCode = 'https://dine.brivola.example/5/banyan-park/t4'
const DELIVERY = '1'
const DINE_IN = '3'
const atBanyanPark = { latitude: 18.5289, longitude: 73.8744 }

/** A guest who stands in the outlet, with an order type of the last time or with none. */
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
/** The guest is on the home screen, and nothing is asked any more, nor a moment later. */
async function canOrder(phone: Phone) {
  await phone.button(/^Change Outlet/).waitFor()
  await phone.wait(1000)
  await phone.page.waitForFunction(() => !document.querySelector('[role="dialog"]'))
}

test('a first-time guest scans the table, at the second look, and is welcomed', async () => {
  const phone = await arrive({ orderType: '' })
  await journeys.control('answer', { path: 'client/verifyTableList', msg: 'This table is being cleaned.' })
  await openScanner(phone)
  await phone.sees('This table is being cleaned.')
  await phone.sees('Dine-In order type selected')
  await phone.sees('To Be Served By: Imran')
  await phone.sees('Table Name: T4')
  await phone.press('Start Ordering Now')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DINE_IN, table: 'T4' })
})

test('without the camera the table’s number does as well, once it is right', async () => {
  const phone = await arrive({ camera: false })
  await openScanner(phone)
  await phone.sees('Camera permission is required to scan QR code')
  await phone.press('Dine-In')
  await phone.press('Enter Table No. Manually')
  await phone.type('Enter table number', '99')
  await phone.press('CONTINUE')
  await phone.sees(/We can’t find this table/)
  expect(await order(phone)).toEqual({ type: DELIVERY, table: undefined })
  await phone.canPressAgain()
  await phone.type('Enter table number', '7')
  await phone.press('CONTINUE')
  await phone.sees('Table Name: 7')
  await phone.press('Start Ordering Now')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DINE_IN, table: '7' })
})

test('a guest may sit down without telling where', async () => {
  const phone = await arrive()
  await phone.press('Continue without entering table number.')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DINE_IN, table: '-1' })
})

test.each<[string, (phone: Phone) => Promise<unknown>]>([
  ['closes the sheet', phone => phone.press('Close')],
  [
    'turns back before the scanner',
    async phone => {
      await phone.press('Scan QR Code')
      await phone.sees('Scan and Continue')
      await phone.press('Back')
    },
  ],
  [
    'turns back while the table is being checked',
    async phone => {
      await journeys.control('answer', { path: 'client/verifyTableList', delay: 2000 })
      const answer = phone.page.waitForResponse(/verifyTableList/)
      await openScanner(phone)
      await phone.page.waitForRequest(/verifyTableList/)
      await phone.back()
      await (await answer).finished()
    },
  ],
])('who %s orders as before', async (_, turnBack) => {
  const phone = await arrive()
  await turnBack(phone)
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DELIVERY, table: undefined })
})

test('who is not at the outlet orders as before', async () => {
  // Two kilometres east: it is still the nearest one.
  const phone = await arrive({ position: { latitude: 18.529, longitude: 73.893 } })
  await phone.press('Scan QR Code')
  await phone.sees('Dine-In is not available at your location')
  await phone.press('CLOSE')
  await canOrder(phone)
  expect(await order(phone)).toEqual({ type: DELIVERY, table: undefined })
})
