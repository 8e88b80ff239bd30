import { randomBytes, randomInt } from 'node:crypto'
import { resettable } from './resettable'

const sent = resettable(() => ({ codes: new Map<string, string>(), links: new Map<string, string>() }))

/** Sends a six-digit code by text message, which here means: it can be read on the console. */
export function sendCode(mobile: string): string {
  const code = String(randomInt(100_000, 1_000_000))
  sent.codes.set(mobile, code)
  console.log(`Text message to ${mobile}: ${code} is your Brivola code.`)
  return code
}

/** The same by e-mail, with four digits. */
export function mailCode(email: string): string {
  const code = String(randomInt(1000, 10_000))
  sent.codes.set(email, code)
  console.log(`E-mail to ${email}: ${code} is your Brivola code.`)
  return code
}

/** The last one sent to this number or e-mail address */
export const lastCode = (mobile: string): string | undefined => sent.codes.get(mobile)

/** A code serves once. */
export const forgetCode = (mobile: string) => void sent.codes.delete(mobile)

/** The one-time token of a sign-in link, sent in a chat with this phone number. */
export function createSignInToken(mobile: string): string {
  const token = randomBytes(12).toString('base64url')
  sent.links.set(token, mobile)
  return token
}

/** The phone number that a sign-in link was made for. */
export function redeemSignInToken(token: string): string | undefined {
  const mobile = sent.links.get(token)
  sent.links.delete(token)
  return mobile
}
