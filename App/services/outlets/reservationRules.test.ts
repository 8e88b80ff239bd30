import { testInTimeZone } from '../texts/testInTimeZone'
import { getPaymentMessage, isPaymentAvailable, summaryOf, visitTimeText } from './reservationRules'

const unlocks = 'Bill payment unlocks after your scheduled slot time'

// The outlet's time is five and a half hours ahead of UTC, wherever the phone is.
describe.each(['Asia/Kolkata', 'America/Los_Angeles', 'Pacific/Auckland'])('in the time zone %s', place => {
  testInTimeZone(place)

  test.each([
    ['2026-01-05T13:59:59Z', false, unlocks],
    ['2026-01-05T14:00:00Z', true, 'Pay bill between 7:30 PM to 9:30 PM'],
    ['2026-01-05T16:00:00Z', true, 'Pay bill between 7:30 PM to 9:30 PM'],
    ['2026-01-05T16:00:01Z', false, ''],
  ])('the bill for 7:30 PM at %s: payable %s, message "%s"', (now, isPayable, message) => {
    const booked = { scheduledAt: '2026-01-05 19:30:00', status: '0', tessara_pay: 1 }
    expect(isPaymentAvailable(booked, Date.parse(now))).toBe(isPayable)
    expect(getPaymentMessage(booked, false, Date.parse(now))).toBe(message)
  })

  test('the day is the outlet’s', () => {
    const booked = { scheduledAt: '2026-01-05 00:30', pax: '2' }
    expect(visitTimeText(booked)).toBe('12:30 AM, 5 Jan')
    expect(summaryOf(booked)).toMatchObject({ date: '5 January', time: '12:30 AM', guests: 2, status: '-1' })
  })
})

test.each([
  ['2026-01-05 23:00:00', 'Pay bill between 11:00 PM to 1:00 AM'],
  ['2026-01-05 22:30', 'Pay bill between 10:30 PM to 12:30 AM'],
  ['2026-01-05 11:30:00', 'Pay bill between 11:30 AM to 1:30 PM'],
])('the message for a visit at %s is "%s"', (scheduledAt, message) => {
  const now = Date.parse(`${scheduledAt.slice(0, 16).replace(' ', 'T')}:30+05:30`)
  expect(getPaymentMessage({ scheduledAt, tessara_pay: '1', status: '0' }, true, now)).toBe(message)
})

test.each([
  [{ status: '-1', tessara_pay: 0 }, 'Waiting for confirmation from the outlet'],
  [{ status: '0', tessara_pay: 0 }, ''],
  [{ status: '0', tessara_pay: 1 }, 'Reach the restaurant 15 mins before your slot'],
])('without a time, the message for %j is "%s"', (booked, message) => {
  expect(getPaymentMessage(booked)).toBe(message)
  expect(isPaymentAvailable(booked)).toBe(false)
})
