import { source } from 'axe-core'
import type { Page } from 'playwright-core'

/**
 * Returns the accessibility issues of the current page, each with its element. The rule about landmarks doesn't fit an
 * app, and contrast can't be checked below the layer for sheets.
 */
export async function accessibilityIssues(page: Page): Promise<string[]> {
  const isReady = await page.evaluate(() => 'axe' in globalThis)
  if (!isReady) await page.evaluate(source)
  // Runs in the page, where Babel's helpers for `await` are missing.
  return page.evaluate(() => {
    const rules = { region: { enabled: false }, 'color-contrast': { enabled: false } }
    return (globalThis as unknown as { axe: typeof import('axe-core') }).axe
      .run(document, { resultTypes: ['violations'], rules })
      .then(found => found.violations.flatMap(fault => fault.nodes.map(node => `${fault.help}: ${node.html}`)))
  })
}
