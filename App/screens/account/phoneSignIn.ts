import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { phoneNumberHint } from '../../platform/phoneHint'
import type { PlatformReply } from '../../records/readers'
import { API_CALL_TYPE, LOGIN_API } from '../../services/api/ApiUrls'
import { sha256Hex } from '../../services/api/hashing'
import { makeApiCall } from '../../services/api/makeApiCall'
import { removeCountryCode } from '../../services/texts/commonUtils'

/** Has a sign-in code sent to this number. */
export function requestLoginOtp(phone: string, onReply: (reply: PlatformReply) => void, onFailure: () => void) {
  const salt = buildSetting('salt_key')
  if (!salt) return onFailure()
  const address = LOGIN_API(encodeURIComponent(phone), BusinessData.PARENT_ID)
  void makeApiCall(API_CALL_TYPE.GET_CALL, address, onReply, onFailure, null, undefined, {
    Token: sha256Hex(phone + salt),
  })
}

/** What the field keeps of a typed or pasted text. Cut last, or "+91 98765 43210" would lose its end. */
export const typedMobile = (text: string): string => removeCountryCode(text).replace(/\s/g, '').slice(0, 10)

/** One of the phone's own numbers, if the customer picks it at once; later the keyboard is open already. */
export async function pickOwnNumber(): Promise<string> {
  const moment = new Promise<null>(resolve => setTimeout(() => resolve(null), 200))
  return removeCountryCode(await Promise.race([phoneNumberHint().catch(() => null), moment]))
}
