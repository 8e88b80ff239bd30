import { act, renderHook } from '@testing-library/react-native'
import { ORDER_TYPES } from '../../../config/brand'
import { getAppState, resetAppState } from '../../../core/AppContext'
import type { AppState } from '../../../core/appState'
import { NavigationService } from '../../../core/NavigationService'
import type { Routes } from '../../../core/routes'
import type { StoreData } from '../../../records/outlet'
import { chooseOrderType } from '../../../services/outlets/orderTypes'
import { getOrderType, saveOrderType } from '../../../services/storage/storageHelpers'
import { useExploreSheets } from './useExploreSheets'

const phone = { access: 'precise', gps: 3 }
jest.mock('../../../platform/location', () => ({
  locationAccess: jest.fn(async () => phone.access),
  gpsStatus: jest.fn(async () => phone.gps),
}))
jest.mock('../useIsHomeFocused', () => ({ useIsHomeFocused: () => true }))
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()

const outlet: StoreData = { id: '421', status: '1', onlineOrdersDelivery: '1', dineInOrders: '1' }
const pass = () => act(async () => void (await jest.advanceTimersByTimeAsync(300)))

async function openFeed(record: StoreData | undefined, orderType: string | number, state: Partial<AppState> = {}) {
  await saveOrderType(orderType)
  resetAppState({ currentStoreData: outlet, ...state })
  const facts = { outletRecord: record, mustUpdate: false, isCheckingTable: false, hasNewNudge: false }
  const { result } = renderHook(() => useExploreSheets(facts))
  // The location prompt waits a moment after the phone has reported its state.
  await pass()
  await pass()
  return result
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  phone.gps = 3
})

test('without an order type the sheet opens, and closing it restores the saved order type', async () => {
  const sheets = await openFeed(outlet, '')
  expect(sheets.current.showsOrderType).toBe(true)
  await saveOrderType(ORDER_TYPES.DELIVERY)
  sheets.current.onOrderTypeClosed()
  await pass()
  expect(sheets.current.showsOrderType).toBe(false)
  expect(getAppState().orderType).toBe(ORDER_TYPES.DELIVERY)
})

test('if the outlet offers no order types, the sheet does not open a second time', async () => {
  const sheets = await openFeed({ id: '421' }, '')
  act(() => sheets.current.onOrderTypeClosed('', true))
  await pass()
  expect(sheets.current.showsOrderType).toBe(false)
})

test.each([
  ['', true],
  [ORDER_TYPES.DELIVERY, false],
])(
  'after going back from the scanner the order type is "%s" again, and the sheet to choose one opens: %s',
  async (previous, hasToChoose) => {
    const sheets = await openFeed(outlet, previous, { orderType: previous })
    act(() => sheets.current.chooseTable())
    expect(sheets.current).toMatchObject({ showsTableChoice: true, showsOrderType: false })
    act(() => sheets.current.startDineInScan())
    expect(sheets.current.showsTableChoice).toBe(false)
    const [route, job] = navigate.mock.calls[0] as [string, Routes['LocationLoadingScreen']]
    expect([route, job?.source]).toEqual(['LocationLoadingScreen', 'dine in'])

    await act(async () => chooseOrderType(''))
    job?.showSelectOrderTypeBottomSheet?.()
    await pass()
    expect([getAppState().orderType, await getOrderType()]).toEqual([previous, previous])
    expect(sheets.current.showsOrderType).toBe(hasToChoose)
  },
)

test('the order type is asked first, then the location, and the notice of a closed outlet comes last', async () => {
  const closed = { ...outlet, status: '0' }
  phone.gps = 2
  const sheets = await openFeed(closed, '', { currentStoreData: closed })
  expect(sheets.current).toMatchObject({ showsOrderType: true, showsLocation: false })
  await act(async () => chooseOrderType(ORDER_TYPES.DELIVERY))
  expect(sheets.current).toMatchObject({ showsOrderType: false, showsLocation: true })
  expect(getAppState().showClosedModal).toBe(false)
  act(() => sheets.current.onLocationClosed())
  expect(getAppState().showClosedModal).toBe(true)
})

test('nothing is asked before the outlet record has arrived', async () => {
  phone.gps = 2
  const sheets = await openFeed(undefined, '')
  expect(sheets.current).toMatchObject({ showsOrderType: false, showsLocation: false })
})
