import { phoneOs } from '../../platform/phoneOs'
import type { PlatformReply } from '../../records/readers'
import { CONFIRM_DELETE_ACCOUNT_OTP_API, RAISE_DELETE_ACCOUNT_REQUEST_API } from '../../services/api/ApiUrls'
import { ask } from '../../services/api/ask'
import { getUserData } from '../../services/storage/storageHelpers'

/** Has a code sent, with which the customer can confirm. Undefined when there was no answer. */
export async function requestDeletion(): Promise<PlatformReply | undefined> {
  const user = await getUserData()
  return ask(RAISE_DELETE_ACCOUNT_REQUEST_API(user?.contactMappingId, phoneOs() === 'android' ? 'A' : 'I'))
}

export async function confirmDeletion(code: string): Promise<PlatformReply | undefined> {
  const user = await getUserData()
  return ask(CONFIRM_DELETE_ACCOUNT_OTP_API(user?.contactMappingId, encodeURIComponent(code)))
}
