import {
  convert24To12,
  getDateNumber,
  getDayAndMonth,
  getDayOfTheWeek,
  getMappedDay,
  getMonthFromDate,
  getNthDay,
  getOrderTrackDate,
  getOrderTrackDateWithoutYear,
  getOrderTrackTime,
  getReadableDateV2,
  outletTime,
  parseServerTime,
} from './dateHelpers'
import { testInTimeZone } from './testInTimeZone'

test('getNthDay', () => {
  expect([1, '2', 3, 4, 10, 11, 12, 13, 20, 21, 22, 23, 30, 31].map(getNthDay).join(' ')).toBe(
    '1st 2nd 3rd 4th 10th 11th 12th 13th 20th 21st 22nd 23rd 30th 31st',
  )
})

test.each([
  ['2023-05-01 00:05:00', '1st May, 2023', '12:05 AM'],
  ['2023-05-01 12:00:00', '1st May, 2023', '12:00 PM'],
  ['2023-12-31 23:30:00', '31st Dec, 2023', '11:30 PM'],
  ['2023-02-11', '11th Feb, 2023', '12:00 AM'],
  ['', '', ''],
  [null, '', ''],
  [undefined, '', ''],
  ['soon', '', ''],
])('getOrderTrackDate and getOrderTrackTime of %j return "%s" and "%s"', (text, date, time) => {
  expect([getOrderTrackDate(text), getOrderTrackTime(text)]).toEqual([date, time])
})

test.each([
  ['2026-12-23 18:30:05', '2026-12-23T18:30:05'],
  ['2026/12/23 18:30', '2026-12-23T18:30:00'],
  ['2026-12-23', '2026-12-23T00:00:00'],
  ['23 Dec 2026', 'none'],
  ['', 'none'],
  [null, 'none'],
])('parseServerTime(%j) returns %s at the outlet', (text, local) => {
  expect(parseServerTime(text).getTime()).toBe(local === 'none' ? NaN : Date.parse(`${local}+05:30`))
})

describe.each(['Asia/Kolkata', 'America/New_York', 'Australia/Sydney'])('on a phone in the time zone %s', zone => {
  testInTimeZone(zone)

  test.each([
    ['2026-12-29 00:00:00', '29th Dec, 2026', '12:00 AM', 'Tue'],
    ['2026-12-29 23:59:00', '29th Dec, 2026', '11:59 PM', 'Tue'],
    // Half past two is missing on this day in New York, then in Sydney.
    ['2026-03-08 02:30:00', '8th Mar, 2026', '2:30 AM', 'Sun'],
    ['2026-10-04 02:30:00', '4th Oct, 2026', '2:30 AM', 'Sun'],
    // These times come twice in New York, then in Sydney.
    ['2026-11-01 01:30:00', '1st Nov, 2026', '1:30 AM', 'Sun'],
    ['2026-04-05 02:30:00', '5th Apr, 2026', '2:30 AM', 'Sun'],
  ])('%s is the outlet’s time', (text, date, time, weekday) => {
    const moment = new Date(`${text.replace(' ', 'T')}+05:30`)
    expect(parseServerTime(text)).toEqual(moment)
    expect([getOrderTrackDate(text), getOrderTrackTime(text), getDayOfTheWeek(text)]).toEqual([date, time, weekday])
    const [year, month, day, hour, minute] = text.split(/\D/).map(Number)
    expect(outletTime(moment)).toMatchObject({ year, month, day, hour, minute })
    expect(getDateNumber(text.slice(0, 10))).toBe(day)
  })
})

test('other functions that format a part of a date', () => {
  expect(getOrderTrackDateWithoutYear('2023-05-01 23:30:00')).toBe('1st May')
  expect(getDayAndMonth('2023-05-02')).toEqual([['2nd', 'May']])
  expect(getReadableDateV2('1990-05-07')).toBe('7-5-1990')
  const slot = '2024-02-29'
  expect([getMonthFromDate(slot), getDateNumber(slot), getDayOfTheWeek(slot)]).toEqual(['Feb', 29, 'Thu'])
  expect(['1', '7', '8', 1].map(getMappedDay)).toEqual(['S', 'S', '', ''])
})

test.each([
  ['18:05', '6:05 PM'],
  ['09:30', '9:30 AM'],
  ['00:00', '12:00 AM'],
  ['12:45:00', '12:45 PM'],
  [9, '9:00 AM'],
  ['15', '3:00 PM'],
  ['0', '12:00 AM'],
  [12, '12:00 PM'],
  ['soon', ''],
  ['', ''],
  [null, ''],
])('convert24To12(%j) returns "%s"', (value, text) => {
  expect(convert24To12(value)).toBe(text)
})
