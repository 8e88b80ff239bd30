import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { fakeServer } from '../../services/api/fakeServer'
import { getUserData, isLoggedIn, saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { LoginProfileUpdateScreen } from './LoginProfileUpdateScreen'
import { PersonalInformation } from './PersonalInformation'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {})
// The form wouldn't accept this name, but the server has stored it.
const asha = {
  contactMappingId: '7',
  token: 'secret',
  name: 'Asha-Rani',
  phone: '9876543210',
  gender: 'female',
  anniversary: '2018-12-02',
}

const sendReply = (reply: object) => fakeServer.reply('updateProfile', reply)
beforeEach(async () => {
  jest.clearAllMocks()
  resetAppState({ isLoggedIn: true, userData: asha })
  await saveUserData(asha)
})

const isFocused = jest.fn(() => true)
async function openAndSubmit() {
  render(<PersonalInformation {...({ navigation: { isFocused } } as unknown as ScreenProps<'PersonalInformation'>)} />)
  fireEvent.changeText(await screen.findByLabelText('Anniversary, day'), '')
  fireEvent.changeText(screen.getByLabelText('Anniversary, month'), '')
  fireEvent.changeText(screen.getByLabelText('Anniversary, year'), '')
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Update Changes' })))
}

test('the profile is stored only after the server has accepted it', async () => {
  await openAndSubmit()
  expect(fakeServer.sent()).toHaveLength(1)
  await sendReply({ status: 0, msg: 'Not now' })
  expect(await getUserData()).toEqual(asha)
  expect(goBack).not.toHaveBeenCalled()

  await new Promise(resolve => setTimeout(resolve, 500)) // Buttons ignore a second press within this time.
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Update Changes' })))
  await sendReply({ status: '1' })
  // "female" is none of the two choices, so it was sent as an empty text.
  expect(await getUserData()).toEqual({ ...asha, gender: '', anniversary: '', married: '0', dob: '', email: '' })
  expect(getAppState()).toMatchObject({ refreshHome: true, userData: { anniversary: '' } })
  expect(goBack).toHaveBeenCalledTimes(1)
})

test('a changed name is validated', async () => {
  render(<PersonalInformation {...({ navigation: { isFocused } } as unknown as ScreenProps<'PersonalInformation'>)} />)
  fireEvent.changeText(await screen.findByLabelText('Full Name'), 'Asha-R')
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Update Changes' })))
  expect(screen.getByText('Please enter valid name')).toBeTruthy()
  expect(fakeServer.sent()).toEqual([])
})

test('a reply that arrives after signing out changes nothing', async () => {
  await openAndSubmit()
  await saveUserData(null)
  await sendReply({ status: 1, msg: 'Saved' })
  expect(await getUserData()).toBeNull()
  expect(getAppState().refreshHome).toBe(false)
  expect(goBack).not.toHaveBeenCalled()
})

test('a reply that arrives after going back closes no other screen', async () => {
  isFocused.mockReturnValueOnce(false)
  await openAndSubmit()
  await sendReply({ status: 1, msg: 'Saved' })
  expect(getAppState().refreshHome).toBe(true)
  expect(goBack).not.toHaveBeenCalled()
})

test('a new customer is signed in once the profile is accepted, even without a message', async () => {
  const reset = jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {})
  resetAppState()
  await setIsLoggedIn(false)
  const route = { params: { userName: 'Asha', phone: '9876543210' } }
  render(<LoginProfileUpdateScreen {...({ route } as ScreenProps<'LoginProfileUpdateScreen'>)} />)
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Submit' })))
  await sendReply({ status: 1 })
  expect([await isLoggedIn(), getAppState().isLoggedIn]).toEqual([true, true])
  expect(reset).toHaveBeenCalledTimes(1)
})
