import type { BrowserContext } from 'playwright-core'
import { allRoutes } from './allRoutes'
import { customer, failFirstRequest, faults, position, runInParallel, seesEventually, stored } from './fileFaults'
import { navigate } from './navigate'
import { lavaCake } from './openFilledCart'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

beforeEach(async () => {
  await journeys.control('reset')
  await journeys.control('clock', { at: '2026-03-09 20:00' })
})

const mainScreens = [
  'CartScreenV2',
  'PaymentGatewayScreen',
  'Search',
  'MenuItemDetail',
  'DeliveryAddressScreen',
  'TrackOrder',
  'PastOrdersScreen',
  'WalletScreen',
] as const

test('every main screen opens if its scripts are late or lost', async () => {
  await runInParallel(faults, async fault => {
    // Switch off preloading, so that each screen loads its scripts when it opens.
    const prepare = (browser: BrowserContext) =>
      browser.addInitScript(() => void (window.requestIdleCallback = () => 0))
    const filledCart = { ...stored, added_menu_items: JSON.stringify([lavaCake]) }
    const phone = await journeys.addPhone({ customer, position, stored: filledCart, prepare })
    await phone.sees('Welcome Asha')
    await phone.context.route(/\/app\/.*\.js$/, failFirstRequest(fault))
    for (const route of mainScreens) {
      const [parameters, text] = allRoutes[route]
      await navigate(phone, { by: 'push', route, parameters })
      await seesEventually(phone, text)
      await navigate(phone, { by: 'popToTop' })
    }
    await phone.close()
  })
})

test('a map whose script was lost once loads it again', async () => {
  let requestCount = 0
  const phone = await journeys.addPhone({ customer, position, stored })
  await phone.sees('Welcome Asha')
  await phone.context.route(/leaflet.*\.js$/, route => (requestCount++ ? route.continue() : route.abort()))
  await navigate(phone, { by: 'push', route: 'NewAddressMapScreen' })
  await phone.page.locator('.leaflet-container').waitFor()
  expect(requestCount).toBeGreaterThan(1)
})

test('without settings the page says what to do, and starts when they arrive', async () => {
  const phone = await journeys.addPhone({ prepare: browser => browser.route('**/settings.js', route => route.abort()) })
  // The text appears after ten seconds, without a script: skip the time of its animation.
  await phone.page.evaluate(() => document.getAnimations().forEach(animation => (animation.currentTime = 10_000)))
  await phone.sees(/Please check your connection/)
  await phone.context.unroute('**/settings.js')
  await phone.sees('Sign in to your account')
})

test('the app starts in a browser of 2021', async () => {
  const removeNewFeatures = () => {
    const newFeatures: [target: object, names: string[]][] = [
      [Array.prototype, ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'toSpliced', 'with']],
      [String.prototype, ['at']],
      [Object, ['hasOwn', 'groupBy']],
      [Promise, ['withResolvers']],
      [window, ['structuredClone']],
    ]
    newFeatures.forEach(entry => entry[1].forEach(name => Reflect.deleteProperty(entry[0], name)))
    // Such a browser doesn't support `modulepreload` either.
    DOMTokenList.prototype.supports = () => false
  }
  const prepare = (browser: BrowserContext) => browser.addInitScript(removeNewFeatures)
  const phone = await journeys.addPhone({ customer, position, stored, prepare })
  await phone.sees('Welcome Asha')
})
