import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { OverlayHost } from '../../../Components/sheets/OverlayHost'
import { getAppState, resetAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { showFailure, showToast } from '../../../platform/toasts'
import { fakeServer } from '../../../services/api/fakeServer'
import { getUserData, isLoggedIn, saveUserData } from '../../../services/storage/storageHelpers'
import { LegacyProfileScreen } from './LegacyProfileScreen'
import { LegacyStoreProfileScreen } from './LegacyStoreProfileScreen'
import { SignUpScreen } from './SignUpScreen'

jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))
jest.mock('../../../platform/toasts', () => ({ showToast: jest.fn(), showFailure: jest.fn(), onToast: () => () => {} }))
const reset = jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {})

async function press(name: string) {
  fireEvent.press(screen.getByText(name))
  await act(() => jest.advanceTimersByTimeAsync(1000))
}
const type = (field: string, text: string) => fireEvent.changeText(screen.getByLabelText(field), text)

test('an account is created only with the right code', async () => {
  jest.useFakeTimers()
  resetAppState({})
  render(
    <>
      <SignUpScreen />
      <OverlayHost />
    </>,
  )
  type('Email', 'meera.joshi@example.com')
  type('First Name', 'Meera')
  type('Phone', '+91 98220 12345')
  type('Password', 'river stone')
  type('Confirm Password', 'river stones')
  await press('SIGNUP')
  expect(showToast).toHaveBeenLastCalledWith('Passwords do not match')
  expect(fakeServer.sent()).toEqual([])

  type('Confirm Password', 'river stone')
  fakeServer.planReply(
    '',
    { status: 1, msg: 'Sent.' },
    { status: 0, error: 'Wrong code.' },
    { status: 1, userdata: { id: 3, token: 't' } },
  )
  await press('SIGNUP')
  expect(fakeServer.sent()[0].fields).toMatchObject({ email: 'meera.joshi@example.com', phone: '9822012345' })

  type('OTP code', '1234')
  await press('SUBMIT')
  expect(showFailure).toHaveBeenCalledWith('Wrong code.')
  expect(await isLoggedIn()).toBe(false)
  expect(reset).not.toHaveBeenCalled()

  await press('SUBMIT')
  expect(fakeServer.sent()[2].fields).toMatchObject({
    otpEmail: 'meera.joshi@example.com',
    codeBox1: ['1', '2', '3', '4'],
  })
  expect(await isLoggedIn()).toBe(true)
  expect(await getUserData()).toMatchObject({ id: 3 })
  expect(getAppState().isLoggedIn).toBe(true)
  expect(reset.mock.calls).toEqual([['CitySelectorScreen', { source: 'login' }]])
})

test('the older profile pages show the customer and sign them out', async () => {
  jest.useFakeTimers()
  resetAppState({ userData: { token: 't' } })
  await saveUserData({ first_name: 'Meera', last_name: 'Joshi', phone: '9822012345', email: 'meera@example.com' })
  render(<LegacyStoreProfileScreen />)
  expect(await screen.findByText('+91-9822012345')).toBeVisible()
  screen.unmount()

  render(<LegacyProfileScreen />)
  expect(await screen.findByText('Meera Joshi')).toBeVisible()
  reset.mockClear()
  await press('Logout')
  expect(reset).toHaveBeenCalledWith('LoginScreen')
  expect(await getUserData()).toBeNull()
  expect(getAppState().userData).toBeNull()
})
