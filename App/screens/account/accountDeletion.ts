import { phoneOs } from '../../platform/phoneOs'
import type { ServerReply } from '../../records/readers'
import { CONFIRM_DELETE_ACCOUNT_OTP_API, RAISE_DELETE_ACCOUNT_REQUEST_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'

/** Sends the customer a code that confirms the deletion. */
export async function requestDeletion(): Promise<ServerReply | undefined> {
  const user = await getUserData()
  return fetchReply(RAISE_DELETE_ACCOUNT_REQUEST_API(user?.contactMappingId, phoneOs() === 'android' ? 'A' : 'I'))
}

export async function confirmDeletion(code: string): Promise<ServerReply | undefined> {
  const user = await getUserData()
  return fetchReply(CONFIRM_DELETE_ACCOUNT_OTP_API(user?.contactMappingId, encodeURIComponent(code)))
}
