import type { StoreData } from '../../records/outlet'
import { deliveryTime, type OutletListKind, outletStars, outletWarning, withCityHeadings } from './outletCardTexts'

const closed = 'Outlet is closed at the moment'
const noOrders = 'Not accepting orders at the moment'
const tooFar = 'Delivery not available at your location'
const noOrderType = { onlineOrdersDelivery: '0', onlineOrdersSelfPickup: '0' }

test.each<[StoreData, OutletListKind, string | undefined]>([
  [{ onlineOrders: '1', outlet_closed: '0' }, 'all', undefined],
  [{ outlet_closed: '1' }, 'search', closed],
  [{ outlet_closed: '1', tessara_pay: 1, onlineOrdersStartHours: '11' }, 'search', 'Next available at 11:00 AM'],
  [{ outlet_closed: '1', tessara_pay: 1, onlineOrdersStartHours: '' }, 'search', noOrders],
  [{ onlineOrders: '0', onlineOrdersDelivery: '1', tessara_pay: 1 }, 'all', tooFar],
  [{ onlineOrders: '0', ...noOrderType }, 'all', closed],
  [{ onlineOrders: '0', ...noOrderType }, 'place', noOrders],
  [{ onlineOrders: '0', ...noOrderType, tessara_pay: 1 }, 'all', noOrders],
  [{ onlineOrdersDelivery: '0', onlineOrdersSelfPickup: '1' }, 'all', undefined],
  [{ onlineDeliveryRadius: '5', distance: '6.2' }, 'search', tooFar],
  [{ onlineDeliveryRadius: '7', distance: '6.2' }, 'search', undefined],
])('outletWarning of %j in the list "%s" is "%s"', (outlet, list, warning) =>
  expect(outletWarning(outlet, list)).toBe(warning),
)

test('deliveryTime is empty if the outlet does not deliver', () => {
  expect(deliveryTime({ onlineOrdersDelivery: '1', min_delivery_time: '30', max_delivery_time: '45' })).toBe(
    '30-45 mins',
  )
  expect(deliveryTime({ onlineOrdersDelivery: '0', min_delivery_time: '30' })).toBe('')
})

test.each<[StoreData, OutletListKind, number | undefined]>([
  [{ avg_rating: '4.5' }, 'all', 5],
  [{ avg_rating: '4.4', rating_count: 12 }, 'place', 4],
  [{ rating_count: 12 }, 'place', 5],
  [{ avg_rating: '4.4' }, 'place', undefined],
  [{ rating_count: 12 }, 'search', undefined],
])('outletStars of %j in the list "%s" is %s', (outlet, list, stars) => expect(outletStars(outlet, list)).toBe(stars))

test('withCityHeadings marks the first outlet of each city in a row', () => {
  const cities = ['Pune', 'Pune', 'Agra', 'Pune'].map(city => ({ city }))
  expect(withCityHeadings(cities).map(outlet => outlet.showCityName)).toEqual([true, false, true, true])
})
