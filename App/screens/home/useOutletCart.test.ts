import { act, renderHook, waitFor } from '@testing-library/react-native'
import { openSandbox } from '../../../sandbox/testSandbox'
import { UPDATE_CURRENT_STORE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import { restartApp } from '../../platform/appUpdate'
import { onStorageFromOtherTab } from '../../platform/otherTabs'
import { sendRequest } from '../../platform/sendRequest'
import type { UserData } from '../../records/user'
import { saveStoreData, saveUserData, setAddedMenuItems } from '../../services/storage/storageHelpers'
import { useOutletCart } from './useOutletCart'

jest.mock('../../platform/sendRequest')
jest.mock('../../platform/appUpdate')
jest.mock('../../platform/otherTabs', () => ({
  onStorageFromOtherTab: jest.fn(() => () => {}),
  withTabLock: (work: () => unknown) => work(),
}))
const sandbox = openSandbox()

const itemIds = () => getAppState().addedMenuItems.map(({ itemId }) => itemId)
const [first, second] = [{ id: '421' }, { id: '422' }]
/** Reports that another tab has changed this storage key. */
const changeElsewhere = (key: string) =>
  jest
    .mocked(onStorageFromOtherTab)
    .mock.calls.filter(([name]) => name === key)
    .at(-1)![1]()

beforeEach(async () => {
  jest.mocked(restartApp).mockClear()
  jest.mocked(sendRequest).mockImplementation(sandbox.send)
  const userData: UserData = await sandbox.control('record', { customer: '9876543210' })
  await saveUserData(userData)
  await setAddedMenuItems([])
  const cake = { itemId: '2201', parentItemId: '0', qty: '1', subItems: [] }
  const cart = JSON.stringify({ items: [cake, cake] })
  const customer = { contactMappingId: String(userData.contactMappingId), token: String(userData.token) }
  await sandbox.post('client/cart', { ...customer, businessId: '421', action: 'add', cart, orderType: '1' })
  resetAppState({ currentStoreData: first, isLoggedIn: true, userData })
})

test('the cart of each outlet contains the lines of the server and those that only the device has', async () => {
  await setAddedMenuItems([{ itemId: '2101' }])
  renderHook(useOutletCart)
  await waitFor(() => expect(itemIds()).toEqual(['2201', '2201', '2101']))
  await act(async () => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: second }))
  await waitFor(() => expect(itemIds()).toEqual(['2101']))
  await act(async () => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: first }))
  await waitFor(() => expect(itemIds()).toEqual(['2201', '2201', '2101']))
})

test('lines that another tab stores are taken over, and a change of outlet there restarts the app', async () => {
  await saveStoreData(first)
  renderHook(useOutletCart)
  await waitFor(() => expect(itemIds()).toEqual(['2201', '2201']))
  await setAddedMenuItems([{ itemId: '2101' }])
  changeElsewhere('added_menu_items')
  changeElsewhere('store_data')
  await waitFor(() => expect(itemIds()).toEqual(['2101']))
  expect(restartApp).not.toHaveBeenCalled()
  await saveStoreData(second)
  changeElsewhere('store_data')
  await waitFor(() => expect(restartApp).toHaveBeenCalledTimes(1))
})
