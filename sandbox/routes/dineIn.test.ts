import type { ReservationRecord } from '../../App/records/dineIn'
import { openSandbox } from '../testSandbox'

const sandbox = openSandbox()

test.each([
  ['421', 'tableId=t4', { status: 1, details: [{ tableName: 'T4', server_name: 'Imran' }], server_name: 'Imran' }],
  ['421', 'tableName=4', { status: 1, server_name: 'Imran' }],
  ['421', 'tableName=t%2012', { status: 1, server_name: '' }],
  ['421', 'tableName=40', { status: 0 }],
  ['421', 'tableName=%20', { status: 0 }],
  // An outlet without tables
  ['433', 'tableId=t4', { status: 0 }],
])('verifyTableList for outlet %s and %s', async (outlet, table, reply) =>
  expect(await sandbox.get(`client/verifyTableList?parentBusinessId=5&businessId=${outlet}&${table}`)).toMatchObject(
    reply,
  ),
)

const asha = { token: 'sandbox-token-0001' }
const list = async (when: string, headers = asha): Promise<ReservationRecord[]> =>
  (await sandbox.get(`client/getReservationList/${when}?contactMappingId=50001`, headers)).list
const reserve = (time: string, { headers = asha, outlet = '422', guests = 4 } = {}) =>
  sandbox.get(
    `client/addReservation?parentBusinessId=5&contactMappingId=50001&businessId=${outlet}&scheduledAt=${encodeURIComponent(time)}&pax=${guests}`,
    headers,
  )

test('a booking is first pending, then confirmed, and past after the visit', async () => {
  await sandbox.control('clock', { at: '2026-03-09 18:00' })
  expect(await reserve('2026-03-09 19:30')).toMatchObject({ status: 1 })
  const statusAfter = async (minutes: number) => {
    await sandbox.control('clock', { minutes })
    return (await list('upcoming')).map(({ status }) => status)
  }
  expect(await statusAfter(0)).toEqual(['-1'])
  expect(await statusAfter(5)).toEqual(['0'])
  // While the guests are there, they can still pay their bill.
  expect(await statusAfter(180)).toEqual(['0'])
  expect(await statusAfter(60)).toEqual([])
  expect((await list('past')).map(({ scheduledAt, status }) => [scheduledAt, status])).toEqual([
    ['2026-03-09 19:30:00', '1'],
    ['2026-02-14 20:00:00', '1'],
    ['2025-12-31 21:30:00', '4'],
  ])
})

test('a booking for too many guests is declined, and stays declined', async () => {
  await sandbox.control('clock', { at: '2026-03-09 18:00' })
  expect(await reserve('2026-03-09 19:30', { guests: 15 })).toMatchObject({ status: 1 })
  await sandbox.control('clock', { minutes: 5 })
  expect((await list('upcoming'))[0].status).toBe('3')
  await sandbox.control('clock', { minutes: 300 })
  expect((await list('past'))[0].status).toBe('3')
})

test.each([
  ['a time that is over', '2026-03-09 17:30', {}],
  ['a time at which the outlet is closed', '2026-03-10 03:00', {}],
  ['no time at all', 'soon', {}],
  ['nobody', '2026-03-09 19:30', { guests: 0 }],
  ['an outlet that takes no bookings', '2026-03-09 19:30', { outlet: '421' }],
  ['somebody else’s name', '2026-03-09 19:30', { headers: { token: 'sandbox-token-0002' } }],
])('nothing is booked for %s', async (_, time, how) => {
  await sandbox.control('clock', { at: '2026-03-09 18:00' })
  expect(await reserve(time, how)).toMatchObject({ status: 0, msg: expect.any(String) })
  expect(await list('upcoming')).toEqual([])
  expect(await list('past', { token: 'sandbox-token-0002' })).toEqual([])
})
