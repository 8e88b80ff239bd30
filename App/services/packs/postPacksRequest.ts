import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { Loose } from '../../records/readers'
import { fetchReply, toFormData } from '../api/fetchReply'
import { getUserData } from '../storage/storageHelpers'

/** Posts a request about the customer's packs at the current outlet. Returns undefined if there was no reply. */
export async function postPacksRequest<Reply>(url: string, fields: Record<string, Loose> = {}) {
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const form = toFormData({
    parentBusinessId: BusinessData.PARENT_ID,
    contactMappingId: user?.contactMappingId,
    businessId: outlet ? outlet.id : '',
    ...fields,
  })
  return fetchReply<Reply>(url, form)
}
