import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import * as backButton from '../../platform/backButton'
import type { StoreData } from '../../records/outlet'
import { buildOrderTypeList } from '../../services/outlets/orderTypes'
import { getOrderType, saveOrderType } from '../../services/storage/storageHelpers'
import { OverlayHost } from '../sheets/OverlayHost'
import { OrderTypeSelector } from './OrderTypeSelector'
import { SelectOrderTypeBottomSheet } from './SelectOrderTypeBottomSheet'

const { pressBack } = backButton as unknown as { pressBack(): boolean }
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
const all: StoreData = { onlineOrdersDelivery: '1', onlineOrdersSelfPickup: '1', dineInOrders: '1', inCarOrders: '1' }
const report = jest.fn()
const checkDineInOptions = jest.fn()

async function open(outlet: StoreData, sheet = true, enableBackPress = false) {
  resetAppState({ currentStoreData: outlet, orderTypeList: buildOrderTypeList(outlet), orderType: 1 })
  await saveOrderType('')
  render(
    <View>
      {sheet ? (
        <SelectOrderTypeBottomSheet
          showSheet
          enableBackPress={enableBackPress}
          checkDineInOptions={checkDineInOptions}
          onSelectOrderTypeBottomSheetClose={report}
        />
      ) : (
        <OrderTypeSelector isHomeFeed checkDineInOptions={checkDineInOptions} />
      )}
      <OverlayHost />
    </View>,
  )
  await wait(300)
}
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })))
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
})
afterEach(() => jest.useRealTimers())

test('a confirmed type is stored at once, shown as done and reported once', async () => {
  await open(all)
  await press('Pickup')
  await press('PROCEED')
  expect(screen.getByText('Pickup order type selected')).toBeOnTheScreen()
  expect(await getOrderType()).toBe(2)
  await wait(1400)
  expect([getAppState().orderType, report.mock.calls]).toEqual([1, []])
  await wait(200)
  expect([await getOrderType(), getAppState().orderType]).toEqual([2, 2])
  expect(report.mock.calls).toEqual([[2, false]])
})

test('the current type does nothing, dine-in asks for a table, "CANCEL" changes nothing', async () => {
  await open(all, false)
  await press('Delivery')
  await press('Dine-In')
  expect(screen.queryByText('PROCEED')).toBeNull()
  expect(checkDineInOptions).toHaveBeenCalledTimes(1)
  await press('In-Car')
  await press('CANCEL')
  await wait(600)
  expect(getAppState().orderType).toBe(1)
  await press('In-Car')
  await press('PROCEED')
  await wait(600)
  expect(getAppState().orderType).toBe(4)
})

test.each([
  ['the first available type', { ...all, onlineOrdersDelivery: '0' }, 2, [undefined, false]],
  ['nothing if no type is available', { onlineOrdersDelivery: '0', onlineOrdersSelfPickup: '0' }, '', ['', true]],
])('closing the sheet without a choice takes %s', async (_, outlet, stored, reported) => {
  await open(outlet)
  await press('Close')
  expect(await getOrderType()).toBe(stored)
  expect(report.mock.calls).toEqual([reported])
})

test.each([
  [false, []],
  [true, [[undefined, false]]],
])('with enableBackPress %s, the back button reports %j', async (enableBackPress, reports) => {
  await open(all, true, enableBackPress)
  await act(async () => void pressBack())
  await wait(400)
  expect(report.mock.calls).toEqual(reports)
  expect(await getOrderType()).toBe('')
})

test('"CHANGE OUTLET" is offered if delivery or pickup is missing', async () => {
  await open(all)
  expect(screen.queryByText('CHANGE OUTLET')).toBeNull()
  screen.unmount()
  await open({ ...all, onlineDeliveryOn: '0', onlineOrdersDelivery: '0' })
  expect(screen.queryByText(/Delivery/)).toBeNull()
  await press('CHANGE OUTLET')
  expect(navigate).toHaveBeenCalledWith('StoreSelectorScreenNew', { source: 'home', changestore: 'Explore' })
})
