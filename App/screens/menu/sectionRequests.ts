import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type {
  CollectionItemsReply,
  MenuItem,
  MenuSectionEntry,
  MenuSectionsResponse,
  SectionVariantsFeedResponse,
} from '../../records/menu'
import { isOn, type Loose, type ServerReply } from '../../records/readers'
import {
  GET_ALL_MENU_SECTIONS_API,
  GET_MENU_COLLECTIONS_ITEMS_API,
  GET_SEARCH_ITEM_VIA_STRING,
  GET_SECTION_VARIANTS_FEED,
} from '../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../services/api/fetchReply'
import { stillCurrent } from '../../services/api/replyGuards'

/** An answer for a former outlet never arrives; one that is lost is undefined. */
async function fetchForOutlet<Reply>(url: string, form?: FormData): Promise<Reply | undefined> {
  const isCurrent = stillCurrent()
  const reply = await fetchReply<Reply>(url, form)
  return isCurrent() ? reply : new Promise(() => {})
}

const outletId = () => (getAppState().currentStoreData || {}).id

/** The outlet's sections as the platform lists them; undefined when it does not say. */
export const requestSections = async (): Promise<MenuSectionEntry[] | undefined> =>
  (await fetchForOutlet<MenuSectionsResponse>(GET_ALL_MENU_SECTIONS_API(outletId())))?.sectionList

/** One section with its dishes, by its id or its slug */
export const requestSection = (name: Loose) =>
  fetchForOutlet<SectionVariantsFeedResponse>(GET_SECTION_VARIANTS_FEED(outletId(), encodeURIComponent(String(name))))

/** The dishes of a collection; none when the platform doesn't know it, undefined without an answer. */
export async function requestCollection(collectionId: Loose): Promise<MenuItem[] | undefined> {
  const form = toFormData({ businessId: outletId(), parentBusinessId: BusinessData.PARENT_ID, collectionId })
  const reply = await fetchForOutlet<CollectionItemsReply>(GET_MENU_COLLECTIONS_ITEMS_API(), form)
  if (!reply) return undefined
  return isOn(reply.status) ? (reply.collectionItems ?? []) : []
}

/** The dishes that fit a text, in groups; none at all when nothing does */
export const requestItems = (text: string) =>
  fetchForOutlet<ServerReply & { items?: { items?: MenuItem[] }[] }>(
    GET_SEARCH_ITEM_VIA_STRING(outletId(), encodeURIComponent(text)),
  )
