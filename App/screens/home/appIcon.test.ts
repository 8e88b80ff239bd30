import { type IconReply, iconOf } from './appIcon'

const dates = { startDate: '2026-11-01', endDate: '2026-11-12' }

test.each<[string, IconReply | undefined, string]>([
  ['2026-12-28T23:59:00', undefined, 'Default'],
  ['2026-12-29T00:00:00', undefined, 'NewYear'],
  ['2027-01-04T00:00:00', undefined, 'NewYear'],
  ['2027-01-04T00:01:00', undefined, 'Default'],
  ['2026-12-30T12:00:00', { status: 0, iconType: 'Diwali', ...dates }, 'NewYear'],
  ['2026-12-30T12:00:00', { status: 1, iconType: 'NewYear' }, 'NewYear'],
  ['2026-12-30T12:00:00', { status: 1, iconType: 'Diwali' }, 'Default'],
  ['2026-11-11T12:00:00', { status: 1, iconType: 'Diwali', ...dates }, 'Diwali'],
  ['2026-11-13T12:00:00', { status: 1, iconType: 'Diwali', ...dates }, 'Default'],
  ['2026-11-11T12:00:00', { status: 1, iconType: 'Diwali', startDate: 'soon', endDate: 'later' }, 'Default'],
])('at %s with %j the icon is "%s"', (now, reply, icon) => {
  expect(iconOf(reply, new Date(now))).toBe(icon)
})
