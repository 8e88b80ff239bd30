import { getAppState } from '../../core/AppContext'
import { GET_WALLET_DETAILS_API } from '../api/ApiUrls'
import { getUserData } from '../storage/storageHelpers'

export async function walletUrl(): Promise<string> {
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  return GET_WALLET_DETAILS_API(outlet ? outlet.id : '', user?.contactMappingId, user?.token, user?.phone)
}
