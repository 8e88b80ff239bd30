import { tomorrowEvening, openFilledCart } from './openFilledCart'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()
const PICK_UP = 2

/** Sends a message as soon as the app listens. */
const push = (phone: Phone, data: object) =>
  phone.until(async () => (await journeys.control('push', { customer: '9876543210', data })).reached === 1)

test('a push message opens its order, but never interrupts a payment', async () => {
  const phone = await openFilledCart(journeys, PICK_UP)
  await phone.press(/Pay Securely/)
  await phone.button('Cash').waitFor()
  await push(phone, { tg: 'menu' })

  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
  await phone.press('Back')
  const heading = await phone.text(/^Order: #/).innerText()
  await push(phone, { tg: 'order', url: heading.replace(/\D/g, '') })
  await phone.sees('Order Received')
  await phone.sees(heading.replace(': ', ' '))
})

test('a push message about an order changes "My Orders" while it is open', async () => {
  const phone = await openFilledCart(journeys, PICK_UP)
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
  const order = (await phone.text(/^Order #/).innerText()).replace(/\D/g, '')
  await phone.press('Back')
  await phone.press('Account')
  await phone.pressText('My Orders')
  // The home page has one of these buttons, the list has several.
  await phone.page.getByRole('button', { name: 'View Order' }).filter({ visible: true }).nth(1).waitFor()
  await phone.sees(/^Received$/)
  await journeys.control('record', { order, set: { deliveryStatus: '4' } })
  await journeys.control('push', { customer: '9876543210', data: { tg: 'refresh_order', url: order } })
  await phone.text(/^Received$/).waitFor({ state: 'hidden' })
})

/** Opens an outlet that sells packs, but has no space for their tab. */
const openWithoutPacksTab = async () =>
  journeys.openPhone({
    customer: '9876543210',
    position: { latitude: 12.9699, longitude: 77.6081 },
    serverTime: tomorrowEvening(),
    stored: { order_type: '2', store_data: JSON.stringify(await journeys.control('record', { outlet: '431' })) },
  })

test('a push message about packs closes an open sheet and opens their page', async () => {
  const phone = await openWithoutPacksTab()
  await phone.openTab('Menu')
  await phone.press(/^Filters/)
  const sheet = phone.page.getByRole('dialog').filter({ visible: true })
  await sheet.waitFor()
  await push(phone, { tg: 'locker' })
  await phone.sees('My Packs')
  await sheet.waitFor({ state: 'hidden' })
  await phone.press('Back')
  await phone.page.getByRole('tab', { name: 'Menu' }).filter({ visible: true }).waitFor()
})
