import { UPDATE_SHOW_LOCKER_NUDGE } from '../../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../../core/AppContext'
import { getNudgeData, saveNudgeData } from '../../../services/storage/storageHelpers'
import { hasNudgeExpired, storeNudge, toNudge } from './homeNudge'

const MINUTE = 60_000

test.each([
  ['10', 10 * MINUTE, true],
  ['10', 10 * MINUTE - 1, false],
  [undefined, 1e12, false],
  ['0', 1e12, false],
])('a nudge with sleep_time %s has expired after %s ms: %s', (sleep_time, age, isOver) => {
  expect(hasNudgeExpired(toNudge({ nudge_banner: 'a.png', sleep_time }, 5), 5 + age)).toBe(isOver)
})

const show = (showLockerNudge: boolean) => dispatchAction({ type: UPDATE_SHOW_LOCKER_NUDGE, showLockerNudge })

test('each banner is shown once, and a refresh neither closes nor skips it', async () => {
  resetAppState()
  await saveNudgeData(null)
  const packs = { nudge_banner: 'a.png', nudge_landing: 'mypack', width: '300' }
  expect(await storeNudge(packs)).toBe(true)
  expect(getAppState().customNudgeData).toMatchObject({ tg: 'mypack', banner: 'a.png', width: 300, height: null })
  expect([await storeNudge(packs), getAppState().showLockerNudge]).toEqual([true, 'def'])
  show(true)
  expect([await storeNudge(packs), getAppState().showLockerNudge]).toEqual([false, true])
  show(false)
  expect([await storeNudge(packs), getAppState().showLockerNudge]).toEqual([false, false])
  expect([await storeNudge({ nudge_banner: 'b.png' }), getAppState().showLockerNudge]).toEqual([true, 'def'])
})

test('without a banner, no popup shows and the stored banner is cleared', async () => {
  resetAppState()
  expect(await storeNudge(undefined)).toBe(false)
  expect(getAppState().showLockerNudge).toBe(false)
  expect((await getNudgeData())?.banner).toBeNull()
})
