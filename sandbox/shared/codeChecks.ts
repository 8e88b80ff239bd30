import { now } from './clock'
import { resettable } from './resettable'
import { forgetCode, lastCode, sendCode } from './messages'
import { refuse } from './replies'

const MINUTE = 60_000
const CODE_LASTS = 5 * MINUTE
const LOCK_LASTS = 15 * MINUTE
const MOST_WRONG = 5

/** What a code was sent for: one for signing in deletes no account. */
type CodePurpose = 'sign in' | 'delete account'
type KnownNumber = { purpose?: CodePurpose; sentAt: number; wrong: number; lockedUntil: number }

const known = resettable(() => ({ numbers: new Map<string, KnownNumber>() }))

const locked = () => refuse('Too many wrong codes. Please try again after 15 minutes.')
const isLocked = (mobile: string) => now().getTime() < (known.numbers.get(mobile)?.lockedUntil ?? 0)

/** Sends a new code, which takes the place of the last one; gives the refusal when the number has to wait. */
export function requestCode(mobile: string, purpose: CodePurpose) {
  if (isLocked(mobile)) return locked()
  sendCode(mobile)
  // Wrong tries count on, or asking for new codes would allow as many as one likes.
  const wrong = known.numbers.get(mobile)?.wrong ?? 0
  known.numbers.set(mobile, { purpose, sentAt: now().getTime(), wrong, lockedUntil: 0 })
  return undefined
}

/** Uses up the right code; gives the refusal for any other. */
export function checkCode(mobile: string, code: string, purpose: CodePurpose) {
  const number = known.numbers.get(mobile)
  if (isLocked(mobile)) return locked()
  if (!number || number.purpose !== purpose || !lastCode(mobile)) return refuse('Please ask for a new code.')
  if (code !== lastCode(mobile)) {
    number.wrong += 1
    if (number.wrong < MOST_WRONG) return refuse('This code is not right. Please check it and try again.')
    Object.assign(number, { wrong: 0, lockedUntil: now().getTime() + LOCK_LASTS })
    return locked()
  }
  if (now().getTime() > number.sentAt + CODE_LASTS) return refuse('This code has expired. Please ask for a new one.')
  known.numbers.delete(mobile)
  forgetCode(mobile)
  return undefined
}
