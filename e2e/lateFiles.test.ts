import type { BrowserContext } from 'playwright-core'
import type { PhoneOptions } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

const customer = '9876543210'
const position = { latitude: 18.506, longitude: 73.842 }
const stored = { store_data: JSON.stringify({ id: '422', locality: 'River Bend', city: 'Pune' }), order_type: '1' }

type Start = [who: string, options: PhoneOptions, seen: string, scripts: RegExp]
const starts: Start[] = [
  ['a new customer', { position }, 'Sign in to your account', /\.js$/],
  ['a returning customer', { customer, position, stored }, 'Welcome Asha', /\.js$/],
  ['a returning customer who is not located', { customer, stored }, 'Welcome Asha', /home/],
]

test.each(starts)('%s gets in, whichever script comes late', async (_who, options, seen, scripts) => {
  await journeys.control('reset')
  await journeys.control('clock', { at: '2026-03-09 20:00' })
  const names = await scriptsUntil(seen, options)
  const delays = [100, 300, 500, 800, 1500]
  const cases = names.filter(name => scripts.test(name)).flatMap(name => delays.map(delay => ({ name, delay })))
  expect(cases.length).toBeGreaterThan(0)

  const stuck: string[] = []
  await sideBySide(cases, async ({ name, delay }) => {
    const phone = await journeys.addPhone({ ...options, prepare: holdBack(name, delay) })
    await phone.sees(seen).catch(() => stuck.push(`${name} after ${delay} ms`))
    await phone.close()
  })
  expect(stuck).toEqual([])
})

/** The scripts that a start has asked for by the time that its first screen is there */
async function scriptsUntil(seen: string, options: PhoneOptions): Promise<string[]> {
  const names = new Set<string>()
  const noteScript = async (browser: BrowserContext) =>
    void browser.on('request', request => {
      if (request.url().endsWith('.js')) names.add(new URL(request.url()).pathname)
    })
  const phone = await journeys.addPhone({ ...options, prepare: noteScript })
  await phone.sees(seen)
  await phone.close()
  return [...names]
}

/** The first request for this script is answered so many milliseconds late. */
const holdBack = (script: string, delay: number) => (browser: BrowserContext) =>
  browser.route(
    address => address.pathname === script,
    async route => {
      await new Promise(resolve => setTimeout(resolve, delay))
      await route.continue()
    },
    { times: 1 },
  )

/** Several at once, but not so many that they wait for one another */
async function sideBySide<Item>(items: Item[], work: (item: Item) => Promise<unknown>) {
  const open = [...items]
  const workOff = async () => {
    for (let item = open.shift(); item !== undefined; item = open.shift()) await work(item)
  }
  await Promise.all(Array.from({ length: 8 }, workOff))
}
