import { resettable } from './resettable'

const clock = resettable(() => ({ ahead: 0, opening: Date.now() }))

/** The sandbox's own time, which tests can move. */
export const now = (): Date => new Date(Date.now() + clock.ahead)

export function setClock(at: Date) {
  clock.ahead = at.getTime() - Date.now()
}

const DAY = 24 * 60 * 60_000

/**
 * A day before or after the sandbox's opening, for what must neither lapse nor come too early because a test names
 * another date: the opening moves there too. Minutes that pass leave it where it is.
 */
export const daysFromOpening = (days: number) => new Date(clock.opening + days * DAY)
export const openNow = () => void (clock.opening = now().getTime())

const two = (number: number) => String(number).padStart(2, '0')

/** 2026-03-09 */
export const dateText = (at: Date) => `${at.getFullYear()}-${two(at.getMonth() + 1)}-${two(at.getDate())}`

/** 2026-03-09 18:05:00 */
export const dateTimeText = (at: Date) =>
  `${dateText(at)} ${two(at.getHours())}:${two(at.getMinutes())}:${two(at.getSeconds())}`
