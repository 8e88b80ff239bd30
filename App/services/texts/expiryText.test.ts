/*
 * Checks the expiry texts, and the time until they change, against a fixed moment with India's
 * offset while the process runs in New York time. The table can pass only if server times without
 * a zone are read as India's.
 */
import { expiryText, msUntilTextChange } from './expiryText'
import { testInTimeZone } from './testInTimeZone'

testInTimeZone('America/New_York')

const now = Date.parse('2026-12-22T19:00:00+05:30')

test.each([
  ['2026-12-22 18:59:59', 'Expired'],
  ['2026-12-22 19:00:00', 'Expired'],
  ['2026-12-22 19:00:01', 'Expiring Today'],
  ['2026-12-23 19:00:00', 'Expiring Today'],
  ['2026-12-23 19:00:01', 'Expires in 1 day'],
  ['2026-12-24 18:59:59', 'Expires in 1 day'],
  ['2026-12-24 19:00:00', 'Expires in 2 days'],
  // A date without a time is valid for the whole day.
  ['2026-12-21', 'Expired'],
  ['2026-12-22', 'Expiring Today'],
  ['2026-12-24', 'Expires in 2 days'],
  ['', undefined],
  ['soon', undefined],
  [null, undefined],
])('expiryText for %s returns %s', (until, text) => {
  expect(expiryText(until, 'Expires in', now)?.text).toBe(text)
})

test.each(['2026-12-22 19:30:00', '2026-12-24 19:00:00', '2026-12-25 08:15:00', '2026-12-23'])(
  'msUntilTextChange(%s) returns the time until the text changes',
  until => {
    const read = (after: number) => expiryText(until, 'Expires in', now + after)?.text
    const change = msUntilTextChange(until, now)!
    // At `change - 1` exactly full days remain, and the text may already differ, so the test looks
    // 1 ms to either side. With 30 minutes left, `change` is 1,800,001: `change - 2` leaves 1 ms,
    // `change` leaves -1 ms.
    expect(read(change - 2)).toBe(read(0))
    expect(read(change)).not.toBe(read(change - 2))
  },
)
