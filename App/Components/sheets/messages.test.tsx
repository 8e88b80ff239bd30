/*
 * Tests dialogs and toasts through the real `OverlayHost`, which is mounted before each test. The
 * functions that show a message are called from outside React, as in the app, so these calls are
 * wrapped in `act`. Fake timers make the toast's animation advance only by the time that a test
 * passes to `wait`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Keyboard, StyleSheet } from 'react-native'
import * as backButton from '../../platform/backButton'
import { showDialog } from '../../platform/dialogs'
import { showCustomWarningToast, showToast } from '../../platform/toasts'
import { OverlayHost } from './OverlayHost'

/**
 * Simulates the back button. The result tells whether anything handled the press.
 */
const { pressBack } = backButton as unknown as { pressBack(): boolean }
beforeEach(() => {
  jest.useFakeTimers()
  render(<OverlayHost />)
})
afterEach(() => jest.useRealTimers())
const wait = (time: number) => act(() => jest.advanceTimersByTime(time))

test('a dialog ignores a second press on its button', () => {
  const leave = jest.fn()
  act(() => showDialog('Hold on!', 'Are you sure?', [{ text: 'No' }, { text: 'Yes', onPress: leave }]))
  const yes = screen.getByText('Yes')
  // One `act` around both presses delays the re-render, so the second press still finds the button
  // of a dialog that is already closing.
  act(() => {
    fireEvent.press(yes)
    fireEvent.press(yes)
  })
  expect(leave).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('Hold on!')).toBeNull()
})

// "Back" is handled in both cases, so it never reaches the screen below. By default the dialog
// stays; with `false` as the expected value, it closes without running its button's handler.
test.each([
  [undefined, true],
  [true, false],
])('a dialog with cancelable %s is still open after "back": %s', (cancelable, stays) => {
  const onChoose = jest.fn()
  act(() => showDialog('Location', 'Open the settings?', [{ text: 'Cancel', onPress: onChoose }], cancelable))
  act(() => expect(pressBack()).toBe(true))
  expect(screen.queryByText('Location') !== null).toBe(stays)
  expect(onChoose).not.toHaveBeenCalled()
})

test('a button can open another dialog, and older dialogs reappear when newer ones are closed', () => {
  const askAgain = () => showDialog('Third', '', [{ text: 'Enough' }])
  act(() => showDialog('First', '', [{ text: 'OK' }]))
  act(() => showDialog('Second', '', [{ text: 'More', onPress: askAgain }]))
  // "More" closes the second dialog and opens the third. "Enough" then uncovers the first, which
  // has waited below since the start.
  fireEvent.press(screen.getByText('More'))
  fireEvent.press(screen.getByText('Enough'))
  fireEvent.press(screen.getByText('OK'))
  expect(screen.queryByRole('alertdialog')).toBeNull()
})

test('a toast disappears after two seconds, a new one replaces it, one without text is ignored', () => {
  act(() => showToast('Out of Stock'))
  wait(1500)
  act(() => showCustomWarningToast('Only two slots left'))
  act(() => showToast(undefined))
  expect(screen.queryByText('Out of Stock')).toBeNull()
  // The second toast is now 1500 ms old, although 3000 ms have passed since the first: a
  // replacement gets its full time. The request without text neither removed it nor restarted it.
  wait(1500)
  expect(screen.getByText('Only two slots left')).toBeTruthy()
  wait(1500)
  expect(screen.queryByText('Only two slots left')).toBeNull()
})

test.each([
  ['closed', 'bottom'],
  ['open', 'top'],
])('with the keyboard %s, a toast is at the %s', (keyboard, edge) => {
  // Must be set before the toast is shown, because the host reads the keyboard's state when the
  // request arrives.
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(keyboard === 'open')
  act(() => showToast('Invalid OTP'))
  expect(StyleSheet.flatten(screen.UNSAFE_getByProps({ role: 'alert' }).props.style)).toHaveProperty(edge)
})
