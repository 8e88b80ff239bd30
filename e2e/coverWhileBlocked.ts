import type { BrowserContext, Page } from 'playwright-core'

const blockedPage = (page: Page) => page.locator('[data-presses-blocked]')

/** The app ignores presses for a moment when something opens or closes. Playwright then waits before it presses. */
export const waitWhileBlocked = (page: Page) =>
  page.addLocatorHandler(
    blockedPage(page),
    // Playwright's own wait for its end takes up to half a second longer.
    () => page.waitForFunction(() => !document.documentElement.hasAttribute('data-presses-blocked')),
    { noWaitAfter: true },
  )

/**
 * If the block starts just before a press, this covers the page, and Playwright tries again. The cover isn't enough by
 * itself: Playwright scrolls a covered button up and down, and a press on a moving page can be lost. While the mouse is
 * down (`:active`), the cover is away: the press would end on it.
 */
export const coverWhileBlocked = (browser: BrowserContext) =>
  browser.addInitScript(() => {
    const style = new CSSStyleSheet()
    style.replaceSync(
      '[data-presses-blocked]:not(:active)::after { content: ""; position: fixed; inset: 0; z-index: 1 }',
    )
    document.adoptedStyleSheets = [style]
  })

/** For tests of the app's own blocking, and for those that stop the page's clock: the block would never end. */
export async function pressWhileBlocked(page: Page) {
  await page.removeLocatorHandler(blockedPage(page))
  await page.evaluate(() => void (document.adoptedStyleSheets = []))
}
