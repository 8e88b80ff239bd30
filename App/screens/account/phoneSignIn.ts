import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import type { ServerReply } from '../../records/readers'
import { API_CALL_TYPE, LOGIN_API } from '../../services/api/ApiUrls'
import { sha256Hex } from '../../services/api/hashing'
import { makeApiCall } from '../../services/api/makeApiCall'

/** Has a sign-in code sent to this number. */
export function requestLoginOtp(phone: string, onReply: (reply: ServerReply) => void, onFailure: () => void) {
  const salt = buildSetting('salt_key')
  if (!salt) return onFailure()
  const url = LOGIN_API(encodeURIComponent(phone), BusinessData.PARENT_ID)
  void makeApiCall(API_CALL_TYPE.GET_CALL, url, onReply, onFailure, null, undefined, {
    Token: sha256Hex(phone + salt),
  })
}
