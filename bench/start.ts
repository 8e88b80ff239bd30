import type { Page } from 'playwright-core'
import { type Figure, openBenchPhone, withSandbox } from './browser'
import { prepareCustomer } from './menu'

/** A mobile connection of an ordinary evening; only the slowed phone has one. */
const slowNetwork = { offline: false, latency: 300, downloadThroughput: 200_000, uploadThroughput: 93_750 }

type Start = { seen: string; isCustomer?: boolean; isSecond?: boolean; count?: 'time' | 'script' }

/** How long the app takes from its address to something that can be used, or how much script it needs for that. */
const starting =
  ({ seen, isCustomer, isSecond, count = 'time' }: Start) =>
  (slowdown: number) =>
    withSandbox('dist/web', async origin => {
      const page = await openBenchPhone(slowdown)
      if (isCustomer) await prepareCustomer(page, origin)
      const session = await page.context().newCDPSession(page)
      await session.send('Network.enable')
      if (slowdown > 1) await session.send('Network.emulateNetworkConditions', slowNetwork)
      const visit = () => timeUntil(page, origin, seen)
      let script = 0
      const own = new Set<string>()
      session.on(
        'Network.responseReceived',
        ({ requestId, response }) => response.url.includes('/js/') && own.add(requestId),
      )
      session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
        if (own.has(requestId)) script += encodedDataLength
      })
      if (isSecond) {
        await visit()
        await page.waitForTimeout(3000 * slowdown)
      }
      const time = await visit()
      await page.context().close()
      return count === 'time' ? time : script / 1024
    })

async function timeUntil(page: Page, origin: string, seen: string): Promise<number> {
  const start = Date.now()
  await page.goto(origin, { waitUntil: 'commit' })
  await page.locator(seen).filter({ visible: true }).first().waitFor({ timeout: 60_000 })
  return Date.now() - start
}

const home = '[aria-label^="Change Outlet"]'

export const startFigures: Figure[] = [
  {
    name: 'start: compressed script before home can be used',
    unit: 'kB',
    aim: 350,
    measure: starting({ seen: home, isCustomer: true, count: 'script' }),
  },
  {
    name: 'start: the brand is seen',
    unit: 'ms',
    aim: 1000,
    slowedAim: 1000,
    measure: starting({ seen: '#brand svg' }),
  },
  {
    name: 'start: sign-in can be used, first visit',
    unit: 'ms',
    aim: 2000,
    slowedAim: 4000,
    measure: starting({ seen: 'input' }),
  },
  {
    name: 'start: home can be used, first visit',
    unit: 'ms',
    aim: 2000,
    slowedAim: 6000,
    measure: starting({ seen: home, isCustomer: true }),
  },
  {
    name: 'start: home can be used, second visit',
    unit: 'ms',
    aim: 2000,
    slowedAim: 2500,
    measure: starting({ seen: home, isCustomer: true, isSecond: true }),
  },
]
