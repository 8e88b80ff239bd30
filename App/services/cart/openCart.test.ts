import { waitFor } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showDialog } from '../../platform/dialogs'
import { lockOrder } from '../payments/orderLock'
import { saveUserData, setAddedMenuItems, setIsLoggedIn } from '../storage/storageHelpers'
import { confirmLeaveOutlet } from './confirmEmptyCart'
import { openCart, repeatOrder } from './openCart'

jest.mock('../../platform/dialogs')
let routes: { name: string; params?: object }[]
type Action = { type: string; payload: { name: string; params?: object; count: number } }

beforeEach(async () => {
  const dispatch = ({ type, payload: { name, params, count } }: Action) => {
    const left = type === 'PUSH' ? routes : routes.slice(0, -(count ?? 1))
    routes = type === 'POP' ? left : [...left, { name, params }]
  }
  NavigationService.setTopLevelNavigator({
    isReady: () => true,
    getRootState: () => ({ routes }),
    dispatch,
  } as unknown as ReturnType<typeof NavigationService.getNavigator>)
  jest.mocked(showDialog).mockClear()
  resetAppState()
  await saveUserData({ token: 'secret' })
  await setIsLoggedIn(true)
  await setAddedMenuItems([{ itemId: '1' }, { itemId: '1' }])
})
afterEach(() => NavigationService.setTopLevelNavigator(null))
const names = () => routes.map(({ name }) => name)

test.each([
  [['HomeScreen'], ['HomeScreen', 'CartScreenV2']],
  [
    ['HomeScreen', 'CartScreenV2'],
    ['HomeScreen', 'CartScreenV2'],
  ],
  [
    ['HomeScreen', 'CartScreenV2', 'MenuItemDetail'],
    ['HomeScreen', 'CartScreenV2'],
  ],
  [
    ['HomeScreen', 'CartScreenV2', 'PaymentGatewayScreen'],
    ['HomeScreen', 'CartScreenV2', 'PaymentGatewayScreen'],
  ],
])('openCart with %j on the stack leaves %j', async (before, after) => {
  routes = before.map(name => ({ name }))
  await openCart()
  expect(names()).toEqual(after)
})

test.each([
  ['Keep it', undefined],
  ['Go on', '77'],
])('repeatOrder replaces the cart only after "%s"', async (answer, oldOrderId) => {
  routes = [{ name: 'HomeScreen' }, { name: 'CartScreenV2' }, { name: 'TrackOrder' }]
  const isRepeated = repeatOrder('77')
  await waitFor(() => expect(showDialog).toHaveBeenCalled())
  const [title, text, buttons] = jest.mocked(showDialog).mock.lastCall!
  expect([title, text]).toEqual(['Your cart will be emptied', 'It holds 2 items.'])
  buttons.find(button => button.text === answer)!.onPress!()
  await isRepeated
  expect(names()).toHaveLength(oldOrderId ? 2 : 3)
  expect(routes[1].params).toEqual(oldOrderId && { oldOrderId })
})

test('while a payment is checked, "Reorder" keeps the new items, and the paid ones aren’t counted as lost', async () => {
  const customer = { contactMappingId: '50001' }
  await saveUserData(customer)
  resetAppState({ currentStoreData: { id: '421' } })
  await setAddedMenuItems([{ itemId: '1', orderId: '7' }, { itemId: '2' }])
  await lockOrder({ ...customer, orderId: '7', businessId: '421' }, 'paid')
  await repeatOrder('77')
  expect(showDialog).not.toHaveBeenCalled()
  void confirmLeaveOutlet()
  await waitFor(() => expect(showDialog).toHaveBeenCalled())
  expect(jest.mocked(showDialog).mock.lastCall![1]).toMatch(/with 1 item in your cart/)
})
