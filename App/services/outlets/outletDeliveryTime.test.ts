import { outletDeliveryTime } from './outletDeliveryTime'

test.each([
  [{ min_delivery_time: '30', max_delivery_time: 45, delivery_time: '90 mins' }, '30-45 Minutes'],
  [{ min_delivery_time: 30, max_delivery_time: '30' }, '30 Minutes'],
  [{ min_delivery_time: '0', max_delivery_time: 40 }, '40 Minutes'],
  [{ min_delivery_time: '0', max_delivery_time: '', delivery_time: '75 mins' }, '1.25 Hours'],
  [{ delivery_time: '100 mins' }, '1.6666666666666667 Hours'],
  [{ delivery_time: '60 mins' }, '60 mins'],
  [{ delivery_time: '0 mins', onlineDeliveryTime: 30 }, '30 Minutes'],
  [{ delivery_time: 'null', onlineDeliveryTime: '0' }, ''],
  [{}, ''],
])('outletDeliveryTime of %j is "%s"', (outlet, text) => expect(outletDeliveryTime(outlet, 'Minutes')).toBe(text))
