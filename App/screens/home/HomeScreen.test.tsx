import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { outlets } from '../../../sandbox/data/outlets'
import {
  UPDATE_GO_TO_EXPLORE,
  UPDATE_GO_TO_LOCKER,
  UPDATE_GO_TO_ORDER,
  UPDATE_GO_TO_WALLET,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import type { AppState } from '../../core/appState'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { leaveApp } from '../../platform/backButton'
import { showDialog } from '../../platform/dialogs'
import { saveUserData, setAddedMenuItems, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { HomeScreen } from './HomeScreen'

jest.mock('../../platform/dialogs', () => ({ showDialog: jest.fn(), onDialog: jest.fn() }))
jest.mock('../../platform/location', () => ({ locationAccess: async () => 'precise', gpsStatus: async () => 3 }))
jest.mock('./feed/ExploreFeed', () => ({ ExploreFeed: () => null }))
jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
jest.mock('../../services/menu/menuFeed', () => ({
  loadMenuFeed: jest.fn(async () => {}),
  ensureMenu: jest.fn(async () => true),
}))

const Stack = createNativeStackNavigator<Routes>()
const tabScreens = {
  Order: () => <Text>All dishes</Text>,
  Categories: () => <Text>All categories</Text>,
  Packs: () => <Text>My packs</Text>,
  Wallet: () => <Text>My coins</Text>,
}
const outlet = { id: '421', status: '1', locality: 'Banyan Park', city: 'Pune' }

async function openHome(state: Partial<AppState> = {}, orderactive?: string) {
  resetAppState({ currentStoreData: outlet, disableLocationModal: true, ...state })
  const navigator = createNavigationContainerRef<Routes>()
  render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="HomeScreen" initialParams={{ orderactive }}>
          {({ route }) => <HomeScreen route={route} tabScreens={tabScreens} />}
        </Stack.Screen>
        {pages.map(name => (
          <Stack.Screen key={name} name={name} component={Empty} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  )
  NavigationService.setTopLevelNavigator(navigator)
  await pass()
  return () => navigator.getRootState()?.routes.map(({ name }) => name)
}
const pages = [
  'CartScreenV2',
  'LoginScreen',
  'MapStore',
  'MenuSectionTabV2',
  'VuzezuLockerScreen',
  'WalletScreen',
] as const
const Empty = () => null
const pass = (time = 60) => act(async () => void (await jest.advanceTimersByTimeAsync(time)))
const tab = (name: string) => screen.getByRole('tab', { name: new RegExp(name) })
const shownTab = () => screen.getByRole('tab', { selected: true, includeHiddenElements: true })
async function back() {
  act(() => expect(jest.requireMock('../../platform/backButton').pressBack()).toBe(true))
  await pass()
}
async function press(name: string) {
  fireEvent.press(tab(name))
  await pass()
}

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  await saveUserData({ token: 'secret' })
  await setIsLoggedIn(false)
  await setAddedMenuItems([])
})

test('back opens the feed, and from there asks whether to leave the app', async () => {
  await openHome()
  await press('Menu')
  expect(shownTab()).toHaveTextContent('Menu')
  await back()
  expect(shownTab()).toHaveTextContent('Brivola')
  expect(showDialog).not.toHaveBeenCalled()

  await back()
  const [title, text, buttons] = jest.mocked(showDialog).mock.calls[0]
  expect([title, text]).toEqual(['Hold on!', 'Are you sure you want to exit?'])
  expect(leaveApp).not.toHaveBeenCalled()
  buttons.find(button => button.text === 'YES')?.onPress?.()
  expect(leaveApp).toHaveBeenCalled()
})

test('two quick presses on the cart tab open the cart once, and back closes it', async () => {
  await setIsLoggedIn(true)
  const routes = await openHome()
  fireEvent.press(tab('Cart'))
  fireEvent.press(tab('Cart'))
  await pass()
  expect(routes()).toEqual(['HomeScreen', 'CartScreenV2'])
  await back()
  expect(routes()).toEqual(['HomeScreen'])
  expect(shownTab()).toHaveTextContent('Brivola')
})

test('without a sign-in, the coins tab opens the login screen and the current tab stays', async () => {
  const routes = await openHome()
  await press('BV Rewards')
  expect(routes()).toEqual(['HomeScreen', 'LoginScreen'])
  expect(shownTab()).toHaveTextContent('Brivola')
})

test('a signal closes the account menu, opens its tab and is cleared', async () => {
  await setIsLoggedIn(true)
  const routes = await openHome({ isLoggedIn: true })
  act(() => NavigationService.navigate('MapStore'))
  await act(async () => dispatchAction({ type: UPDATE_GO_TO_ORDER, goToOrder: true }))
  await pass()
  expect(routes()).toEqual(['HomeScreen'])
  expect(shownTab()).toHaveTextContent('Menu')
  await act(async () => dispatchAction({ type: UPDATE_GO_TO_WALLET, goToWallet: true }))
  await pass()
  expect(shownTab()).toHaveTextContent('BV Rewards')
  await act(async () => dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true }))
  await pass()
  expect(shownTab()).toHaveTextContent('Brivola')
  expect(getAppState()).toMatchObject({ goToOrder: false, goToWallet: false, goToExplore: false })
})

test.each(
  outlets.flatMap(record => [
    [record, { type: UPDATE_GO_TO_ORDER, goToOrder: true }, ['Menu', 'MenuSectionTabV2']] as const,
    [record, { type: UPDATE_GO_TO_LOCKER, goToLocker: true }, ['Packs', 'VuzezuLockerScreen']] as const,
    [record, { type: UPDATE_GO_TO_WALLET, goToWallet: true }, ['BV Rewards', 'WalletScreen']] as const,
  ]),
)('at $name the signal $type leads to a tab or a page', async (currentStoreData, signal, places) => {
  await setIsLoggedIn(true)
  const routes = await openHome({ isLoggedIn: true, currentStoreData })
  await act(async () => dispatchAction(signal))
  await pass()
  const [, page] = routes()!
  if (page) expect(places).toContain(page)
  else expect(shownTab()).toHaveTextContent(signal.type === UPDATE_GO_TO_ORDER ? /Menu|Categories/ : places[0])
})

test('back closes the popup banner', async () => {
  const customNudgeData = { tg: 'mypack', banner: 'a.png' } as AppState['customNudgeData']
  await openHome({ showLockerNudge: true, customNudgeData })
  await back()
  expect(getAppState().showLockerNudge).toBe(false)
  expect(showDialog).not.toHaveBeenCalled()
})

test('the cart is restored after a restart, but stored lines never replace newer ones', async () => {
  await setAddedMenuItems([{ itemId: '1' }, { itemId: '1' }, { itemId: '2' }])
  await openHome()
  expect(tab('Cart')).toHaveTextContent('3Cart')
  screen.unmount()
  await openHome({ addedMenuItems: [{ itemId: '5' }] })
  expect(tab('Cart')).toHaveTextContent('1Cart')
})

test.each([
  ['0', undefined],
  ['12.50', '12.5'],
  ['40.00', '40'],
])('with %s coins the tab shows the badge %s', async (bvCoinsValue, badge) => {
  await openHome({ bvCoinsValue })
  expect(tab('BV Rewards')).toHaveTextContent(`${badge ?? ''}BV Rewards`)
})

test('if the menu opens by category and the home screen opens on it, the categories open only once', async () => {
  const routes = await openHome({ currentStoreData: { ...outlet, feedFlow: '1' }, goToOrder: true }, 'Order')
  expect(screen.getByText('All categories')).toBeOnTheScreen()
  expect(routes()).toEqual(['HomeScreen'])
  await back()
  expect(showDialog).toHaveBeenCalled()
})
