import { getAppState } from '../../core/AppContext'
import type { ItemRef, MenuItemDetailReply } from '../../records/menu'
import { GET_MENU_ITEM_DETAIL_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { getUserData } from '../storage/storageHelpers'

/** Fetches the details of an item of the current outlet. Undefined if the reply is lost. */
export async function requestItemDetail({ sectionId, id }: ItemRef): Promise<MenuItemDetailReply | undefined> {
  const { contactId = '', contactMappingId = '', token = '' } = (await getUserData()) ?? {}
  const outletId = (getAppState().currentStoreData || {}).id
  const url = GET_MENU_ITEM_DETAIL_API(contactId, contactMappingId, outletId, token, sectionId, id)
  return fetchReply<MenuItemDetailReply>(url)
}
