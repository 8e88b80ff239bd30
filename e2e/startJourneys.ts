import { Journeys, type Phone, type PhoneOptions } from './phone'

/**
 * For the head of each file of journeys: a sandbox and a browser for its tests. Every phone is closed after its test,
 * none may have met an error, and the platform must have understood all that was sent.
 */
export function startJourneys() {
  jest.setTimeout(300_000)
  let journeys: Journeys
  const phones: Phone[] = []
  beforeAll(async () => {
    journeys = await Journeys.start()
  })
  afterEach(async () => {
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
