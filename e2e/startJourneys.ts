import { Journeys, type Phone, type PhoneOptions } from './phone'

/**
 * Call it at the start of each file of journeys: its tests share a sandbox and a browser. Each test fails if the app
 * has thrown an error or sent a malformed request.
 */
export function startJourneys() {
  // Each step has its own timeout, and some tests have hundreds of steps.
  jest.setTimeout(1_200_000)
  let journeys: Journeys
  const phones: Phone[] = []
  beforeAll(async () => {
    journeys = await Journeys.start()
  })
  afterEach(async () => {
    // Set by `jest.journeys.js`
    if ((globalThis as { hasTestFailed?: boolean }).hasTestFailed)
      for (const phone of phones) console.log(`A phone showed at the end:\n\n${await phone.shownText()}`)
    const errors = phones.flatMap(phone => phone.errors)
    await Promise.all(phones.splice(0).map(phone => phone.close()))
    expect(errors).toEqual([])
    expect(await journeys.malformedRequests()).toEqual([])
  })
  afterAll(() => journeys?.end())

  function watched(phone: Phone): Phone {
    phones.push(phone)
    return phone
  }
  return {
    origin: () => journeys.origin,
    control: (name: string, body?: object) => journeys.control(name, body),
    sent: (path: string) => journeys.sent(path),
    code: (mobile: string) => journeys.code(mobile),
    openPhone: async (options?: PhoneOptions) => watched(await journeys.openPhone(options)),
    addPhone: async (options?: PhoneOptions) => watched(await journeys.addPhone(options)),
  }
}
