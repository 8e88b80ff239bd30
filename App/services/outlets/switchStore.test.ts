import { act } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showDialog } from '../../platform/dialogs'
import { PersistedStore } from '../storage/persistedStore'
import {
  getAddedMenuItems,
  getOrderType,
  getStoreAddress,
  getTableData,
  saveOrderType,
  saveStoreAddress,
  saveStoreData,
  saveTableData,
  setAddedMenuItems,
} from '../storage/storageHelpers'
import { type SwitchOptions, switchStore } from './switchStore'

jest.mock('../../platform/dialogs')
/** The button that the customer presses in the dialog about the cart */
let pressedButton: string
jest
  .mocked(showDialog)
  .mockImplementation((_title, _text, buttons) => buttons.find(({ text }) => text === pressedButton)!.onPress!())

const reset = jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {})
const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {})
const isOpenedFromHome = { canGoBack: () => true } as ReturnType<typeof NavigationService.getNavigator>
const navigator = jest.spyOn(NavigationService, 'getNavigator')

const line = { itemId: '7' }
const ordering = {
  addedMenuItems: [line],
  cartAddedPacks: [{ packageId: '3' }],
  specialInstructions: 'ring twice',
  promosList: [{ code: 'FEAST20' }],
  addressesListResponse: { rows: [] },
  updateTableNo: 'T4',
  orderType: 2,
  filterShowOnlyVeg: true,
  filterSortOption: 'price_low_high' as const,
}
const nothingOrdered = {
  addedMenuItems: [],
  cartAddedPacks: [],
  specialInstructions: '',
  promosList: null,
  addressesListResponse: null,
  updateTableNo: '',
  orderType: '',
  filterShowOnlyVeg: false,
  filterSortOption: '',
}
const home = { deliveryAddressId: '8101', name: 'Home' }

beforeEach(async () => {
  jest.useFakeTimers()
  pressedButton = 'Go on'
  jest.mocked(showDialog).mockClear()
  reset.mockClear()
  goBack.mockClear()
  navigator.mockReturnValue(isOpenedFromHome)
  resetAppState({ ...ordering, currentStoreData: { id: 421, locality: 'Banyan Park' } })
  await saveStoreData({ id: 421 })
  await saveStoreAddress(home)
  await saveOrderType(2)
  await saveTableData({ tableId: '12' })
  await setAddedMenuItems([line])
})

async function pick(id: string, options?: SwitchOptions) {
  await act(async () => {
    await switchStore({ id, onlineOrdersDelivery: '1' }, options)
    await jest.runAllTimersAsync()
  })
}

type Case = [picked: string, id: string, options: SwitchOptions, order: 'goes' | 'stays']
test.each<Case>([
  ['another outlet', '422', {}, 'goes'],
  ['another outlet', '422', { ifCurrent: 'goBack' }, 'goes'],
  ['another outlet', '422', { ifCurrent: 'keepOrder' }, 'goes'],
  ['the current outlet', '421', {}, 'stays'],
  ['the current outlet', '421', { ifCurrent: 'keepOrder' }, 'stays'],
])('%s (%s) with %j: the order in progress %s', async (_, id, options, order) => {
  await pick(id, options)
  expect(getAppState()).toMatchObject(order === 'goes' ? nothingOrdered : ordering)
  expect(JSON.parse((await getAddedMenuItems())!)).toEqual(order === 'goes' ? [] : [line])
  expect(await getOrderType()).toBe(order === 'goes' ? '' : 2)
  expect(await getTableData()).toEqual(order === 'goes' ? {} : { tableId: '12' })
  expect(JSON.parse((await getStoreAddress())!)).toEqual(order === 'goes' ? null : expect.objectContaining(home))
  expect(getAppState().currentStoreData).toMatchObject({ id })
  expect(getAppState().orderTypeList?.map(({ status }) => status)).toEqual(['1', undefined, undefined, undefined])
  expect(reset).toHaveBeenCalledTimes(1)
})

test('with an empty cart, choosing the current outlet again keeps the chosen address', async () => {
  await setAddedMenuItems([])
  await pick('421')
  expect(JSON.parse((await getStoreAddress())!)).toMatchObject(home)
})

test.each<[string, SwitchOptions]>([
  ['422', {}],
  ['422', { ifCurrent: 'goBack', address: home }],
  ['422', { ifCurrent: 'keepOrder' }],
])('if the customer keeps the cart, there is no change to %s with %j', async (id, options) => {
  pressedButton = 'Keep it'
  await pick(id, options)
  expect(jest.mocked(showDialog).mock.calls).toMatchObject([
    ['Your cart won’t come along', 'You are leaving Banyan Park with 1 item in your cart.', {}],
  ])
  expect(getAppState()).toMatchObject({ ...ordering, currentStoreData: { id: 421 } })
  expect(JSON.parse((await getAddedMenuItems())!)).toEqual([line])
  expect(reset).not.toHaveBeenCalled()
})

test('with an empty cart there is no dialog', async () => {
  await setAddedMenuItems([])
  await pick('422')
  expect(showDialog).not.toHaveBeenCalled()
  expect(reset).toHaveBeenCalledTimes(1)
})

test('after a restart the cart belongs to the saved outlet', async () => {
  resetAppState({ ...ordering, currentStoreData: '' })
  await pick('421', { ifCurrent: 'keepOrder' })
  expect(getAppState().addedMenuItems).toEqual([line])
  resetAppState({ ...ordering, currentStoreData: '' })
  await saveStoreData({ id: 421, locality: 'Banyan Park' })
  await pick('422', { ifCurrent: 'keepOrder' })
  expect(jest.mocked(showDialog).mock.lastCall?.[1]).toBe('You are leaving Banyan Park with 1 item in your cart.')
  expect(getAppState().addedMenuItems).toEqual([])
})

test('an address near the current outlet leads back to the home screen and keeps the order', async () => {
  const work = { deliveryAddressId: '8102', name: 'Work' }
  await pick('421', { ifCurrent: 'goBack', address: work })
  expect(getAppState()).toMatchObject({ ...ordering, goToExplore: true, refreshHome: true })
  expect(JSON.parse((await getStoreAddress())!)).toMatchObject(work)
  expect(goBack).toHaveBeenCalledTimes(1)
  expect(reset).not.toHaveBeenCalled()
  // A push message has opened the selector: there is no previous screen.
  navigator.mockReturnValue(null)
  await pick('421', { ifCurrent: 'goBack' })
  expect(reset).toHaveBeenCalledTimes(1)
})

test('switchStore stores the address for the order, and the outlet as a favourite unless told otherwise', async () => {
  await pick('431', { address: home })
  await pick('432', { addToFavourites: false })
  expect(PersistedStore.getState().fevoriteReducer.fevorites.map(({ id }) => id)).toContain('431')
  expect(PersistedStore.getState().fevoriteReducer.fevorites.map(({ id }) => id)).not.toContain('432')
})
