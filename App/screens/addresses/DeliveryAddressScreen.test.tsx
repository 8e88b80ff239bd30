import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { OverlayHost } from '../../Components/sheets/OverlayHost'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { showFailure } from '../../platform/toasts'
import { fakeServer, LOST, NEVER } from '../../services/api/fakeServer'
import { saveUserData } from '../../services/storage/storageHelpers'
import { DeliveryAddressScreen } from './DeliveryAddressScreen'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
jest.mock('../../platform/toasts', () => ({
  showToast: jest.fn(),
  showFailure: jest.fn(),
  onToast: () => () => {},
}))
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
async function press(name: string, role: 'button' | 'radio' = 'button') {
  fireEvent.press(screen.getByRole(role, { name }))
  await wait(600)
}
const open = async () => {
  const props = { route: { params: undefined } } as unknown as ScreenProps<'DeliveryAddressScreen'>
  render(
    <>
      <DeliveryAddressScreen {...props} />
      <OverlayHost />
    </>,
  )
  await wait(0)
}

beforeEach(async () => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  resetAppState({ currentStoreData: { id: '421' } })
  await saveUserData({ contactMappingId: '50001', token: 't' })
})

test.each([
  ['{}', {}, 'No Saved Addresses'],
  ['a refusal', { status: 0, msg: 'Sorry' }, 'Try Again'],
  ['a lost reply', LOST, 'Try Again'],
  ['no reply so far', NEVER, undefined],
])('"Add New Address" works with %s in place of the list', async (_, reply, text) => {
  fakeServer.planReply('getDeliveryAddress', reply)
  await open()
  if (text) expect(screen.getByText(text)).toBeOnTheScreen()
  await press('Add New Address')
  expect(navigate).toHaveBeenCalledWith('NewAddressMapScreen', expect.anything())
})

test('the list of fixed localities closes by a press outside, and a chosen one opens the form', async () => {
  const [mill, river] = ['Mill Road', 'River Bend'].map((localityName, localityId) => ({ localityId, localityName }))
  await open()
  await fakeServer.reply('getDeliveryAddress', { rows: [], localityMapping: '1', locality_list: [mill, river] })
  await press('Add New Address')
  expect(screen.getByText('River Bend')).toBeOnTheScreen()
  await press('Hide sheet')
  expect(screen.queryByText('River Bend')).toBeNull()
  await press('Add New Address')
  await press('River Bend', 'radio')
  expect(navigate.mock.calls).toEqual([
    ['LocalityAddressFormScreen', expect.objectContaining({ currentSelectedLocality: river })],
  ])
})

test('two addresses that are deleted quickly disappear without an error', async () => {
  const [home, work, gym] = ['Home', 'Work', 'Gym'].map((name, index) => ({ name, deliveryAddressId: index + 1 }))
  await open()
  await fakeServer.reply('getDeliveryAddress', { rows: [home, work, gym] })
  await press('Delete Home')
  await press('PROCEED')
  await fakeServer.reply('deliveryAddressId=1', { status: 1 })
  await press('Delete Work')
  await press('PROCEED')
  await fakeServer.reply('getDeliveryAddress', { rows: [work, gym] })
  await fakeServer.reply('deliveryAddressId=2', { status: 1 })
  await fakeServer.reply('getDeliveryAddress', { rows: [gym] })
  expect(screen.getAllByText(/^(Home|Work|Gym)$/).map(({ props }) => props.children)).toEqual(['Gym'])
  expect(screen.queryByText(/went wrong/)).toBeNull()
  expect(showFailure).not.toHaveBeenCalled()
})
