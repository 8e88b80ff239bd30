import { platformTime } from './dateHelpers'

const DAY = 24 * 60 * 60_000

export type ExpiryText = { text: string; isExpired: boolean; isLastDay: boolean }

/**
 * How long something still counts: "Expires in 3 days", "Expiring Today", "Expired". `lead` begins the text with days.
 * Nothing when the platform names no time.
 */
export function expiryText(until: string | null | undefined, lead: string, now = Date.now()): ExpiryText | undefined {
  const rest = platformTime(until).getTime() - now
  if (Number.isNaN(rest)) return undefined
  if (rest <= 0) return { text: 'Expired', isExpired: true, isLastDay: false }
  if (rest <= DAY) return { text: 'Expiring Today', isExpired: false, isLastDay: true }
  const days = Math.floor(rest / DAY)
  return { text: `${lead} ${days} day${days === 1 ? '' : 's'}`, isExpired: false, isLastDay: false }
}

/** Milliseconds until the text reads differently; nothing when it stays. */
export function nextExpiryChange(until: string | null | undefined, now = Date.now()): number | undefined {
  const rest = platformTime(until).getTime() - now
  return rest > 0 ? (rest % DAY) + 1 : undefined
}
