/*
 * Checks which outlets are found for a position, a name and a time, and how addresses, reviews and
 * the dine-in check depend on the request. The tables hold the borderline cases: late hours,
 * places far from any outlet, and missing positions.
 */
import type { StoreData } from '../../App/records/outlet'
import { openSandbox } from '../testSandbox'

const sandbox = openSandbox()
const names = (outlets: StoreData[]) => outlets.map(({ locality }) => locality)

const pune = { latitude: '18.5060', longitude: '73.8420' }
const bengaluru = { latitude: '12.9740', longitude: '77.6400' }

// The same place gives different outlets as the evening goes on, because closed ones are skipped.
// An undefined locality means a refusal is expected.
test.each([
  [pune, '2026-03-09 20:00', 'River Bend'],
  [pune, '2026-03-09 23:45', 'Banyan Park'],
  [bengaluru, '2026-03-09 22:59', 'Jacaranda Layout'],
  [bengaluru, '2026-03-10 01:30', 'Indigo Cross'],
  [bengaluru, '2026-03-10 04:00', undefined],
  [{ latitude: '28.6139', longitude: '77.2090' }, '2026-03-09 20:00', undefined],
  [{ latitude: '', longitude: '' }, '2026-03-09 20:00', undefined],
])('near %j at %s the nearest open outlet is %s', async (place, at, locality) => {
  await sandbox.control('clock', { at })
  const reply = await sandbox.post('client/getNearestOpenOutlet', { parentBusinessId: '5', ...place })
  expect(reply.status).toBe(locality ? 1 : 0)
  // A refusal has no address, so both sides are undefined then.
  expect(reply.address?.locality).toBe(locality)
})

// The zeros stand for a missing position. A distance is expected only in the third row, where the
// name is no known city and a real position is given. The order of the localities matters too.
test.each([
  ['18.5204/73.8567', 'Pune', ['Banyan Park', 'River Bend', 'Tekdi View'], undefined],
  ['0/0', 'Weavers%20Lane', ['Banyan Park', 'River Bend', 'Tekdi View'], undefined],
  ['12.974/77.64', 'city', ['Jacaranda Layout', 'Indigo Cross', 'Circuit Park'], '0.2'],
  ['0/0', 'Atlantis', [], undefined],
])('getNearestStore at %s in %s', async (position, place, localities, distance) => {
  const list = await sandbox.get(`client/getNearestStore/5/${position}/3/1/30/0/${place}`)
  expect(names(list)).toEqual(localities)
  expect(list[0]?.distance).toBe(distance)
})

test('the outlet selector gets the cities, and the addresses only if the customer is signed in', async () => {
  const path = 'client/storeSelectionAPI/5?contactMappingId='
  // An id without its token doesn't count as signed in, so the saved addresses stay hidden.
  const signedOut = await sandbox.get(`${path}50001`)
  expect(signedOut.address_list).toEqual([])
  expect(signedOut.city.map(({ city }: { city: string }) => city)).toEqual(['Pune', 'Bengaluru', 'Hyderabad'])
  const { address_list } = await sandbox.get(`${path}50001`, { token: 'sandbox-token-0001' })
  expect(address_list[0]).toMatchObject({ name: 'Home', deliveryAvailable: '1' })
})

test('reviews come in pages of 20, and a full last page is followed by an empty one', async () => {
  const page = async (outlet: string, offset: number) =>
    (await sandbox.get(`client/outletReviews?businessId=${outlet}&offset=${offset}&parentBusinessId=5`)).count.length
  // The offset is a page number, not a count of reviews: 20 + 20 + 7 makes 47 in all. The other
  // outlet has exactly 20, hence its empty second page.
  expect([await page('421', 0), await page('421', 1), await page('421', 2)]).toEqual([20, 20, 7])
  expect([await page('423', 0), await page('423', 1)]).toEqual([20, 0])
})

// The two points are roughly 0.6 km apart, while a guest may be at most 0.25 km from the outlet.
test.each([
  ['18.5290', '73.8745', 1],
  ['18.5331', '73.8787', 0],
])('a guest at %s, %s may order at a table: %s', async (latitude, longitude, status) => {
  const query = `parentBusinessId=5&businessId=421&latitude=${latitude}&longitude=${longitude}`
  expect((await sandbox.get(`client/getCustomerLocationCheck?${query}`)).status).toBe(status)
})
