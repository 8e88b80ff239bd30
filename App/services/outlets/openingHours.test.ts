import { testInTimeZone } from '../texts/testInTimeZone'
import { isOutletOpen, markClosedOutlets, nextAvailableText, nextOpeningText } from './openingHours'

testInTimeZone('America/New_York')

const outlet = (hours: string) => {
  const [startHours, startMins, endHours, endMins] = hours.split(/[:-]/)
  return {
    onlineOrdersStartHours: startHours,
    onlineOrdersStartMins: startMins,
    onlineOrdersEndHours: endHours,
    onlineOrdersEndMins: endMins,
  }
}

test.each([
  ['11:00-23:00', '10:59', false],
  ['11:00-23:00', '11:00', true],
  ['11:00-23:00', '23:00', true],
  ['11:00-23:00', '23:01', false],
  ['09:05-22:30', '09:04', false],
  ['18:00-02:00', '17:59', false],
  ['18:00-02:00', '23:59', true],
  ['18:00-02:00', '00:00', true],
  ['18:00-02:00', '02:00', true],
  ['18:00-02:00', '02:01', false],
  ['12:00-12:00', '12:00', true],
  ['12:00-12:00', '12:01', false],
  ['0:0-23:59', '00:00', true],
  ['-', '12:00', false],
  ['11:00-23:', '12:00', false],
  [':00-23:00', '12:00', false],
  ['11:-23:00', '12:00', false],
])('an outlet open %s is open at %s: %s', (hours, time, open) => {
  expect(isOutletOpen(outlet(hours), new Date(`2026-03-09T${time}:45+05:30`))).toBe(open)
})

test('markClosedOutlets sets the flag on copies', () => {
  jest.useFakeTimers({ now: new Date('2026-03-09T01:30:00+05:30') })
  const outlets = [outlet('18:00-02:00'), outlet('11:00-23:00')]
  expect(markClosedOutlets(outlets).map(({ outlet_closed }) => outlet_closed)).toEqual(['0', '1'])
  expect(outlets[0]).not.toHaveProperty('outlet_closed')
})

test.each([
  ['9', '5', 'Next available at 9:05 AM', 'Next available at 9:05 AM'],
  ['0', '30', 'Next available at 12:30 AM', 'Next available at 12:30 AM'],
  [0, 30, 'Next available at 12:30 AM', 'Not available'],
  ['', '', 'Not available', 'Not available'],
])('an outlet opening at %j:%j reads "%s", on a pizza of a two-for-one offer "%s"', (hours, minutes, text, onPizza) => {
  const closed = { onlineOrdersStartHours: hours, onlineOrdersStartMins: minutes }
  expect([nextAvailableText(closed), nextOpeningText(closed)]).toEqual([text, onPizza])
})
