import { type DatePart, cleanFinishedPart, cleanTypedPart } from './dateBoxes'

beforeEach(() => jest.useFakeTimers({ now: new Date('2026-03-09T20:00:00+05:30') }))
afterEach(() => jest.useRealTimers())

test.each<[DatePart, string, string, string]>([
  ['day', '0', '0', ''],
  ['day', '05', '05', '05'],
  ['day', '00', '', ''],
  ['day', '31', '31', '31'],
  ['day', '32', '', ''],
  ['day', '-5', '', ''],
  ['day', '3a', '3', '3'],
  ['month', '12', '12', '12'],
  ['month', '13', '', ''],
  ['year', '0', '', ''],
  ['year', '19', '19', ''],
  ['year', '1899', '1899', ''],
  ['year', '2026', '2026', '2026'],
  ['year', '2027', '', ''],
])('%s field: typing "%s" shows "%s", leaving the field keeps "%s"', (part, text, shown, kept) => {
  expect(cleanTypedPart(part, text)).toBe(shown)
  expect(cleanFinishedPart(part, text)).toBe(kept)
})
