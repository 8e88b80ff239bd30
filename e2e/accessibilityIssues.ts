import { source } from 'axe-core'
import type { Page } from 'playwright-core'

/**
 * What keeps people from reaching or reading something on the page as it stands, each with the element concerned.
 * Landmarks aside, which an app's screens don't have, and contrast: the layer for sheets hides from axe what lies below.
 */
export async function accessibilityIssues(page: Page): Promise<string[]> {
  const isReady = await page.evaluate(() => 'axe' in globalThis)
  if (!isReady) await page.evaluate(source)
  // Runs in the page, without the helpers that a compiled `await` would call.
  return page.evaluate(() => {
    const rules = { region: { enabled: false }, 'color-contrast': { enabled: false } }
    return (globalThis as unknown as { axe: typeof import('axe-core') }).axe
      .run(document, { resultTypes: ['violations'], rules })
      .then(found => found.violations.flatMap(fault => fault.nodes.map(node => `${fault.help}: ${node.html}`)))
  })
}
