/*
 * Tests what happens when a minute begins or the customer returns, with fake timers and a mocked
 * `onForeground`. The helpers move the clock in two ways: `minutes` lets timers fire on the way,
 * while `leaveFor` jumps over the time between a change to the background and one to the
 * foreground. The listeners run only because `setForeground` calls those the mock has recorded.
 */
import { act, renderHook } from '@testing-library/react-native'
import { registerOpenSheet } from '../../core/openSheets'
import { onForeground } from '../../platform/appLifecycle'
import { onReturnToApp, reportTouch } from './customerReturn'
import { onMinute, useMinute } from './minuteClock'
import { useReloadOnReturn } from './useReloadOnReturn'

/**
 * Twenty seconds after a full minute, so a clock that merely waits 60 seconds would show the wrong
 * times.
 */
const start = new Date('2026-03-09T22:00:20+05:30')
beforeEach(() => {
  jest.useFakeTimers({ now: start })
  // Forgets the listeners of earlier tests, and the one that `customerReturn` registers when it is
  // imported. `setForeground` would call them too.
  jest.mocked(onForeground).mockClear()
})
afterEach(() => jest.useRealTimers())

/**
 * The async variant also lets promises settle between timers, which reloads need.
 */
const minutes = (count: number) => act(async () => void (await jest.advanceTimersByTimeAsync(count * 60_000)))
const setForeground = (isActive: boolean) =>
  act(async () => jest.mocked(onForeground).mock.calls.forEach(([listener]) => listener(isActive)))
/** The app is in the background, where phones stop all timers. */
async function leaveFor(count: number) {
  await setForeground(false)
  // Moves the clock without firing any timer.
  jest.setSystemTime(Date.now() + count * 60_000)
  await setForeground(true)
}

test('onMinute calls its listener when a minute begins, and at once after a night in the background', async () => {
  const times: string[] = []
  const stop = onMinute(() => times.push(new Date().toISOString().slice(11, 19)))
  await minutes(1)
  await leaveFor(600)
  await minutes(1)
  stop()
  await minutes(5)
  // In UTC the test starts at 16:30:20. The first tick comes 40 seconds later. After ten hours
  // away, the return at 02:31:20 ticks at once, and the next tick is back on the full minute.
  expect(times).toEqual(['16:31:00', '02:31:20', '02:32:00'])
  expect(jest.getTimerCount()).toBe(0)
})

test('useMinute re-renders once a minute, and several views share one timer', async () => {
  let renderCount = 0
  const views = [1, 2].map(() => renderHook(() => [useMinute(), renderCount++]))
  await minutes(0.5)
  // Only 30 seconds have passed, up to 22:00:50, so there is just the first render of each view.
  expect(renderCount).toBe(2)
  await minutes(1)
  expect([renderCount, jest.getTimerCount()]).toEqual([4, 1])
  views.forEach(view => view.unmount())
})

test('onReturnToApp reports the first touch after half an hour, if the app has stayed in the foreground', async () => {
  const listener = jest.fn()
  const stop = onReturnToApp(listener)
  await leaveFor(1)
  expect(listener).toHaveBeenCalledTimes(1)
  // The return after `leaveFor` restarted the half hour. 29 minutes are too few; after one more,
  // the first touch counts and restarts it again, so the second touch does nothing.
  await minutes(29)
  reportTouch()
  expect(listener).toHaveBeenCalledTimes(1)
  await minutes(1)
  reportTouch()
  reportTouch()
  expect(listener).toHaveBeenCalledTimes(2)
  stop()
})

test('useReloadOnReturn waits until open sheets are closed, unless it reloads what is covered', async () => {
  const [page, menu] = [jest.fn(async () => {}), jest.fn(async () => {})]
  const views = [
    renderHook(() => useReloadOnReturn(page)),
    renderHook(() => useReloadOnReturn(menu, { whileCovered: true })),
  ]
  // The open sheet holds back the reload of `page`, but not that of `menu`, which is marked as
  // covered.
  const closeSheet = registerOpenSheet(() => {})
  await leaveFor(30)
  expect([page.mock.calls.length, menu.mock.calls.length]).toEqual([0, 1])
  closeSheet()
  await minutes(0.1)
  expect([page.mock.calls.length, menu.mock.calls.length]).toEqual([1, 1])
  views.forEach(view => view.unmount())
})

test('useReloadOnReturn waits until the data are half an hour old, and repeats a reload that failed', async () => {
  const reload = jest.fn(async () => true)
  const { unmount } = renderHook(() => useReloadOnReturn(reload))
  await leaveFor(29)
  expect(reload).not.toHaveBeenCalled()
  // The reload at 30 minutes reports a failure, so the data stay old and the return one minute
  // later tries again. That one succeeds, so the next return doesn't reload: two calls in all.
  reload.mockResolvedValueOnce(false)
  await leaveFor(1)
  await leaveFor(1)
  await leaveFor(1)
  expect(reload).toHaveBeenCalledTimes(2)
  await leaveFor(30)
  expect(reload).toHaveBeenCalledTimes(3)
  unmount()
})
