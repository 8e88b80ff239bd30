import { getAppState, startAppState } from '../../core/AppContext'
import { buildOrderTypeList } from '../../services/outlets/orderTypes'
import {
  getOrderType,
  getTableData,
  saveOrderType,
  saveTableData,
  storeData,
} from '../../services/storage/storageHelpers'
import { applyOutletToOrder, needsOrderType } from './orderTypeDecision'

const outlet = { id: '421', onlineOrdersDelivery: '1', onlineOrdersSelfPickup: '0', dineInOrders: '1', inCarOrders: 0 }

test.each([
  ['', true],
  [null, true],
  [1, false],
  ['1', false],
  [2, true],
  ['4', true],
  [7, false],
])('with the order type %j the customer has to choose: %s', (orderType, needed) => {
  expect(needsOrderType(orderType, buildOrderTypeList(outlet))).toBe(needed)
})

test.each([
  ['one minute ago', '2026-03-09 22:59:00', 3, {}, ''],
  ['one minute ago', '2026-03-09 22:59:00', 2, {}, 2],
  ['in one minute', '2026-03-09 23:01:00', 3, { tableNumber: 'T4' }, 3],
  ['at an unknown time', undefined, 3, { tableNumber: 'T4' }, 3],
])(
  'an outlet that closed %s (%s) leaves order type %s with the table %j',
  async (_, closing_time, type, table, left) => {
    jest.useFakeTimers({ now: new Date('2026-03-09T23:00:00+05:30'), doNotFake: ['nextTick', 'setImmediate'] })
    startAppState({ updateTableNo: 'T4', orderType: type })
    await saveTableData({ tableNumber: 'T4' })
    await saveOrderType(type)
    await applyOutletToOrder({ ...outlet, closing_time })
    expect([await getTableData(), await getOrderType()]).toEqual([table, left])
    expect(getAppState().updateTableNo).toBe('tableNumber' in table ? 'T4' : '')
    expect(getAppState().orderTypeList).toEqual(buildOrderTypeList(outlet))
  },
)

test('without a stored table nothing is cleared', async () => {
  startAppState({ orderType: 3 })
  await storeData('table_data', 'null')
  await saveOrderType(3)
  await applyOutletToOrder({ ...outlet, closing_time: '2020-01-01 00:00:00' })
  expect(await getOrderType()).toBe(3)
})
