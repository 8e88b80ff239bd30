import { Alert } from 'react-native'
import { isOpened, onForeground } from './appLifecycle'
import { showDialog } from './dialogs'
import { arePressesBlocked } from './blockPresses'

jest.mock('./appLifecycle', () => ({ isOpened: jest.fn(() => true), onForeground: jest.fn(() => () => {}) }))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('a phone’s dialog asks again after a press that came too early, and blocks presses when it closes', () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation()
  const answer = () => alert.mock.lastCall![2]![1]!.onPress!()
  const leave = jest.fn()
  showDialog('Hold on!', 'Are you sure?', [{ text: 'No' }, { text: 'Yes', onPress: leave }])
  jest.advanceTimersByTime(300)
  answer()
  expect([alert.mock.calls.length, leave.mock.calls.length]).toEqual([2, 0])
  jest.advanceTimersByTime(400)
  answer()
  expect([alert.mock.calls.length, leave.mock.calls.length]).toEqual([2, 1])
  expect(arePressesBlocked()).toBe(true)
})

test('a dialog that opens in the background waits until the customer returns', () => {
  const alert = jest.spyOn(Alert, 'alert').mockClear().mockImplementation()
  jest.mocked(isOpened).mockReturnValueOnce(false)
  showDialog('Order #900', 'Your earlier order has come through.', [{ text: 'OK' }])
  expect(alert).not.toHaveBeenCalled()
  jest.mocked(onForeground).mock.lastCall![0](true)
  expect(alert).toHaveBeenCalledTimes(1)
})
