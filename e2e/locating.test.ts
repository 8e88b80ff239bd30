import type { BrowserContext } from 'playwright-core'
import { holdNextReply } from './holdNextReply'
import { lavaCake } from './openFilledCart'
import { ACTION_TIMEOUT_MS, type Phone, type PhoneOptions } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()
let phone: Phone

const RETURNING = '9876543210'
const byTheRiver = { latitude: 18.506, longitude: 73.842 }
const inDelhi = { latitude: 28.6139, longitude: 77.209 }

async function open(options: PhoneOptions) {
  phone = await journeys.openPhone({ customer: RETURNING, serverTime: '2026-03-09 20:00', ...options })
}
const storedLocality = async () => JSON.parse((await phone.stored('store_data')) ?? 'null')?.locality
const seesOutletSelector = () => phone.sees('Select an Outlet')

test.each([
  ['2026-03-09 20:00', 'River Bend'],
  ['2026-03-09 23:45', 'Banyan Park'],
])('at %s, a returning customer gets the nearest open outlet: %s', async (at, locality) => {
  let deliverOutlet = async () => {}
  const holdOutlet = async (browser: BrowserContext) => {
    deliverOutlet = await holdNextReply(browser, 'getNearestOpenOutlet')
  }
  await open({ position: byTheRiver, serverTime: at, prepare: holdOutlet })
  await phone.sees(/Getting ready to serve you/)
  await deliverOutlet()
  await phone.sees(locality)
  expect(await storedLocality()).toBe(locality)
})

test('without an open outlet nearby, the customer chooses one', async () => {
  await open({ position: inDelhi })
  await seesOutletSelector()
  await phone.sees(/We couldn't locate any outlets near you/)
})

test('a customer who denies the location permission chooses an outlet', async () => {
  await open({})
  await seesOutletSelector()
  expect(await journeys.sent('client/getNearestOpenOutlet')).toEqual([])
})

test('if no position can be found, the customer chooses an outlet after a few seconds', async () => {
  await open({ prepare: browser => browser.grantPermissions(['geolocation']) })
  await phone.hasSeen('GPS not available')
  await seesOutletSelector()
})

const atTekdiView = { store_data: JSON.stringify({ id: '423', locality: 'Tekdi View', city: 'Pune' }), order_type: '1' }

test.each([
  ['an empty cart gets the nearest outlet', '422', 'River Bend', []],
  ['items in the cart keeps that outlet', '423', 'Tekdi View', [lavaCake, lavaCake]],
])('a customer of a distant outlet with %s', async (_, id, locality, cart) => {
  await open({ position: byTheRiver, stored: { ...atTekdiView, added_menu_items: JSON.stringify(cart) } })
  await phone.button(`Change Outlet ${locality}, Pune`).waitFor()
  await phone.page.reload()
  await phone.button(`Change Outlet ${locality}, Pune`).waitFor()
  await phone.sees('Welcome Asha')
  expect(await storedLocality()).toBe(locality)
  expect(JSON.parse((await phone.stored('added_menu_items')) ?? '')).toMatchObject(cart)
  expect(await phone.button(/View Cart/).count()).toBe(cart.length && 1)
  // One request for each start of the app, whether the reply was preloaded or not
  for (const path of [`client/getFeedPersonalData/5/${id}`, `home_feed/feed_5_${id}`])
    expect(await journeys.sent(path)).toHaveLength(2)
})

test('the app starts if the browser never asks for the location permission', async () => {
  const ignoreLocationRequests = () => {
    const pendingPermission = Object.assign(new EventTarget(), { state: 'prompt' }) as PermissionStatus
    navigator.permissions.query = () => Promise.resolve(pendingPermission)
    navigator.geolocation.getCurrentPosition = () => {}
    // On iPhones the state is always "prompt", so the app requests the position at each start.
    Object.defineProperty(navigator, 'vendor', { value: 'Apple Computer, Inc.' })
  }
  const prepare = (browser: BrowserContext) => browser.addInitScript(ignoreLocationRequests)
  await journeys.control('reset')
  await journeys.control('clock', { at: '2026-03-09 20:00' })
  const startWith = async (options: PhoneOptions, text: string) => {
    const phone = await journeys.addPhone({ customer: RETURNING, prepare, ...options })
    await phone.text(text).waitFor({ timeout: Math.max(ACTION_TIMEOUT_MS, 60_000) })
  }
  // All at once, because the app waits for an answer: eight seconds, on iPhones thirty.
  await Promise.all([
    startWith({}, 'Select an Outlet'),
    startWith({ stored: atTekdiView }, 'Tekdi View'),
    startWith({ phone: 'ios' }, 'Select an Outlet'),
    startWith({ phone: 'ios', stored: atTekdiView }, 'Tekdi View'),
  ])
})

test('with location switched off, the app opens the last outlet', async () => {
  const saved = JSON.stringify({ id: '422', locality: 'River Bend', city: 'Pune' })
  const prepare = (browser: BrowserContext) => browser.setGeolocation(null)
  await open({ position: byTheRiver, stored: { store_data: saved }, prepare })
  await phone.sees('River Bend')
  expect(await journeys.sent('client/getNearestOpenOutlet')).toEqual([])
})
