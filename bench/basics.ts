/*
 * Measures how soon the built app shows text, how large its preloaded scripts are when compressed,
 * and what one state change costs in a separately bundled page. The timings run on a fresh phone
 * against a sandbox, and close only its context, so that the browser stays open for the next one.
 * The script size is read straight from dist/web, which must have been built before.
 */
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { bundleForBrowser } from '../scripts/webBundle'
import { type Figure, median, openBenchPhone, withSandbox } from './browser'

/** The splash screen waits this long on purpose. */
const SPLASH_PAUSE = 200

async function firstScreen(slowdown: number): Promise<number> {
  return withSandbox('dist/web', origin =>
    median(3, async () => {
      const page = await openBenchPhone(slowdown)
      await page.goto(origin, { waitUntil: 'commit' })
      // The splash screen has no text: the first text belongs to the first screen.
      await page.waitForFunction(() => document.getElementById('root')?.innerText.trim())
      // Counts from the start of the navigation, so a reading of 900 gives 700 without the pause.
      const time = await page.evaluate(() => performance.now())
      await page.context().close()
      return time - SPLASH_PAUSE
    }),
  )
}

async function startScript(): Promise<number> {
  const page = readFileSync('dist/web/index.html', 'utf8')
  // The name is appended to dist/web as it stands, so it has to begin with a slash.
  const files = Array.from(page.matchAll(/rel="modulepreload" href="([^"]+)"/g), ([, name]) => name)
  return files.reduce((sum, name) => sum + gzipSync(readFileSync(`dist/web${name}`)).length, 0) / 1024
}

let bundled: Promise<void> | undefined
async function stateChange(slowdown: number, value: 'time' | 'rerenders'): Promise<number> {
  // Keeps the promise rather than a flag: both figures wait for the same bundling, even if the
  // second asks before it has finished.
  await (bundled ??= bundleForBrowser('bench/stateViews.tsx', 'dist/bench'))
  return withSandbox('dist/bench', async origin => {
    const page = await openBenchPhone(slowdown)
    await page.goto(origin)
    await page.getByText('–').first().waitFor()
    const measured = await page.evaluate(() =>
      (globalThis as unknown as { measureChange: () => { time: number; rerenders: number } }).measureChange(),
    )
    await page.context().close()
    return measured[value]
  })
}

export const basicFigures: Figure[] = [
  {
    name: 'first screen can be read, without the pause of the splash',
    unit: 'ms',
    aim: 1000,
    slowedAim: 3000,
    measure: firstScreen,
  },
  { name: 'compressed script at the start', unit: 'kB', aim: 1024, measure: startScript },
  {
    name: 'one change of the app state under 120 views',
    unit: 'ms',
    aim: 1,
    slowedAim: 5,
    measure: slowdown => stateChange(slowdown, 'time'),
  },
  { name: 'views rendered again by it', unit: '', aim: 1, measure: slowdown => stateChange(slowdown, 'rerenders') },
]
