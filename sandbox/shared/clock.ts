import { kept } from './kept'

const clock = kept(() => ({ ahead: 0 }))

/** The sandbox's own time, which tests can move. */
export const now = (): Date => new Date(Date.now() + clock.ahead)

export function setClock(at: Date) {
  clock.ahead = at.getTime() - Date.now()
}

const two = (number: number) => String(number).padStart(2, '0')

/** 2026-03-09 */
export const dateText = (at: Date) => `${at.getFullYear()}-${two(at.getMonth() + 1)}-${two(at.getDate())}`

/** 2026-03-09 18:05:00 */
export const dateTimeText = (at: Date) =>
  `${dateText(at)} ${two(at.getHours())}:${two(at.getMinutes())}:${two(at.getSeconds())}`
