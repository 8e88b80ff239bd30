import { act, renderHook } from '@testing-library/react-native'
import { useSlidingHeader } from './useSlidingHeader'

// Native animations end at once in tests, browser animations take their time.
jest.mock('../../platform/phoneOs', () => ({ isBrowser: true }))
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())
const wait = (time = 400) => act(() => jest.advanceTimersByTime(time))

test.each([
  ['stays hidden near the top of the list', [120], false],
  ['slides in', [121], true],
  ['slides out again', [121, 'rest', 90], false],
  ['is hidden if the list was scrolled back during the animation', [500, 100], false],
  ['is visible if the list was scrolled down again during the animation', [500, 0, 300], true],
])('the header %s', (_case, offsets, isShown) => {
  const { result } = renderHook(() => useSlidingHeader())
  for (const offset of offsets) {
    if (typeof offset === 'number') act(() => result.current.onScrolledTo(offset))
    else wait()
  }
  wait()
  wait()
  expect(result.current.isShown).toBe(isShown)
  expect(JSON.stringify(result.current.offset)).toBe(isShown ? '0' : '-150')
})
