import { BusinessData } from '../../config/brand'
import type { StoreData } from '../../records/outlet'
import { GET_ALL_STORES_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { getUserData } from '../storage/storageHelpers'

/** Every outlet of the brand, those of one city together; undefined when they could not be read. */
export async function loadAllOutlets(): Promise<StoreData[] | undefined> {
  const user = await getUserData()
  const reply = await fetchReply<{ stores?: StoreData[] }>(
    GET_ALL_STORES_API(BusinessData.PARENT_ID, user?.phone ?? ''),
  )
  return Array.isArray(reply?.stores) ? reply.stores : undefined
}
