import { getAppState, subscribeToAppState, resetAppState } from '../../core/AppContext'
import { getOrderType, saveOrderType } from '../storage/storageHelpers'
import { buildOrderTypeList, chooseOrderType, isOutletSelectable } from './orderTypes'

test.each([
  [{ onlineOrders: '1', outlet_closed: '0' }, true],
  [{}, true],
  [{ onlineOrders: '0' }, false],
  [{ onlineOrders: 0, tessara_pay: 1 }, true],
  [{ onlineOrders: '1', outlet_closed: '1', tessara_pay: 0 }, false],
  [{ onlineOrders: '1', outlet_closed: 1, tessara_pay: '1' }, true],
])('isOutletSelectable with %j: %s', (outlet, selectable) => expect(isOutletSelectable(outlet)).toBe(selectable))

test('buildOrderTypeList returns all four order types in the order of the tabs', () => {
  const outlet = { inCarOrders: '1', dineInOrders: '0', onlineOrdersDelivery: 1 }
  expect(buildOrderTypeList(outlet)).toEqual([
    { orderType: 1, status: 1 },
    { orderType: 2, status: undefined },
    { orderType: 3, status: '0' },
    { orderType: 4, status: '1' },
  ])
})

test('chooseOrderType stores the type before the app state changes', async () => {
  resetAppState({ orderType: 1 })
  await saveOrderType(1)
  let found: ReturnType<typeof getOrderType> | undefined
  const stop = subscribeToAppState(() => void (found = getOrderType()))
  await chooseOrderType(2)
  stop()
  expect([getAppState().orderType, await found]).toEqual([2, 2])
})
