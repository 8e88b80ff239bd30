import { randomBytes, randomInt } from 'node:crypto'
import { resettable } from './resettable'

const sent = resettable(() => ({ codes: new Map<string, string>(), links: new Map<string, string>() }))

/** Sends a six-digit code as a text message, which means that it is printed on the console. */
export function sendCode(mobile: string): string {
  const code = String(randomInt(100_000, 1_000_000))
  sent.codes.set(mobile, code)
  console.log(`Text message to ${mobile}: ${code} is your Brivola code.`)
  return code
}

/** Sends a four-digit code by e-mail, which also means that it is printed on the console. */
export function mailCode(email: string): string {
  const code = String(randomInt(1000, 10_000))
  sent.codes.set(email, code)
  console.log(`E-mail to ${email}: ${code} is your Brivola code.`)
  return code
}

/** Returns the last code sent to a phone number or an e-mail address. */
export const lastCode = (mobile: string): string | undefined => sent.codes.get(mobile)

export const forgetCode = (mobile: string) => void sent.codes.delete(mobile)

export function createSignInToken(mobile: string): string {
  const token = randomBytes(12).toString('base64url')
  sent.links.set(token, mobile)
  return token
}

/** Returns the phone number of a sign-in link. The link can't be used again. */
export function redeemSignInToken(token: string): string | undefined {
  const mobile = sent.links.get(token)
  sent.links.delete(token)
  return mobile
}
