import { BusinessData } from '../../config/brand'
import type { StoreData } from '../../records/outlet'
import { GET_ALL_STORES_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { getUserData } from '../storage/storageHelpers'

/** Returns all outlets of the brand, grouped by city, or undefined if there was no reply. */
export async function loadAllOutlets(): Promise<StoreData[] | undefined> {
  const user = await getUserData()
  const reply = await fetchReply<{ stores?: StoreData[] }>(
    GET_ALL_STORES_API(BusinessData.PARENT_ID, user?.phone ?? ''),
  )
  return Array.isArray(reply?.stores) ? reply.stores : undefined
}
