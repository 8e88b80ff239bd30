/*
 * Tests the three timing hooks on a fake clock: the block after a press, the repeated call and the
 * guard against parallel tasks. Each test also renders again or keeps an older function, because
 * the hooks must carry their state over renders.
 */
import { act, renderHook } from '@testing-library/react-native'
import { useBusy } from './useBusy'
import { useDebounce } from './useDebounce'
import { useInterval } from './useInterval'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())
/**
 * `act` applies the state updates that the timers cause before the next check.
 */
const wait = (time: number) => act(() => jest.advanceTimersByTime(time))

// The half second counts from the accepted press at 0 ms. The presses at 300 and 499 ms are
// refused and don't prolong it, nor does the new render end it; the press at 500 ms is accepted.
test('useDebounce blocks all presses for half a second after an accepted one', () => {
  const { result, rerender } = renderHook(useDebounce)
  const [add, open] = [jest.fn(), jest.fn()]
  result.current.debounce(add)
  wait(300)
  rerender(undefined)
  result.current.debounce(open)
  wait(199)
  result.current.debounce(open)
  expect([add, open].map(press => press.mock.calls.length)).toEqual([1, 0])
  wait(1)
  result.current.debounce(open)
  expect(open).toHaveBeenCalledTimes(1)
})

test('useDebounce reports an action that throws, and still blocks the next press', () => {
  const report = jest.spyOn(console, 'error').mockImplementation()
  const { result } = renderHook(useDebounce)
  const failure = new Error('no outlet')
  const again = jest.fn()
  result.current.debounce(() => {
    throw failure
  })
  // The error was reported and not thrown to the caller, so the test gets here. No time has
  // passed, so this press is refused.
  result.current.debounce(again)
  expect(report).toHaveBeenCalledWith('Error in debounced callback:', failure)
  expect(again).not.toHaveBeenCalled()
  report.mockRestore()
})

test('useInterval keeps its rhythm when the callback changes, and pauses without a period', () => {
  const calls: string[] = []
  const { rerender, unmount } = renderHook(
    ({ name, period }: { name: string; period: number | null }) => useInterval(() => calls.push(name), period),
    { initialProps: { name: 'a', period: null } as { name: string; period: number | null } },
  )
  wait(120_000)
  rerender({ name: 'b', period: 60_000 })
  wait(40_000)
  // A new callback with the same period must not restart the interval: 40 + 20 seconds make the
  // full minute, and the newest callback is the one called.
  rerender({ name: 'c', period: 60_000 })
  wait(20_000)
  expect(calls).toEqual(['c'])
  rerender({ name: 'd', period: null })
  wait(60_000)
  // After a pause the period starts from zero. The call comes after 60,000 ms, not a millisecond
  // earlier.
  rerender({ name: 'e', period: 60_000 })
  wait(59_999)
  expect(calls).toEqual(['c'])
  wait(1)
  expect(calls).toEqual(['c', 'e'])
  unmount()
  wait(120_000)
  expect(calls).toEqual(['c', 'e'])
})

test('useBusy runs one task at a time, also after a task that failed', async () => {
  const { result } = renderHook(() => useBusy())
  // Taken from the first render and used to the end, so it must notice a running task without
  // being read again.
  const { runIfIdle } = result.current
  let finish!: (text: string) => void
  let first: Promise<string | undefined>
  act(() => void (first = runIfIdle(() => new Promise<string>(resolve => (finish = resolve)))))
  expect(result.current.isBusy).toBe(true)
  // The second task is refused, not queued: the caller gets `undefined` at once, while the first
  // is still pending.
  expect(await runIfIdle(async () => 'second')).toBeUndefined()
  await act(async () => finish('first'))
  expect(await first!).toBe('first')
  expect(result.current.isBusy).toBe(false)

  const failure = new Error('no outlet')
  // The failure reaches the caller unchanged, and the hook is idle again, or the third task would
  // return `undefined`.
  await act(() => expect(runIfIdle(() => Promise.reject(failure))).rejects.toBe(failure))
  await act(async () => expect(await runIfIdle(async () => 'third')).toBe('third'))
})
