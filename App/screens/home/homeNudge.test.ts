import { getAppState, startAppState } from '../../core/AppContext'
import { getNudgeData, saveNudgeData } from '../../services/storage/storageHelpers'
import { hasNudgeExpired, keepNudge, nudgeOf } from './homeNudge'

const MINUTE = 60_000

test.each([
  ['10', 10 * MINUTE, true],
  ['10', 10 * MINUTE - 1, false],
  [undefined, 1e12, false],
  ['0', 1e12, false],
])('a nudge that sleeps for %s minutes is over after %s ms: %s', (sleep_time, age, isOver) => {
  expect(hasNudgeExpired(nudgeOf({ nudge_banner: 'a.png', sleep_time }, 5), 5 + age)).toBe(isOver)
})

test('each banner is new once, and without one no popup shows', async () => {
  startAppState()
  await saveNudgeData(null)
  expect(await keepNudge({ nudge_banner: 'a.png', nudge_landing: 'mypack', width: '300' })).toBe(true)
  expect(getAppState().customNudgeData).toMatchObject({ tg: 'mypack', banner: 'a.png', width: 300, height: null })
  expect(getAppState().showLockerNudge).toBe('def')

  expect(await keepNudge({ nudge_banner: 'a.png' })).toBe(false)
  expect(getAppState().showLockerNudge).toBe(false)

  startAppState()
  expect(await keepNudge(undefined)).toBe(false)
  expect(getAppState().showLockerNudge).toBe(false)
  expect((await getNudgeData())?.banner).toBeNull()
})
