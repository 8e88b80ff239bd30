import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright-core'
import type { RouteName } from '../App/core/routes'
import { navigate } from './navigate'
import { lavaCake, tomorrowEvening } from './openFilledCart'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** Opens the home screen with a cake in the cart. Without preloading, each screen loads its scripts when it opens. */
async function openHome() {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    position: { latitude: 18.529, longitude: 73.874 },
    serverTime: tomorrowEvening(),
    stored: { store_data: JSON.stringify({ id: '421' }), added_menu_items: JSON.stringify([lavaCake]) },
    qrCodeInView: 'nothing',
    prepare: browser => browser.addInitScript(() => void (window.requestIdleCallback = () => 0)),
  })
  await phone.sees('Welcome Asha')
  let reloadCount = 0
  phone.page.on('load', () => reloadCount++)
  return { phone, reloads: () => reloadCount }
}

/** Web servers send the page for all paths that they don't know. */
const page = { path: 'dist/web/index.html' }

/** Gives the scripts on the web server new names. Those that match `lost` are missing in the new version, too. */
async function installNewVersion({ context }: Phone, renamed = /./, lost?: RegExp) {
  await context.route(/\/app\//, route =>
    renamed.test(route.request().url()) ? route.fulfill(page) : route.fallback(),
  )
  const isNew = ({ pathname }: URL) => pathname === '/' || pathname.startsWith('/new/')
  await context.route(isNew, route => {
    const file = new URL(route.request().url()).pathname.replace('/new/', 'app/')
    if (lost?.test(file)) return route.fulfill(page)
    const text = readFileSync(`dist/web/${file === '/' ? 'index.html' : file}`, 'utf8')
    const contentType = file === '/' ? 'text/html' : 'text/javascript'
    return route.fulfill({ body: text.replaceAll('"/app/', '"/new/'), contentType })
  })
}

test.each<[content: string, RouteName, renamed: RegExp, selector: string]>([
  ['the cart', 'CartScreenV2', /./, 'text=Lava Cake'],
  ['a map', 'NewAddressMapScreen', /leaflet/, '.leaflet-container'],
  ['the scanner', 'QrCodeScanScreen', /QrCamera/, 'video'],
])('after a new version was installed, %s opens, and the cart is kept', async (_, route, renamed, selector) => {
  const { phone, reloads } = await openHome()
  await installNewVersion(phone, renamed)
  const reload = phone.page.waitForEvent('load')
  await navigate(phone, { by: 'push', route })
  await reload
  await phone.sees('1 item')
  await navigate(phone, { by: 'push', route })
  await phone.page.locator(selector).filter({ visible: true }).last().waitFor()
  expect(reloads()).toBe(1)
})

test('if the new version lacks a screen as well, the page is reloaded only once', async () => {
  const { phone, reloads } = await openHome()
  await installNewVersion(phone, /./, /FaqScreen/)
  const reload = phone.page.waitForEvent('load')
  await navigate(phone, { by: 'push', route: 'FaqScreen' })
  await reload
  await phone.sees('Welcome Asha')
  await navigate(phone, { by: 'push', route: 'FaqScreen' })
  await phone.press('Try Again')
  await phone.wait(1000)
  await phone.sees('Something went wrong!')
  expect(reloads()).toBe(1)
})

describe('when the customer pays', () => {
  async function openCart() {
    const opened = await openHome()
    await navigate(opened.phone, { by: 'push', route: 'CartScreenV2' })
    await opened.phone.button(/Pay Securely/).waitFor()
    return opened
  }

  test('a new version reloads the page, and then the payment opens', async () => {
    const { phone } = await openCart()
    await installNewVersion(phone)
    const reload = phone.page.waitForEvent('load')
    await phone.press(/Pay Securely/)
    await reload
    await phone.press('View Cart')
    await phone.press(/Pay Securely/)
    await phone.sees('Add New Debit Card')
  })

  test('a new version never interrupts an open payment', async () => {
    const { phone, reloads } = await openCart()
    await phone.press(/Pay Securely/)
    await phone.sees('Add New Debit Card')
    await installNewVersion(phone)
    await navigate(phone, { by: 'push', route: 'FaqScreen' })
    await phone.sees('Something went wrong!')
    await phone.press('Back')
    await phone.sees('Add New Debit Card')
    expect(reloads()).toBe(0)
  })
})

/** The folder of its scripts */
type Version = 'app' | 'new'

/** Sends the page for all paths that it doesn't know, and lets browsers keep it for a day. */
async function startWebServer() {
  const installed: Record<'page' | 'scripts', Version> = { page: 'app', scripts: 'app' }
  const settings = await (await fetch(`${journeys.origin()}/settings.js`)).text()
  const server = createServer(({ url = '/' }, response) => {
    if (url === '/settings.js') return void response.end(settings)
    const isScript = url.startsWith(`/${installed.scripts}/`)
    response.setHeader('Content-Type', isScript ? 'text/javascript' : 'text/html')
    if (!isScript) response.setHeader('Cache-Control', 'max-age=86400')
    const file = isScript ? url.replace(installed.scripts, 'app') : '/index.html'
    const folder = isScript ? installed.scripts : installed.page
    response.end(readFileSync(`dist/web${file}`, 'utf8').replaceAll('"/app/', `"/${folder}/`))
  })
  await once(server.listen().unref(), 'listening')
  return { installed, url: `http://localhost:${(server.address() as AddressInfo).port}` }
}

test('each release reaches each customer, although the web server lets browsers keep an old page', async () => {
  const { installed, url } = await startWebServer()
  const openBrowser = () => journeys.openPhone({ path: '/settings.js' })
  async function visit({ context }: Phone) {
    const tab = await context.newPage()
    await tab.goto(url)
    return tab
  }
  async function expectVersion(version: Version, tab: Page) {
    await tab.getByText('Sign in to your account').waitFor()
    expect(await tab.locator('[rel=modulepreload]').first().getAttribute('href')).toContain(`/${version}/`)
    await tab.close()
  }
  const regular = await openBrowser()
  const early = await openBrowser()
  await expectVersion('app', await visit(regular))

  installed.page = 'new'
  const earlyTab = await visit(early)
  await earlyTab.getByText(/has not arrived yet/).waitFor()
  installed.scripts = 'new'
  await expectVersion('new', earlyTab)
  await expectVersion('new', await visit(regular))

  // The release is taken back.
  Object.assign(installed, { page: 'app', scripts: 'app' })
  await expectVersion('app', await visit(regular))
  await expectVersion('app', await visit(early))
})

test('if the app can’t start, the page reloads itself only once, and "Try Again" reloads it again', async () => {
  let loadCount = 0
  const phone = await journeys.openPhone({
    async prepare(browser) {
      browser.on('request', request => void (loadCount += Number(request.isNavigationRequest())))
      await browser.route(/\/app\//, route => route.fulfill({ contentType: 'text/plain' }))
    },
  })
  const hint = phone.page.locator('.stuck')
  await hint.waitFor()
  expect(loadCount).toBe(2)
  const reload = phone.page.waitForEvent('load')
  await phone.pressText('Try Again')
  await reload
  await hint.waitFor()
  expect(loadCount).toBe(3)
})
