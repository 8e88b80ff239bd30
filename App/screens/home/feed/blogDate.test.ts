import { testInTimeZone } from '../../../services/texts/testInTimeZone'
import { blogDateText } from './blogDate'

testInTimeZone('America/New_York')

const now = new Date('2026-12-23T00:30:00+05:30')

test.each([
  ['2026-12-23 23:00:00', 'Today'],
  ['2026-12-22 23:59:00', '1 day ago'],
  ['2026-12-01 10:00:00', '22 days ago'],
  ['2026-11-12', '1 month ago'],
  ['2024-01-05 10:00:00', '2 years ago'],
  ['2026-12-25 10:00:00', 'in 2 days'],
  ['soon', ''],
])('blogDateText of %s is "%s"', (activatedAt, text) => {
  expect(blogDateText(activatedAt, now)).toBe(text)
})
