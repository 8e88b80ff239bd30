import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { OverlayHost } from '../../../Components/sheets/OverlayHost'
import { resetAppState } from '../../../core/AppContext'
import { callNumber } from '../../../platform/outsideLinks'
import { logoutAndReset } from '../../../services/session/logoutAndReset'
import { AccountLockedView } from './AccountLockedView'

jest.mock('../../../services/session/logoutAndReset', () => ({ logoutAndReset: jest.fn() }))
jest.mock('../../../platform/outsideLinks', () => ({ callNumber: jest.fn() }))
const { pressBack } = jest.requireMock('../../../platform/backButton')

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
})

test.each([
  ['02045550121', 'Contact Support', [['02045550121']]],
  ['020 4555 0121', 'Try Logging in Again', []],
  [undefined, 'Try Logging in Again', []],
])(
  'with the outlet number %s, the only way out of the notice is the button "%s"',
  async (contactNumber, button, calls) => {
    resetAppState({ currentStoreData: { id: '421', contactNumber } })
    const onClose = jest.fn()
    render(
      <>
        <AccountLockedView show onClose={onClose} />
        <OverlayHost />
      </>,
    )
    expect(pressBack()).toBe(true)
    expect(onClose).not.toHaveBeenCalled()

    fireEvent.press(screen.getByRole('button', { name: button }))
    await act(async () => jest.advanceTimersByTime(200))
    expect(onClose).toHaveBeenCalledTimes(1)
    expect(logoutAndReset).toHaveBeenCalledWith({ refreshHomeOnIos: true })
    expect(jest.mocked(callNumber).mock.calls).toEqual(calls)
  },
)
