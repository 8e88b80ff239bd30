import type { BrowserContext, Page } from 'playwright-core'

/** Records all texts that the app shows. Some disappear within two seconds, before a busy machine looks for them. */
export const recordShownTexts = (browser: BrowserContext) =>
  browser.addInitScript(() => {
    const texts: (string | null)[] = []
    Object.assign(window, { shownTexts: texts })
    const recordChange = ({ type, target, addedNodes }: MutationRecord) => {
      if (type === 'characterData') texts.push(target.textContent)
      else addedNodes.forEach(node => texts.push(node.textContent))
    }
    const options = { subtree: true, childList: true, characterData: true }
    new MutationObserver(changes => changes.forEach(recordChange)).observe(document, options)
  })

/** Waits until the page has shown this text since it was loaded. */
export const waitForShownText = (page: Page, text: string) =>
  page.waitForFunction(
    wanted => (window as unknown as { shownTexts: string[] }).shownTexts.some(shown => shown?.includes(wanted)),
    text,
  )
