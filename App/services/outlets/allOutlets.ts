import { BusinessData } from '../../config/brand'
import type { StoreData } from '../../records/outlet'
import { API_CALL_TYPE, GET_ALL_STORES_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { getUserData } from '../storage/storageHelpers'

/** Every outlet of the brand, those of one city together. */
export async function loadAllOutlets(onOutlets: (outlets: StoreData[]) => void, onFailure: (error: Error) => void) {
  const user = await getUserData()
  await makeApiCall(
    API_CALL_TYPE.GET_CALL,
    GET_ALL_STORES_API(BusinessData.PARENT_ID, user?.phone ?? ''),
    ({ stores }: { stores?: StoreData[] }) =>
      Array.isArray(stores) ? onOutlets(stores) : onFailure(new Error('The answer names no outlets')),
    onFailure,
  )
}
