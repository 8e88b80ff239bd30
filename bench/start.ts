/*
 * Measures the start of the app for a newcomer and for a signed-in customer, who goes on to the
 * menu and the cart and then visits again. Each of the two journeys is a shared run that returns
 * an array, and the figures at the end pick their value from it by position. The times of a visit
 * are recorded inside the page and come back as a console message, while script sizes come from
 * the browser's network events.
 */
import type { Page } from 'playwright-core'
import { type Figure, medians, openBenchPhone, sharedRun, slowDown, withSandbox } from './browser'
import { addItem, openCart, openMenu, prepareCustomer } from './pages'

/** An average mobile connection in the evening, only for the slowed phone */
const slowNetwork = { offline: false, latency: 300, downloadThroughput: 200_000, uploadThroughput: 93_750 }

async function limitNetwork(page: Page, slowdown: number) {
  // A session belongs to a single page, so each new page has to be limited again.
  const session = await slowDown(page, slowdown)
  await session.send('Network.enable')
  // At normal speed the network stays unlimited, but its events are still needed to count the
  // script.
  if (slowdown > 1) await session.send('Network.emulateNetworkConditions', slowNetwork)
  return session
}

/** A button of the header, and the title of the feed's first row */
const home = ['[aria-label="Account"]', '[role="heading"]']

/** Returns how long it takes from opening the URL until each selector is visible. */
async function visit(page: Page, origin: string, ...selectors: string[]): Promise<number[]> {
  // Requests from outside would block the page, and their replies would be late.
  await page.addInitScript(recordFirstSeen, selectors)
  // The listener is registered before the navigation starts, so the message cannot be missed.
  const [message] = await Promise.all([
    page.waitForEvent('console', { predicate: message => message.text().startsWith('Seen: '), timeout: 60_000 }),
    page.goto(origin, { waitUntil: 'commit' }),
  ])
  return JSON.parse(message.text().slice('Seen: '.length)) as number[]
}

/** Runs in the page: records when each selector was first visible, from the page's request on. */
function recordFirstSeen(selectors: string[]) {
  const firstSeen: number[] = []
  // Being in the document is not enough: an element hidden by `display` or `visibility` does not
  // count yet.
  const isSeen = (selector: string) =>
    Array.from(document.querySelectorAll(selector)).some(view => view.checkVisibility({ visibilityProperty: true }))
  const checkSelectors = () => {
    selectors.forEach((selector, index) => {
      if (firstSeen[index] === undefined && isSeen(selector)) firstSeen[index] = performance.now()
    })
    // If the second selector is seen first, the array already has length 2 but a hole at index 0.
    // `Object.keys` skips holes and gives 1, so the checks go on.
    if (Object.keys(firstSeen).length < selectors.length) requestAnimationFrame(checkSelectors)
    else console.log(`Seen: ${JSON.stringify(firstSeen)}`)
  }
  requestAnimationFrame(checkSelectors)
}

/**
 * Nothing is stored beforehand, so each run starts signed out in an empty context.
 */
const newcomer = sharedRun(slowdown =>
  medians(3, () =>
    withSandbox('dist/web', async origin => {
      const page = await openBenchPhone(slowdown)
      await limitNetwork(page, slowdown)
      const times = await visit(page, origin, '#brand svg', 'input')
      await page.context().close()
      return times
    }),
  ),
)

/** The first visit up to the cart, and a second visit on another day */
const customer = sharedRun(slowdown =>
  medians(3, () =>
    withSandbox('dist/web', async origin => {
      const page = await openBenchPhone(slowdown)
      // Has to come before the limits and the listeners: it loads a script of its own, which must
      // neither be slowed by the network nor be counted.
      await prepareCustomer(page, origin)
      await page.addInitScript(recordLayoutShifts)
      const session = await limitNetwork(page, slowdown)
      // The URL is known only when the response arrives, and the full size only when loading ends,
      // so the request id connects the two events.
      const scripts = new Set<string>()
      let script = 0
      session.on('Network.responseReceived', ({ requestId, response }) => {
        if (response.url.endsWith('.js')) scripts.add(requestId)
      })
      session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
        // These are the bytes that came over the network, thus still compressed.
        if (scripts.has(requestId)) script += encodedDataLength
      })
      // Home counts as usable when the later of its two selectors is visible: 900 and 1400 give
      // 1400.
      const firstVisit = Math.max(...(await visit(page, origin, ...home)))
      // Taken right after the visit, because the listener keeps adding scripts that load later.
      const scriptOfHome = script / 1024
      await page.waitForTimeout(600 * slowdown)
      // Reading also resets the sum, so the next reading holds only what moved after this point.
      const homeShift = await takeShift(page)

      await openMenu(page)
      await page.waitForTimeout(500 * slowdown)
      const menuShift = await takeShift(page)
      await addItem(page)
      await page.waitForTimeout(250 * slowdown)
      const cart = await openCart(page)
      await page.waitForTimeout(250 * slowdown)

      // The same context keeps the stored customer and the browser's cache, which is what sets the
      // second visit apart from the first.
      const laterPage = await page.context().newPage()
      await page.close()
      await limitNetwork(laterPage, slowdown)
      const secondVisit = Math.max(...(await visit(laterPage, origin, ...home)))
      await laterPage.context().close()
      // The order must match the indexes passed to `customer` below. `medians` treats each
      // position by itself, so the final values may stem from different runs.
      return [scriptOfHome, firstVisit, secondVisit, homeShift, menuShift, cart]
    }),
  ),
)

/** Runs in the page: adds up how far visible content has moved, as a share of the screen. */
function recordLayoutShifts() {
  const page = globalThis as unknown as { shift: number }
  page.shift = 0
  const add = (list: PerformanceObserverEntryList) => {
    // Movement right after a press is added too, as `hadRecentInput` is not looked at.
    for (const entry of list.getEntries()) page.shift += (entry as unknown as { value: number }).value
  }
  // With `buffered`, movement from before the observer was set up is delivered as well.
  new PerformanceObserver(add).observe({ type: 'layout-shift', buffered: true })
}
const takeShift = (page: Page) =>
  page.evaluate(() => {
    // Reading and resetting happen in one synchronous step in the page, so no movement is lost in
    // between.
    const page = globalThis as unknown as { shift: number }
    const { shift } = page
    page.shift = 0
    return shift
  })

/**
 * The first figure of a journey at each speed pays for the whole run, and the others reuse its
 * promise.
 */
export const startFigures: Figure[] = [
  { name: 'start: compressed script before home can be used', unit: 'kB', aim: 350, measure: customer(0) },
  { name: 'start: the brand is seen', unit: 'ms', aim: 1000, slowedAim: 1000, measure: newcomer(0) },
  { name: 'start: sign-in can be used, first visit', unit: 'ms', aim: 2000, slowedAim: 4000, measure: newcomer(1) },
  { name: 'start: home can be used, first visit', unit: 'ms', aim: 2000, slowedAim: 4000, measure: customer(1) },
  { name: 'start: home can be used, second visit', unit: 'ms', aim: 2000, slowedAim: 2500, measure: customer(2) },
  { name: 'start: layout shift on home', unit: '', aim: 0.05, slowedAim: 0.05, measure: customer(3) },
  { name: 'start: layout shift on the menu', unit: '', aim: 0.05, slowedAim: 0.05, measure: customer(4) },
  {
    name: 'start: first cart, from the press on its bar to the bill',
    unit: 'ms',
    aim: 500,
    slowedAim: 1500,
    measure: customer(5),
  },
]
