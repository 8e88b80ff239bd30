import { UPDATE_CUSTOM_NUDGE_DATA, UPDATE_SHOW_LOCKER_NUDGE } from '../../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../../core/AppContext'
import type { CustomNudgeData, NudgeEntry } from '../../../records/feed'
import type { Loose } from '../../../records/readers'
import { getNudgeData, saveNudgeData } from '../../../services/storage/storageHelpers'
import { isValidNumber, isValidVal } from '../../../services/texts/commonUtils'
import { MINUTE_MS } from '../../../services/texts/dateHelpers'

const NEVER = -1

const noNudge: CustomNudgeData = {
  tg: null,
  banner: null,
  timestamp: null,
  reset_time: null,
  height: null,
  width: null,
  color: null,
}

const validText = (value?: string) => (isValidVal(value) ? value! : null)
const validNumber = (value: Loose) => (isValidNumber(value) ? Number(value) : null)

export const toNudge = (entry: NudgeEntry, timestamp: number): CustomNudgeData => ({
  tg: validText(entry.nudge_landing),
  banner: validText(entry.nudge_banner),
  timestamp,
  reset_time: validNumber(entry.sleep_time) ?? NEVER,
  height: validNumber(entry.height),
  width: validNumber(entry.width),
  color: validText(entry.color),
})

const PACKS = 'mypack'
export const opensPacks = (nudge: CustomNudgeData) => nudge.tg === PACKS

/** A banner for packs extends down to their tab in this colour; null for other banners. */
export const packsColorOf = (nudge: CustomNudgeData) => (opensPacks(nudge) ? nudge.color : null)

export function hasNudgeExpired({ timestamp, reset_time }: CustomNudgeData, now: number): boolean {
  return timestamp !== null && reset_time !== NEVER && now - timestamp >= (reset_time ?? 0) * MINUTE_MS
}

/** Forgets the last banner when its sleep time is over, so that it can show again. */
export async function expireNudge() {
  const nudge = await getNudgeData()
  if (nudge && hasNudgeExpired(nudge, Date.now())) await saveNudgeData(noNudge)
}

/** Stores the nudge from the personal data. Returns true if its banner still has to be shown, which happens once. */
export async function storeNudge(entry: NudgeEntry | undefined): Promise<boolean> {
  const hasBanner = entry !== undefined && isValidVal(entry.nudge_banner)
  if (hasBanner && (await getNudgeData())?.banner !== entry.nudge_banner) {
    const customNudgeData = toNudge(entry, Date.now())
    await saveNudgeData(customNudgeData)
    dispatchAction({ type: UPDATE_CUSTOM_NUDGE_DATA, customNudgeData })
    if (!getAppState().showLockerNudge) dispatchAction({ type: UPDATE_SHOW_LOCKER_NUDGE, showLockerNudge: 'def' })
    return true
  }
  if (!hasBanner) await saveNudgeData(noNudge)
  const { showLockerNudge, customNudgeData } = getAppState()
  const isWaiting = showLockerNudge === 'def' && hasBanner && customNudgeData?.banner === entry.nudge_banner
  // An open banner stays until the customer closes it.
  if (showLockerNudge !== true && !isWaiting) dispatchAction({ type: UPDATE_SHOW_LOCKER_NUDGE, showLockerNudge: false })
  return isWaiting
}
