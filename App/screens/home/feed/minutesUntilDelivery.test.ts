import { minutesUntilDelivery } from './minutesUntilDelivery'

test.each([
  ['20:10', 20],
  ['20:45', 0],
  ['19:00', 30],
])('at %s by the phone’s clock, an order that was accepted at 20:00 for 30 minutes arrives in %d', (time, minutes) => {
  const order = { acceptedTime: '2026-03-09 20:00:00', delivery_time: '30' }
  expect(minutesUntilDelivery(order, Date.parse(`2026-03-09T${time}:00+05:30`))).toBe(minutes)
})
