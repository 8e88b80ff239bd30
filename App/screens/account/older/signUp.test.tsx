import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { OverlayHost } from '../../../Components/sheets/OverlayHost'
import { getAppState, resetAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { showFailure, showToast } from '../../../platform/toasts'
import { makeApiCall } from '../../../services/api/makeApiCall'
import { getUserData, isLoggedIn, saveUserData } from '../../../services/storage/storageHelpers'
import { LegacyProfileScreen } from './LegacyProfileScreen'
import { LegacyStoreProfileScreen } from './LegacyStoreProfileScreen'
import { SignUpScreen } from './SignUpScreen'

jest.mock('../../../services/api/makeApiCall', () => ({ makeApiCall: jest.fn() }))
jest.mock('../../../platform/toasts', () => ({ showToast: jest.fn(), showFailure: jest.fn(), onToast: () => () => {} }))
const reset = jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {})

const replies: object[] = []
const sent: [string, string][][] = []

async function press(name: string) {
  fireEvent.press(screen.getByText(name))
  await act(() => jest.advanceTimersByTimeAsync(1000))
}
const type = (field: string, text: string) => fireEvent.changeText(screen.getByLabelText(field), text)

test('an account is opened by its code alone, with the e-mail address in full', async () => {
  jest.useFakeTimers()
  resetAppState({})
  jest.mocked(makeApiCall).mockImplementation(async (_type, _url, onSuccess, _onFailure, body) => {
    sent.push([...(body as never as Iterable<[string, string]>)])
    void onSuccess?.(replies.shift() as never)
  })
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
  expect(sent).toEqual([])

  type('Confirm Password', 'river stone')
  replies.push(
    { status: 1, msg: 'Sent.' },
    { status: 0, error: 'Wrong code.' },
    { status: 1, userdata: { id: 3, token: 't' } },
  )
  await press('SIGNUP')
  expect(sent[0]).toContainEqual(['email', 'meera.joshi@example.com'])
  expect(sent[0]).toContainEqual(['phone', '9822012345'])

  type('OTP code', '1234')
  await press('SUBMIT')
  expect(showFailure).toHaveBeenCalledWith('Wrong code.')
  expect(await isLoggedIn()).toBe(false)
  expect(reset).not.toHaveBeenCalled()

  await press('SUBMIT')
  expect(sent[2].map(([, value]) => value)).toEqual(['meera.joshi@example.com', '1', '2', '3', '4'])
  expect(await isLoggedIn()).toBe(true)
  expect(await getUserData()).toMatchObject({ id: 3 })
  expect(getAppState().isLoggedIn).toBe(true)
  expect(reset.mock.calls).toEqual([['CitySelectorScreen', { source: 'login' }]])
})

test('the older profile pages show who is signed in, and sign them out', async () => {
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
