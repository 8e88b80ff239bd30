import type { Page } from 'playwright-core'
import type { MenuItem } from '../App/records/menu'
import { findCustomer, findOutlet, state } from '../sandbox/data/state'
import { waitForSteadyFrames, openBenchPhone, withSandbox } from './browser'
import { trackRerenders } from './rerenderedViews'

/** Near an outlet that is always open */
const PLACE = { latitude: 18.5289, longitude: 73.8744 }
const MENU_TAB = '[role=tab]:nth-child(3)'
/** Appears together with the items */
const MENU_INDEX = '[aria-label="All sections of the menu"]'
export const ITEM = 'Lava Cake'

/** Stores a signed-in customer with a saved outlet near by. */
export async function prepareCustomer(page: Page, origin: string) {
  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation(PLACE)
  await page.goto(`${origin}/settings.js`)
  await page.evaluate(stored => Object.assign(localStorage, stored), {
    user_data: JSON.stringify(findCustomer('9876543210')),
    is_loggedin: 'true',
    store_data: JSON.stringify(findOutlet('421')),
    // Without it the sheet for the order type would cover all screens.
    order_type: '1',
  })
}

/** Opens the home screen for a returning customer, waits until it is idle, and runs the work. */
export const atHome = <Result>(slowdown: number, work: (page: Page) => Promise<Result>) =>
  withSandbox('dist/web', async origin => {
    const page = await openBenchPhone(slowdown)
    await page.addInitScript(trackRerenders)
    await prepareCustomer(page, origin)
    await page.goto(origin)
    await page.locator(MENU_TAB).waitFor()
    await page.waitForTimeout(500 * slowdown)
    await waitForSteadyFrames(page)
    const result = await work(page)
    await page.context().close()
    return result
  })

/**
 * Presses a view, or types into a field, and returns the time until the result is visible. If several views match, the
 * last one is on top.
 */
export const timeFromPress = (page: Page, press: string, shown: string, typed?: string): Promise<number> =>
  page.evaluate(
    async selectors => {
      const seen = (selector: string) =>
        Array.from(document.querySelectorAll<HTMLElement>(selector)).findLast(view => view.offsetParent)
      const start = performance.now()
      const target = seen(selectors.press)
      if (selectors.typed === undefined) target?.click()
      else {
        Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(target, selectors.typed)
        target?.dispatchEvent(new Event('input', { bubbles: true }))
      }
      while (!seen(selectors.shown)) {
        if (performance.now() - start > 10_000) throw new Error(`${selectors.press} did not lead to ${selectors.shown}`)
        await new Promise(requestAnimationFrame)
      }
      return performance.now() - start
    },
    { press, shown, typed },
  )
export const openMenu = (page: Page) => timeFromPress(page, MENU_TAB, MENU_INDEX)
export const addItem = (page: Page) =>
  timeFromPress(page, `[aria-label="Add ${ITEM}"]`, `[aria-label="Remove one ${ITEM}"]`)
/** At the end of the bill */
const TOTAL = '[data-testid="grand-total"]'
export const openCart = (page: Page) => timeFromPress(page, '[data-testid="cart-bar"]', TOTAL)

/** Creates a menu with 60 sections of 25 items each. */
export function growMenu() {
  const sampleItems = state.menu.sections
    .flatMap(({ items = [] }) => items)
    .filter(item => item.variantsAvailable !== 1)
  const createItem = (sectionId: string, index: number): MenuItem => ({
    ...sampleItems[(Number(sectionId) + index) % sampleItems.length],
    id: `${sectionId}${index}`,
    sectionId,
  })
  state.menu.sections = Array.from({ length: 60 }, (_, index) => {
    const sectionId = String(1001 + index)
    const items = Array.from({ length: 25 }, (_item, itemIndex) => createItem(sectionId, itemIndex))
    return { sectionId, sectionName: `Section ${index + 1}`, items }
  })
}

/**
 * Scrolls the list by 60 pixels a frame, to its end or for `most` frames. Returns the percentage of frames that take
 * longer than 50 ms.
 */
export const shareOfSlowFrames = (page: Page, most = 900): Promise<number> =>
  page.evaluate(async most => {
    const views = Array.from(document.querySelectorAll('div'))
    const lists = views.filter(view => view.offsetParent && view.scrollHeight > view.clientHeight + 800)
    const list = lists.at(-1)!
    let frames = 0
    let slow = 0
    let last = performance.now()
    while (frames < most && list.scrollTop + list.clientHeight < list.scrollHeight - 1) {
      list.scrollTop += 60
      const now = await new Promise<number>(requestAnimationFrame)
      frames++
      if (now - last > 50) slow++
      last = now
    }
    return (slow / frames) * 100
  }, most)
