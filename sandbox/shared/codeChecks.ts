import { now } from './clock'
import { resettable } from './resettable'
import { forgetCode, lastCode, sendCode } from './messages'
import { refuse } from './replies'

const MINUTE_MS = 60_000
const CODE_LIFETIME_MS = 5 * MINUTE_MS
const LOCKOUT_MS = 15 * MINUTE_MS
const MAX_WRONG_CODES = 5

/** What a code was sent for: a sign-in code can't delete an account. */
type CodePurpose = 'sign in' | 'delete account'
type CodeCheck = { purpose?: CodePurpose; sentAt: number; wrongCodes: number; lockedUntil: number }

const checks = resettable(() => ({ numbers: new Map<string, CodeCheck>() }))

const refuseLocked = () => refuse('Too many wrong codes. Please try again after 15 minutes.')
const isLocked = (mobile: string) => now().getTime() < (checks.numbers.get(mobile)?.lockedUntil ?? 0)

/** Sends a new code, which replaces the last one. Returns a refusal if the number is locked. */
export function requestCode(mobile: string, purpose: CodePurpose) {
  if (isLocked(mobile)) return refuseLocked()
  sendCode(mobile)
  // Wrong codes stay counted: otherwise each new code would allow further attempts.
  const wrongCodes = checks.numbers.get(mobile)?.wrongCodes ?? 0
  checks.numbers.set(mobile, { purpose, sentAt: now().getTime(), wrongCodes, lockedUntil: 0 })
  return undefined
}

/** Returns a refusal unless the code is right. A right code can't be used again. */
export function checkCode(mobile: string, code: string, purpose: CodePurpose) {
  const number = checks.numbers.get(mobile)
  if (isLocked(mobile)) return refuseLocked()
  if (!number || number.purpose !== purpose || !lastCode(mobile)) return refuse('Please ask for a new code.')
  if (code !== lastCode(mobile)) {
    number.wrongCodes += 1
    if (number.wrongCodes < MAX_WRONG_CODES) return refuse('This code is not right. Please check it and try again.')
    Object.assign(number, { wrongCodes: 0, lockedUntil: now().getTime() + LOCKOUT_MS })
    return refuseLocked()
  }
  if (now().getTime() > number.sentAt + CODE_LIFETIME_MS)
    return refuse('This code has expired. Please ask for a new one.')
  checks.numbers.delete(mobile)
  forgetCode(mobile)
  return undefined
}
