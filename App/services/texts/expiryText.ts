import { parseServerTime } from './dateHelpers'

const DAY_MS = 24 * 60 * 60_000

export type ExpiryText = { text: string; isExpired: boolean; isLastDay: boolean }

/**
 * How long something still counts: "Expires in 3 days", "Expiring Today", "Expired". `lead` begins the text with days.
 * Nothing when the platform names no time.
 */
export function expiryText(until: string | null | undefined, prefix: string, now = Date.now()): ExpiryText | undefined {
  const remainingMs = parseServerTime(until).getTime() - now
  if (Number.isNaN(remainingMs)) return undefined
  if (remainingMs <= 0) return { text: 'Expired', isExpired: true, isLastDay: false }
  if (remainingMs <= DAY_MS) return { text: 'Expiring Today', isExpired: false, isLastDay: true }
  const days = Math.floor(remainingMs / DAY_MS)
  return { text: `${prefix} ${days} day${days === 1 ? '' : 's'}`, isExpired: false, isLastDay: false }
}

/** Milliseconds until the text reads differently; nothing when it stays. */
export function msUntilTextChange(until: string | null | undefined, now = Date.now()): number | undefined {
  const remainingMs = parseServerTime(until).getTime() - now
  return remainingMs > 0 ? (remainingMs % DAY_MS) + 1 : undefined
}
