import type { BrowserContext, Page } from 'playwright-core'

/**
 * The app ignores presses for a moment when something opens or closes. This covers the page meanwhile, because
 * Playwright only waits for buttons that are covered. While the mouse is down (`:active`), the cover is away: the press
 * would end on it.
 */
export const coverWhileBlocked = (browser: BrowserContext) =>
  browser.addInitScript(() => {
    const style = new CSSStyleSheet()
    style.replaceSync(
      '[data-presses-blocked]:not(:active)::after { content: ""; position: fixed; inset: 0; z-index: 1 }',
    )
    document.adoptedStyleSheets = [style]
  })

/** For tests of the app's own blocking */
export const removeCover = (page: Page) => page.evaluate(() => void (document.adoptedStyleSheets = []))
