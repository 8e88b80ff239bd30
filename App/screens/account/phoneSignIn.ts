import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { failureText } from '../../platform/failureText'
import { showToast } from '../../platform/toasts'
import type { ServerReply } from '../../records/readers'
import type { SignInReply } from '../../records/user'
import { GET_VALIDATE_OTP_API, LOGIN_API } from '../../services/api/ApiUrls'
import { fetchReply, REQUEST_TIMEOUT_MS } from '../../services/api/fetchReply'
import { sha256Hex } from '../../services/api/hashing'
import { LONG_TIMEOUT_MS } from '../../services/api/makeApiCall'

/** The number that the customer wants to sign in with. Undefined once somebody has signed in. */
let currentNumber: string | undefined
export const isCurrentNumber = (mobile: string) => mobile === currentNumber
export const forgetCurrentNumber = () => void (currentNumber = undefined)

/** Sends a sign-in code to this number. */
export async function requestLoginOtp(mobile: string): Promise<ServerReply | undefined> {
  currentNumber = mobile
  const salt = buildSetting('salt_key')
  if (!salt) return undefined
  const url = LOGIN_API(encodeURIComponent(mobile), BusinessData.PARENT_ID)
  return fetchReply(url, undefined, REQUEST_TIMEOUT_MS, { Token: sha256Hex(mobile + salt) })
}

/** Has the long timeout: the server accepts each code only once, so a late reply must not be lost. */
export function checkLoginOtp(mobile: string, code: string): Promise<SignInReply | undefined> {
  currentNumber = mobile
  const url = GET_VALIDATE_OTP_API(mobile, encodeURIComponent(code), BusinessData.PARENT_ID)
  return fetchReply(url, undefined, LONG_TIMEOUT_MS)
}

export const showNoReply = () => showToast(failureText('No reply from the server. Please try again.'))
