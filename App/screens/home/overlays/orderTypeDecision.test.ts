import { buildOrderTypeList } from '../../../services/outlets/orderTypes'
import { needsOrderType } from './orderTypeDecision'

const outlet = { id: '421', onlineOrdersDelivery: '1', onlineOrdersSelfPickup: '0', dineInOrders: '1', inCarOrders: 0 }

test.each([
  ['', true],
  [null, true],
  [1, false],
  ['1', false],
  [2, true],
  ['4', true],
  [7, false],
])('needsOrderType with the order type %j is %s', (orderType, needed) => {
  expect(needsOrderType(orderType, buildOrderTypeList(outlet))).toBe(needed)
})
