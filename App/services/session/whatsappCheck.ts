import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import type { WhatsappLoginReply } from '../../records/user'
import { API_CALL_TYPE, CHECK_WHATSAPP_LOGIN_API } from '../api/ApiUrls'
import { JwtHelper } from '../api/JwtHelper'
import { makeApiCall } from '../api/makeApiCall'

/** Fetches whether customers can sign in with WhatsApp. Without a valid key, no request is sent. */
export function checkWhatsappLogin(onReply: (reply: WhatsappLoginReply) => void, onFailure?: () => void) {
  const token = createToken()
  if (!token) return onFailure?.()
  makeApiCall(
    API_CALL_TYPE.POST_CALL,
    CHECK_WHATSAPP_LOGIN_API(),
    onReply,
    onFailure,
    null,
    undefined,
    { authorization: `Bearer ${token}` },
    false,
    false,
    true,
    true,
  )
}

function createToken(): string | undefined {
  const key = buildSetting('jwt_secret_key')?.trim()
  try {
    return key && JwtHelper.sign({ alg: 'HS256', typ: 'JWT' }, { parent_id: BusinessData.PARENT_ID }, key)
  } catch {
    return undefined
  }
}
