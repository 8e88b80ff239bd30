import { act, render, screen } from '@testing-library/react-native'
import { UPDATE_ACCOUNT_DELETE_OTP } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import { AccountDeletionOTPScreen } from './AccountDeletionOTPScreen'

beforeEach(() => jest.useFakeTimers())
const typed = () => screen.getByLabelText('OTP code').props.value

test('a code from a push message is filled in, whether it arrives before or after the screen opens', async () => {
  resetAppState({ accountDeleteOtp: '123456' })
  render(<AccountDeletionOTPScreen />)
  expect([typed(), getAppState().accountDeleteOtp]).toEqual(['123456', null])

  await act(async () => dispatchAction({ type: UPDATE_ACCOUNT_DELETE_OTP, accountDeleteOtp: '65432' }))
  expect([typed(), getAppState().accountDeleteOtp]).toEqual(['123456', '65432'])
  await act(async () => dispatchAction({ type: UPDATE_ACCOUNT_DELETE_OTP, accountDeleteOtp: '654321' }))
  expect([typed(), getAppState().accountDeleteOtp]).toEqual(['654321', null])
})

test('a new code is offered after 30 seconds', async () => {
  render(<AccountDeletionOTPScreen />)
  await act(async () => jest.advanceTimersByTime(29_000))
  expect(screen.queryByText('Resend new code')).toBeNull()
  await act(async () => jest.advanceTimersByTime(1_000))
  expect(screen.getByText('Resend new code')).toBeTruthy()
})
