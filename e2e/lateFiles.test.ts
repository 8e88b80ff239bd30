import type { BrowserContext } from 'playwright-core'
import { customer, failFirstRequest, faults, position, runInParallel, seesEventually, stored } from './fileFaults'
import type { PhoneOptions } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

beforeEach(async () => {
  await journeys.control('reset')
  await journeys.control('clock', { at: '2026-03-09 20:00' })
})

/** Scripts, fonts and the server's replies */
const startFiles = /\.(js|woff2)$|^\/(client|home_feed|feed)\//

test.each<[who: string, options: PhoneOptions, seen: string, files: RegExp]>([
  ['a new customer', { position }, 'Sign in to your account', /\.js$/],
  ['a returning customer', { customer, position, stored }, 'What are you in the mood for?', startFiles],
  ['a returning customer who is not located', { customer, stored }, 'What are you in the mood for?', /home/],
])('%s can start the app if any file is late or lost', async (_who, options, seen, files) => {
  const names = (await filesUntil(seen, options)).filter(name => files.test(name))
  expect(names).not.toEqual([])
  const starts = names.flatMap(name => faults.map(fault => ({ name, fault })))
  await runInParallel(starts, async ({ name, fault }) => {
    const prepare = (browser: BrowserContext) => browser.route(url => url.pathname === name, failFirstRequest(fault))
    const phone = await journeys.addPhone({ ...options, prepare })
    await seesEventually(phone, seen)
    await phone.close()
  })
})

/** Returns the paths of all files that a start requests until its first screen is there. */
async function filesUntil(seen: string, options: PhoneOptions): Promise<string[]> {
  const names = new Set<string>()
  const recordNames = async (browser: BrowserContext) =>
    void browser.on('request', request => names.add(new URL(request.url()).pathname))
  const phone = await journeys.addPhone({ ...options, prepare: recordNames })
  await phone.sees(seen)
  await phone.close()
  return [...names]
}
