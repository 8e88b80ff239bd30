import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { OverlayHost } from '../../../Components/sheets/OverlayHost'
import { resetAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import { readGoogleAccounts } from '../../../platform/deviceAccounts'
import { showFailure, showToast } from '../../../platform/toasts'
import { fakeServer } from '../../../services/api/fakeServer'
import { saveUserData } from '../../../services/storage/storageHelpers'
import { AddressScreen } from './AddressScreen'
import { EditAddress } from './EditAddress'

jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))
jest.mock('../../../platform/deviceAccounts', () => ({ readGoogleAccounts: jest.fn(async () => []) }))
jest.mock('../../../platform/toasts', () => ({
  showToast: jest.fn(),
  showFailure: jest.fn(),
  onToast: () => () => {},
}))
jest.mock('@react-navigation/native', () => ({ useNavigation: () => ({ isFocused: () => true }) }))
const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {})

const sentForms = () => fakeServer.sent('addDeliveryAddress').map(({ fields }) => fields)
const onRefreshList = jest.fn()

const open = async (form: ReactElement) => {
  render(
    <>
      {form}
      <OverlayHost />
    </>,
  )
  await act(async () => {})
}
/** Waits long enough for the button to accept the next press. */
async function press(name: string) {
  fireEvent.press(screen.getByText(name))
  await act(() => jest.advanceTimersByTimeAsync(1000))
}

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  resetAppState({ currentStoreData: { id: '421' } })
  await saveUserData({ contactId: '7', phone: '919876543210', token: 't' })
  fakeServer.planReply('getDeliveryAddress', { status: 1, rows: [] })
})

test('EditAddress changes the address once, however often the button is pressed, and stays open after a refusal', async () => {
  const params = { deliveryAddressId: 8101, contactno: '98765 43210', house: 'B-204', locality: 'Baner', onRefreshList }
  const props = { route: { params } } as unknown as ScreenProps<'EditAddress'>
  await open(<EditAddress {...props} />)
  await press('UPDATE ADDRESS')
  await press('UPDATE ADDRESS')
  expect(sentForms()).toEqual([
    expect.objectContaining({ deliveryAddressId: '8101', addressLine1: 'B-204', contactId: '7' }),
  ])

  await fakeServer.reply('addDeliveryAddress', { status: 0, msg: 'No such place.' })
  expect(showFailure).toHaveBeenCalledWith('No such place.')
  expect(goBack).not.toHaveBeenCalled()

  await press('UPDATE ADDRESS')
  await fakeServer.reply('addDeliveryAddress', { rows: [{ deliveryAddressId: 8101 }], msg: 'Saved.' })
  expect(onRefreshList).toHaveBeenCalledTimes(1)
  expect(goBack).toHaveBeenCalledTimes(1)
})

test('AddressScreen sends nothing until all fields are valid, then also the position of its map', async () => {
  await open(<AddressScreen latitude={18.5} longitude={73.8} city="Pune" pincode="411001" />)
  await press('Add Address')
  expect(showToast).toHaveBeenCalledWith('Invalid email')
  fireEvent.changeText(screen.getByLabelText('Email'), 'asha@example.co.in')
  fireEvent.changeText(screen.getByLabelText('House / Flat /Block No :'), '12')
  fireEvent.changeText(screen.getByLabelText('Locality'), 'Baner')
  expect(sentForms()).toEqual([])
  await press('Add Address')
  const address = { name: 'Home', mobile: '9876543210', latitude: '18.5', city: 'Pune', pinCode: '411001' }
  expect(sentForms()).toEqual([expect.objectContaining(address)])
  expect(sentForms()[0]).not.toHaveProperty('deliveryAddressId')
})

test('one account on the phone fills in the e-mail address, several let the customer choose, a known address stays', async () => {
  const email = () => screen.getByLabelText('Email').props.value
  jest.mocked(readGoogleAccounts).mockResolvedValueOnce([{ name: 'asha@example.com' }])
  await open(<AddressScreen />)
  expect(email()).toBe('asha@example.com')
  screen.unmount()

  jest.mocked(readGoogleAccounts).mockResolvedValueOnce([{ name: 'asha@example.com' }, { name: 'work@example.com' }])
  await open(<AddressScreen />)
  expect(email()).toBe('')
  fireEvent.press(screen.getByText('work@example.com'))
  expect(email()).toBe('work@example.com')
  expect(screen.queryByText('Select an Email Id')).toBeNull()
  screen.unmount()

  await saveUserData({ contactId: '7', email: 'known@example.com' })
  await open(<AddressScreen />)
  expect(email()).toBe('known@example.com')
  expect(readGoogleAccounts).toHaveBeenCalledTimes(2)
})
