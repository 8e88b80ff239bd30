import { DAY_MS, parseServerTime } from './dateHelpers'

export type ExpiryText = { text: string; isExpired: boolean; isLastDay: boolean }

/** NaN without a date. A date without a time counts to the end of that day. */
function msUntil(expiry: string | null | undefined, now: number): number {
  const end = parseServerTime(expiry).getTime()
  return (expiry?.includes(':') ? end : end + DAY_MS) - now
}

/** Returns "Expires in 3 days", "Expiring Today" or "Expired"; undefined without a date. `prefix` is "Expires in". */
export function expiryText(until: string | null | undefined, prefix: string, now = Date.now()): ExpiryText | undefined {
  const remainingMs = msUntil(until, now)
  if (Number.isNaN(remainingMs)) return undefined
  if (remainingMs <= 0) return { text: 'Expired', isExpired: true, isLastDay: false }
  if (remainingMs <= DAY_MS) return { text: 'Expiring Today', isExpired: false, isLastDay: true }
  const days = Math.floor(remainingMs / DAY_MS)
  return { text: `${prefix} ${days} day${days === 1 ? '' : 's'}`, isExpired: false, isLastDay: false }
}

/** Undefined if the text stays as it is. */
export function msUntilTextChange(until: string | null | undefined, now = Date.now()): number | undefined {
  const remainingMs = msUntil(until, now)
  return remainingMs > 0 ? (remainingMs % DAY_MS) + 1 : undefined
}
