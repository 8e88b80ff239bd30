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
  parseServerTime,
} from './dateHelpers'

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
])('parseServerTime(%j) returns %s in local time', (text, local) => {
  expect(parseServerTime(text).getTime()).toBe(local === 'none' ? NaN : new Date(local).getTime())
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
