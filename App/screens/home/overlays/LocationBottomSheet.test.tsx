import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { View } from 'react-native'
import { OverlayHost } from '../../../Components/sheets/OverlayHost'
import { getAppState, resetAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import * as backButton from '../../../platform/backButton'
import { currentPosition, gpsStatus, locationAccess } from '../../../platform/location'
import { showToast } from '../../../platform/toasts'
import { fakeServer } from '../../../services/api/fakeServer'
import { getStoreAddress } from '../../../services/storage/storageHelpers'
import { LocationBottomSheet } from './LocationBottomSheet'

jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))
jest.mock('../../../platform/toasts', () => ({ showToast: jest.fn(), onToast: () => () => {} }))
jest.mock('../../../platform/location', () => ({
  ...jest.requireActual('../../../platform/location.types'),
  locationAccess: jest.fn(),
  gpsStatus: jest.fn(),
  currentPosition: jest.fn(),
}))
const { pressBack } = backButton as unknown as { pressBack(): boolean }
const moves: string[] = []
const recordMove = (name: string) => (screenName: string, params?: object) =>
  void moves.push([name, screenName, ...Object.values(params ?? {})].join(' ').trim())
jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(recordMove('reset'))
jest.spyOn(NavigationService, 'navigate').mockImplementation(recordMove('push'))

const addresses = ['Home', 'Work', 'Gym'].map((name, index) => ({
  deliveryAddressId: String(index + 1),
  name,
  locality: `Street ${index}`,
}))
const line = { itemId: '7' }

const wait = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time))
/** The sheet starts to close a moment after the reply. */
async function settle() {
  await wait(300)
  await wait(300)
}
const press = (name: string) => act(async () => fireEvent.press(screen.getByText(name)))
const isOpen = () => screen.queryByText('Search Location Manually') !== null

function Feed() {
  const [isWanted, setIsWanted] = useState(true)
  return (
    <View>
      <LocationBottomSheet showSheet={isWanted} onClose={() => setIsWanted(false)} />
      <OverlayHost />
    </View>
  )
}

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  moves.length = 0
  resetAppState({
    currentStoreData: { id: '421' },
    addressesListResponse: { rows: addresses },
    addedMenuItems: [line],
  })
  jest.mocked(locationAccess).mockResolvedValue('precise')
  jest.mocked(gpsStatus).mockResolvedValue(3)
  jest.mocked(currentPosition).mockResolvedValue({ latitude: 18.5, longitude: 73.8 })
  render(<Feed />)
  await wait(500)
})
afterEach(() => jest.useRealTimers())

test('if the current outlet is nearest to the chosen address, the cart stays and the address is saved', async () => {
  expect([screen.queryByText('Work'), screen.queryByText('Gym')]).toEqual([expect.anything(), null])
  await press('Home')
  await fakeServer.reply('getNearestOpenOutlet', { status: 1, address: { id: 421 } })
  await settle()
  expect(isOpen()).toBe(false)
  expect(JSON.parse((await getStoreAddress()) ?? '')).toMatchObject({ name: 'Home' })
  expect(getAppState()).toMatchObject({ refreshHome: true, addedMenuItems: [line], disableLocationModal: true })
  expect(moves).toEqual([])
})

test('if another outlet is nearest to the position, the app switches to it and empties the cart', async () => {
  await press('Enable')
  await fakeServer.reply('getNearestOpenOutlet', { status: 1, address: { id: '422' } })
  await settle()
  expect(getAppState()).toMatchObject({ currentStoreData: { id: '422' }, addedMenuItems: [] })
  expect([isOpen(), await getStoreAddress(), moves]).toEqual([false, 'null', ['reset HomeScreen Explore']])
})

test('without an open outlet nearby, the outlet selector opens', async () => {
  await press('Work')
  await fakeServer.reply('getNearestOpenOutlet', { status: 0 })
  await settle()
  expect([isOpen(), moves]).toEqual([false, ['push StoreSelectorScreenNew home Explore true']])
})

test('a reply that arrives after the sheet was closed changes nothing', async () => {
  await press('Home')
  // The loader blocks presses on the sheet, but not the back button.
  act(() => expect(pressBack()).toBe(true))
  await settle()
  await fakeServer.reply('getNearestOpenOutlet', { status: 1, address: { id: '422' } })
  await settle()
  expect([getAppState().currentStoreData, moves]).toEqual([{ id: '421' }, []])
})

test('after a refused permission, the sheet stays open and the manual search works', async () => {
  jest.mocked(locationAccess).mockResolvedValue('denied')
  await press('Enable')
  expect(showToast).toHaveBeenCalledWith('Location permission not granted')
  expect(screen.getByText('Enable')).toBeTruthy()
  await press('Search Location Manually')
  await settle()
  expect([isOpen(), moves]).toEqual([false, ['push OutletSearchScreen']])
})
