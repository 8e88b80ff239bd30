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
 * For every error that a watched page makes, Chromium reads the whole script again to tell the line, and React makes some
 * as it loads: a quarter of a second on the slowed phone that no customer waits. With this it notes the lines at once.
 */
const EAGER_SOURCE_POSITIONS = '--js-flags=--no-enable-lazy-source-positions'

/** A fresh phone whose processor runs so many times slower. */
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
  // Functions that run in the page come with calls of this helper, which tsx puts around each named one.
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

/** Serves a built page together with the platform while the work lasts. */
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

/** The same for each of the values that a run gives. */
export async function medians(runs: number, measure: () => Promise<number[]>): Promise<number[]> {
  const found: number[][] = []
  for (let run = 0; run < runs; run++) found.push(await measure())
  return found[0]!.map((_value, index) => found.map(values => values[index]!).sort((a, b) => a - b)[runs >> 1]!)
}

/** Several figures come from the same walk through the app: it is made once at each speed. */
export function sharedRun(run: (slowdown: number) => Promise<number[]>) {
  const runs = new Map<number, Promise<number[]>>()
  return (index: number) => async (slowdown: number) => {
    if (!runs.has(slowdown)) runs.set(slowdown, run(slowdown))
    return (await runs.get(slowdown)!)[index]!
  }
}

/** Half a second's frames in time, one after the other: what has come to the page is drawn. */
export const waitForSteadyFrames = (page: Page) =>
  page.evaluate(async () => {
    let last = performance.now()
    for (let calm = 0; calm < 30;) {
      const now = await new Promise<number>(requestAnimationFrame)
      calm = now - last > 50 ? 0 : calm + 1
      last = now
    }
  })
