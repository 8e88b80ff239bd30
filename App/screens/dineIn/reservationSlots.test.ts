import { testInTimeZone } from '../../services/texts/testInTimeZone'
import { mealOf, openSlots, scheduledAt, slotsOf, visitDates } from './reservationSlots'

const hours = (start: string, end: string) => {
  const [startHour, startMinute] = start.split(':')
  const [endHour, endMinute] = end.split(':')
  return {
    onlineOrdersStartHours: startHour,
    onlineOrdersStartMins: startMinute,
    onlineOrdersEndHours: endHour,
    onlineOrdersEndMins: endMinute,
  }
}

test.each([
  ['11:00', '23:00', 24, '11:00 AM', '10:30 PM'],
  ['10:15', '22:45', 24, '11:00 AM', '10:30 PM'],
  ['18:00', '02:00', 16, '06:00 PM', '01:30 AM'],
  ['09:00', '09:00', 0, undefined, undefined],
])('slotsOf an outlet open from %s to %s: %d slots, %s to %s', (start, end, count, first, last) => {
  const slots = slotsOf(hours(start, end))
  expect([slots.length, slots[0], slots.at(-1)]).toEqual([count, first, last])
})

test('slotsOf an outlet without hours is empty', () => {
  expect(slotsOf({ onlineOrdersStartHours: null, onlineOrdersEndHours: '' })).toEqual([])
})

const atOutlet = (time: string) => new Date(`${time}+05:30`)

// Slots are in the outlet’s local time, wherever the phone is.
describe.each(['Asia/Kolkata', 'America/New_York', 'Pacific/Auckland'])('in the time zone %s', place => {
  testInTimeZone(place)
  const slots = slotsOf(hours('18:00', '02:00'))

  test.each([
    ['today', 0, '19:29', '07:30 PM'],
    ['at the minute of a slot', 0, '19:30', '08:00 PM'],
    ['after the last slot', 0, '23:45', undefined],
    ['after midnight', 0, '00:10', '06:00 PM'],
    ['tomorrow', 1, '23:45', '06:00 PM'],
  ])('%s, openSlots on day %i at %s starts with %s', (_, day, time, first) => {
    const now = atOutlet(`2026-01-05T${time}:20`)
    expect(openSlots(slots, visitDates(now)[day], now)[0]).toBe(first)
  })

  test('after midnight, openSlots returns none for yesterday', () => {
    const [yesterday, today] = visitDates(atOutlet('2026-01-05T23:50:00'))
    const now = atOutlet('2026-01-06T00:40:00')
    expect(openSlots(slots, yesterday, now)).toEqual([])
    expect(openSlots(slots, today, now)).not.toContain('12:30 AM')
  })

  test('visitDates returns ten days, across the end of a month and a change of clocks', () => {
    const dates = visitDates(atOutlet('2026-02-27T23:30:00'))
    expect(dates.map(({ label }) => label).slice(0, 4)).toEqual(['Today', 'Tomorrow', 'Sun, 1 March', 'Mon, 2 March'])
    expect(dates.at(-1)).toEqual({ label: 'Sun, 8 March', value: '2026-03-08', text: '8 March' })
    expect(scheduledAt(dates[2], '12:30 AM')).toBe('2026-03-01 00:30')
  })
})

test.each([
  ['06:00 AM', 'breakfast'],
  ['11:30 AM', 'breakfast'],
  ['12:00 PM', 'lunch'],
  ['04:30 PM', 'lunch'],
  ['05:00 PM', 'dinner'],
  ['12:30 AM', 'dinner'],
  ['05:30 AM', 'dinner'],
])('mealOf %s is %s', (slot, meal) => expect(mealOf(slot)).toBe(meal))
