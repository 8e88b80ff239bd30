import { act, renderHook } from '@testing-library/react-native'
import { isOpened, onForeground } from '../platform/appLifecycle'
import { useWasOpened } from './useWasOpened'

jest.mock('../platform/appLifecycle', () => ({ isOpened: jest.fn(), onForeground: jest.fn(() => () => {}) }))

test('useWasOpened turns true when the customer opens an app that a push message has started', () => {
  jest.mocked(isOpened).mockReturnValue(false)
  const { result } = renderHook(useWasOpened)
  expect(result.current).toBe(false)
  act(() => jest.mocked(onForeground).mock.calls[0][0](true))
  expect(result.current).toBe(true)
})

test('useWasOpened is true if the app was opened while it started', () => {
  jest.mocked(isOpened).mockReturnValueOnce(false).mockReturnValue(true)
  expect(renderHook(useWasOpened).result.current).toBe(true)
})
