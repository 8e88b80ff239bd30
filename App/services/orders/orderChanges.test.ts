/*
 * Moves fake timers through hours of app use to check when polling reports order changes, when it
 * pauses and what resumes it.
 */
import { act, renderHook } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { onForeground } from '../../platform/appLifecycle'
import { reportTouch } from '../timing/customerReturn'
import { useOrderPolling } from './orderChanges'

/**
 * Calls the listeners registered with the mocked `onForeground`, as if the app came to the front.
 */
const openApp = () => jest.mocked(onForeground).mock.calls.forEach(([listener]) => listener(true))

test('an order that its outlet never closes is only loaded again while somebody uses the app', async () => {
  jest.useFakeTimers()
  async function isPolledFor(minutes: number) {
    // Clears the signal first, so a true `refreshHome` afterwards was set within this span.
    resetAppState({})
    await act(() => jest.advanceTimersByTimeAsync(minutes * 60_000))
    return getAppState().refreshHome
  }
  // A push message has started the app in the background.
  await isPolledFor(600)
  openApp()
  const { unmount } = renderHook(() => useOrderPolling(true))
  expect(await isPolledFor(110)).toBe(true)
  // Completes the two hours since the app was opened: 110 + 10 = 120 minutes.
  await isPolledFor(10)
  expect(await isPolledFor(600)).toBe(false)
  reportTouch()
  expect(await isPolledFor(1)).toBe(true)
  unmount()
  jest.useRealTimers()
})
