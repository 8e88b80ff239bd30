import { resettable } from './resettable'

type Clock = {
  /** The time at which a test has stopped the clock */
  stoppedAt?: number
  offset: number
  openedAt: number
}
const clock = resettable((): Clock => ({ offset: 0, openedAt: Date.now() }))

/** Returns the sandbox's own time, which tests can change. */
export const now = (): Date => new Date(clock.stoppedAt ?? Date.now() + clock.offset)

/** Stops the clock at this time, so that orders only progress when a test moves it on, however slow the machine is. */
export function stopClock(at: Date) {
  clock.stoppedAt = at.getTime()
  clock.openedAt = clock.stoppedAt
}

export function moveClock(minutes: number) {
  if (clock.stoppedAt !== undefined) clock.stoppedAt += minutes * 60_000
  else clock.offset += minutes * 60_000
}

const DAY_MS = 24 * 60 * 60_000

/**
 * Returns a date relative to the start of the sandbox. Setting a date with the control "clock" moves that start too, so
 * that packs and coins don't expire only because a test uses another date. Adding minutes doesn't move it.
 */
export const daysFromOpening = (days: number) => new Date(clock.openedAt + days * DAY_MS)

const pad = (number: number) => String(number).padStart(2, '0')

/** Like 2026-03-09 */
export const dateText = (at: Date) => `${at.getFullYear()}-${pad(at.getMonth() + 1)}-${pad(at.getDate())}`

/** Like 2026-03-09 18:05:00 */
export const dateTimeText = (at: Date) =>
  `${dateText(at)} ${pad(at.getHours())}:${pad(at.getMinutes())}:${pad(at.getSeconds())}`
