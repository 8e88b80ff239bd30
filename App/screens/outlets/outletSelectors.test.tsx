import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { View } from 'react-native'
import { OverlayHost } from '../../Components/sheets/OverlayHost'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { showToast } from '../../platform/toasts'
import type { StoreData } from '../../records/outlet'
import { fakeServer } from '../../services/api/fakeServer'
import { addFavoriteOutlet } from '../../services/outlets/favouriteOutlets'
import { saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { StoreSelectorScreenV2 } from './older/StoreSelectorScreenV2'
import { StoreSelectorScreenNew } from './StoreSelectorScreenNew'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
jest.mock('../../platform/toasts', () => ({ showToast: jest.fn(), onToast: () => () => {} }))
const reset = jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {})
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})

type Params = ScreenProps<'StoreSelectorScreenNew'>['route']['params']
const isFocused = jest.fn(() => true)
const propsFor = (params: Params) =>
  ({ route: { params }, navigation: { isFocused } }) as unknown as ScreenProps<'StoreSelectorScreenNew'> &
    ScreenProps<'StoreSelectorScreenV2'>
const home = { deliveryAddressId: '8101', name: 'Home', latitude: '18.5', longitude: '73.8' }
const allDay = {
  onlineOrdersStartHours: 0,
  onlineOrdersStartMins: 0,
  onlineOrdersEndHours: 23,
  onlineOrdersEndMins: 59,
}
const outlet = (id: string, changes: StoreData = {}): StoreData => ({ id, name: `Outlet ${id}`, ...allDay, ...changes })

async function open(selector: ReactElement) {
  render(
    <View>
      {selector}
      <OverlayHost />
    </View>,
  )
  await wait(1000)
}
const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const press = (name: string | RegExp) => act(async () => fireEvent.press(screen.getByText(name)))

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  isFocused.mockReturnValue(true)
  resetAppState({ currentStoreData: { id: '421' } })
  await saveUserData({ token: 'secret' })
  await setIsLoggedIn(true)
  fakeServer.planReply('storeSelectionAPI', { address_list: [home], city: [{ city: 'Pune' }] })
  fakeServer.planReply('getNearestOpenOutlet', { status: 0 })
})
afterEach(() => jest.useRealTimers())

test('a saved address leads to an outlet or to a message, unless the customer has left the screen', async () => {
  await open(<StoreSelectorScreenNew {...propsFor({ source: 'home' })} />)
  isFocused.mockReturnValue(false)
  for (const reply of [{ status: 1, address: outlet('422') }, { status: 0 }]) {
    fakeServer.planReply('getNearestOpenOutlet', reply)
    await press('Home')
    await wait(600)
  }
  expect(screen.queryByText(/Oops/)).toBeNull()
  isFocused.mockReturnValue(true)
  await press('Home')
  expect(screen.getByText("Oops! We couldn't locate any outlets near this place.")).toBeOnTheScreen()
  expect(reset).not.toHaveBeenCalled()
})

test('only an open favourite can be chosen, and only once', async () => {
  addFavoriteOutlet(outlet('431'))
  addFavoriteOutlet(outlet('432'))
  // Stored as open, but closed by now
  addFavoriteOutlet(outlet('433', { onlineOrdersEndHours: '0', onlineOrdersEndMins: '0', outlet_closed: '0' }))
  jest.setSystemTime(new Date('2026-03-06T13:00:00+05:30'))
  await open(<StoreSelectorScreenNew {...propsFor({ source: 'home' })} />)
  await press('Outlet 433')
  expect(showToast).toHaveBeenCalledWith('Outlet is closed at the moment')
  await press('Outlet 431')
  await press('Outlet 432')
  await wait(600)
  expect(reset.mock.calls.map(([screenName]) => screenName)).toEqual(['HomeScreen'])
})

test('an outlet that opens while the list is shown can be chosen', async () => {
  jest.setSystemTime(new Date('2026-03-06T10:59:30+05:30'))
  fakeServer.planReply('getAllStores', { stores: [outlet('421'), outlet('422', { onlineOrdersStartHours: 11 })] })
  await open(<StoreSelectorScreenV2 {...propsFor({ source: 'home' })} />)
  await press('Outlet is closed at the moment')
  expect(showToast).toHaveBeenCalledWith('Outlet is closed at the moment')
  await wait(30_000)
  expect(screen.queryByText('Outlet is closed at the moment')).toBeNull()
  await press('Outlet 422')
  await wait(600)
  expect(reset).toHaveBeenCalled()
})

test('a link to a locality opens its outlets', async () => {
  await open(<StoreSelectorScreenNew {...propsFor({ locality: 'Mill Road' })} />)
  expect(navigate.mock.calls).toEqual([
    ['NearestStoreListScreen', { cityData: null, source: undefined, locality: 'Mill Road' }],
  ])
})

test.each([
  ['the only outlet is chosen at the start', true, [outlet('421')], ['HomeScreen']],
  ['the customer chooses one of several outlets', true, [outlet('421'), outlet('422')], []],
  ['a signed-out customer on Android signs in first', false, [outlet('421')], ['LoginScreen']],
])('in the plain list, %s', async (_, signedIn, stores, opened) => {
  await setIsLoggedIn(signedIn)
  fakeServer.planReply('getAllStores', { stores })
  await open(<StoreSelectorScreenV2 {...propsFor({ source: 'app start', disableBackpress: true })} />)
  await wait(600)
  expect(reset.mock.calls.map(([screenName]) => screenName)).toEqual(opened)
})
