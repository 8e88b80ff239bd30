import { act, renderHook } from '@testing-library/react-native'
import { isOpened, onForeground } from '../platform/appLifecycle'
import { useWasOpened } from './useWasOpened'

jest.mock('../platform/appLifecycle', () => ({ isOpened: jest.fn(), onForeground: jest.fn(() => () => {}) }))

test('an app that a message has started unseen begins when somebody opens it', () => {
  jest.mocked(isOpened).mockReturnValue(false)
  const { result } = renderHook(useWasOpened)
  expect(result.current).toBe(false)
  act(() => jest.mocked(onForeground).mock.calls[0][0](true))
  expect(result.current).toBe(true)
})

test('it may have been opened while it started', () => {
  jest.mocked(isOpened).mockReturnValueOnce(false).mockReturnValue(true)
  expect(renderHook(useWasOpened).result.current).toBe(true)
})
