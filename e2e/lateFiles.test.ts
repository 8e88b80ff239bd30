import type { BrowserContext, Route } from 'playwright-core'
import { allRoutes } from './allRoutes'
import { navigate } from './navigate'
import type { Phone, PhoneOptions } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

const customer = '9876543210'
const position = { latitude: 18.529, longitude: 73.874 }
const stored = { store_data: JSON.stringify({ id: '421' }), order_type: '1' }
const lavaCake = { itemId: '2201', parentItemId: '0', itemPrice: '109', subItems: [] }

/** A delay in milliseconds, or a failed request */
type Fault = number | 'lost'
const faults: Fault[] = [100, 300, 500, 800, 1500, 'lost']

beforeEach(async () => {
  await journeys.control('reset')
  await journeys.control('clock', { at: '2026-03-09 20:00' })
})

/** Scripts, fonts and the server's replies */
const startFiles = /\.(js|woff2)$|^\/(client|home_feed|feed)\//

test.each<[who: string, options: PhoneOptions, seen: string, files: RegExp]>([
  ['a new customer', { position }, 'Sign in to your account', /\.js$/],
  ['a returning customer', { customer, position, stored }, 'What are you in the mood for?', startFiles],
  ['a returning customer who is not located', { customer, stored }, 'What are you in the mood for?', /home/],
])('%s can start the app if any file is late or lost', async (_who, options, seen, files) => {
  const names = (await filesUntil(seen, options)).filter(name => files.test(name))
  expect(names).not.toEqual([])
  const starts = names.flatMap(name => faults.map(fault => ({ name, fault })))
  await runInParallel(starts, async ({ name, fault }) => {
    const prepare = (browser: BrowserContext) => browser.route(url => url.pathname === name, failFirstRequest(fault))
    const phone = await journeys.addPhone({ ...options, prepare })
    await seesEventually(phone, seen)
    await phone.close()
  })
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

/** Returns the paths of all files that a start requests until its first screen is there. */
async function filesUntil(seen: string, options: PhoneOptions): Promise<string[]> {
  const names = new Set<string>()
  const recordNames = async (browser: BrowserContext) =>
    void browser.on('request', request => names.add(new URL(request.url()).pathname))
  const phone = await journeys.addPhone({ ...options, prepare: recordNames })
  await phone.sees(seen)
  await phone.close()
  return [...names]
}

/** Delays or aborts the first request for each file, but not the next ones. */
function failFirstRequest(fault: Fault) {
  const known = new Set<string>()
  return async (route: Route) => {
    const { pathname } = new URL(route.request().url())
    const isFirst = !known.has(pathname)
    known.add(pathname)
    if (isFirst && fault === 'lost') return route.abort()
    if (isFirst) await new Promise(resolve => setTimeout(resolve, Number(fault)))
    await route.continue()
  }
}

/** Waits for the text, and presses "Try Again" if the app offers it. */
async function seesEventually(phone: Phone, text: string | RegExp) {
  const tryAgain = phone.text('Try Again')
  const content = phone.text(text).or(phone.page.getByPlaceholder(text).filter({ visible: true }).last())
  await content.or(tryAgain).first().waitFor()
  // Press it only if it is still there: it disappears if the app retries by itself.
  await tryAgain.evaluateAll(buttons => (buttons as HTMLElement[]).forEach(button => button.click()))
  await content.first().waitFor()
}

/** Works on eight items at a time. */
async function runInParallel<Item>(items: Item[], work: (item: Item) => Promise<unknown>) {
  const open = [...items]
  const runNext = async () => {
    for (let item = open.shift(); item !== undefined; item = open.shift()) await work(item)
  }
  await Promise.all(Array.from({ length: 8 }, runNext))
}
