import { resettable } from './resettable'

const clock = resettable(() => ({ offset: 0, openedAt: Date.now() }))

/** The sandbox's own time, which tests can move. */
export const now = (): Date => new Date(Date.now() + clock.offset)

export function setClock(at: Date) {
  clock.offset = at.getTime() - Date.now()
}

const DAY_MS = 24 * 60 * 60_000

/**
 * A day before or after the sandbox's opening, for what must neither lapse nor come too early because a test names
 * another date: the opening moves there too. Minutes that pass leave it where it is.
 */
export const daysFromOpening = (days: number) => new Date(clock.openedAt + days * DAY_MS)
export const restartOpening = () => void (clock.openedAt = now().getTime())

const pad = (number: number) => String(number).padStart(2, '0')

/** 2026-03-09 */
export const dateText = (at: Date) => `${at.getFullYear()}-${pad(at.getMonth() + 1)}-${pad(at.getDate())}`

/** 2026-03-09 18:05:00 */
export const dateTimeText = (at: Date) =>
  `${dateText(at)} ${pad(at.getHours())}:${pad(at.getMinutes())}:${pad(at.getSeconds())}`
