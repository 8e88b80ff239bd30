import { closingTime, isOpen } from './hours'

const hours = (start: string, end: string) => {
  const [startHour, startMinute] = start.split(':')
  const [endHour, endMinute] = end.split(':')
  return {
    status: 1,
    onlineOrders: '1',
    onlineOrdersStartHours: startHour,
    onlineOrdersStartMins: startMinute,
    onlineOrdersEndHours: endHour,
    onlineOrdersEndMins: endMinute,
  }
}

test.each([
  ['10:0', '23:0', '09:59', false, '2026-03-09 23:00:00'],
  ['10:0', '23:0', '23:00', true, '2026-03-10 23:00:00'],
  ['12:0', '2:30', '23:30', true, '2026-03-10 02:30:00'],
  ['12:0', '2:30', '02:10', true, '2026-03-09 02:30:00'],
  ['12:0', '2:30', '02:31', false, '2026-03-10 02:30:00'],
])('open from %s to %s: at %s isOpen returns %s, closingTime %s', (start, end, time, open, closing) => {
  const outlet = hours(start, end)
  const at = new Date(`2026-03-09 ${time}`)
  expect(isOpen(outlet, at)).toBe(open)
  expect(closingTime(outlet, at)).toBe(closing)
  expect(isOpen({ ...outlet, onlineOrders: '0' }, at)).toBe(false)
})
