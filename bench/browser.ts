import { type Browser, chromium, type Page } from 'playwright-core'
import { findBrowser } from '../scripts/browser'
import { startSandbox } from '../sandbox/server'

export type Figure = {
  name: string
  unit: string
  aim: number
  slowedAim?: number
  measure: (slowdown: number) => Promise<number>
}

let browser: Browser | undefined

/** A fresh phone whose processor runs so many times slower. */
export async function openBenchPhone(slowdown: number): Promise<Page> {
  browser ??= await chromium.launch({ executablePath: findBrowser(), args: ['--disable-gpu', '--disable-quic'] })
  const context = await browser.newContext({
    viewport: { width: 412, height: 892 },
    userAgent: 'Mozilla/5.0 (Linux; Android 14; Pixel 7) AppleWebKit/537.36 Chrome/140.0 Mobile Safari/537.36',
    isMobile: true,
    hasTouch: true,
  })
  const page = await context.newPage()
  // Functions that run in the page come with calls of this helper, which tsx puts around each named one.
  await page.addInitScript('globalThis.__name = named => named')
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  return page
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
  const times: number[] = []
  for (let run = 0; run < runs; run++) times.push(await measure())
  return times.sort((a, b) => a - b)[runs >> 1]!
}
