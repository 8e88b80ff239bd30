import { type Browser, chromium, type Page } from 'playwright-core'
import { startSandbox } from '../sandbox/server'
import { findBrowser } from '../scripts/browser'

export type Figure = {
  name: string
  unit: string
  aim: number
  slowedAim?: number
  measure: (slowdown: number) => Promise<number>
}

let browser: Browser | undefined

/**
 * By default, Chromium parses the whole script again for each error in an observed page, to find its line, and React
 * throws some while loading. That takes a quarter of a second on the slowed phone, but never happens to a customer.
 * This flag stores the lines at once.
 */
const EAGER_SOURCE_POSITIONS = '--js-flags=--no-enable-lazy-source-positions'

/** Opens a fresh phone with a processor that is slowed by this factor. */
export async function openBenchPhone(slowdown: number): Promise<Page> {
  browser ??= await chromium.launch({
    executablePath: findBrowser(),
    args: ['--disable-gpu', '--disable-quic', EAGER_SOURCE_POSITIONS],
  })
  const context = await browser.newContext({
    viewport: { width: 412, height: 892 },
    userAgent: 'Mozilla/5.0 (Linux; Android 14; Pixel 7) AppleWebKit/537.36 Chrome/140.0 Mobile Safari/537.36',
    isMobile: true,
    hasTouch: true,
  })
  // tsx wraps named functions in calls of this helper, which functions that run in the page need too.
  await context.addInitScript('globalThis.__name = named => named')
  const page = await context.newPage()
  await slowDown(page, slowdown)
  return page
}

export async function slowDown(page: Page, slowdown: number) {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return session
}

export const closeBenchBrowser = () => browser?.close()

/** Serves a built page together with the sandbox until the work is done. */
export async function withSandbox<Result>(webRoot: string, work: (origin: string) => Promise<Result>): Promise<Result> {
  const { origin, close } = await startSandbox({ port: 0, webRoot })
  try {
    return await work(origin)
  } finally {
    await close()
  }
}

/** The middle one of several runs. */
export async function median(runs: number, measure: () => Promise<number>): Promise<number> {
  const [value] = await medians(runs, async () => [await measure()])
  return value!
}

/** Like `median`, for runs that return several values. */
export async function medians(runs: number, measure: () => Promise<number[]>): Promise<number[]> {
  const found: number[][] = []
  for (let run = 0; run < runs; run++) found.push(await measure())
  return found[0]!.map((_value, index) => found.map(values => values[index]!).sort((a, b) => a - b)[runs >> 1]!)
}

/** Several figures come from the same run through the app: it is made once for each speed. */
export function sharedRun(run: (slowdown: number) => Promise<number[]>) {
  const runs = new Map<number, Promise<number[]>>()
  return (index: number) => async (slowdown: number) => {
    if (!runs.has(slowdown)) runs.set(slowdown, run(slowdown))
    return (await runs.get(slowdown)!)[index]!
  }
}

/** Waits for half a second of steady frames: everything that was loaded has then been rendered. */
export const waitForSteadyFrames = (page: Page) =>
  page.evaluate(async () => {
    let last = performance.now()
    for (let calm = 0; calm < 30;) {
      const now = await new Promise<number>(requestAnimationFrame)
      calm = now - last > 50 ? 0 : calm + 1
      last = now
    }
  })
