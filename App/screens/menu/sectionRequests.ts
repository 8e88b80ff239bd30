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
import { ensureMenu } from '../../services/menu/menuFeed'

/** Undefined if the reply is lost, or if the outlet has changed meanwhile. */
async function fetchForOutlet<Reply>(url: string, form?: FormData): Promise<Reply | undefined> {
  const isCurrent = stillCurrent()
  const reply = await fetchReply<Reply>(url, form)
  return isCurrent() ? reply : undefined
}

/** Also undefined without the menu: only the menu has the options that items refer to by id, such as crusts. */
async function fetchItems<Reply>(url: string, form?: FormData): Promise<Reply | undefined> {
  const [reply, hasMenu] = await Promise.all([fetchForOutlet<Reply>(url, form), ensureMenu()])
  return hasMenu ? reply : undefined
}

const outletId = () => (getAppState().currentStoreData || {}).id

/** Undefined if the reply is lost. */
export const requestSections = async (): Promise<MenuSectionEntry[] | undefined> =>
  (await fetchForOutlet<MenuSectionsResponse>(GET_ALL_MENU_SECTIONS_API(outletId())))?.sectionList

/**
 * Fetches one section with its items, by its id or its slug. `menu` is empty if the server doesn't know the section.
 * Returns undefined if the reply is lost.
 */
export async function requestSection(name: Loose) {
  const url = GET_SECTION_VARIANTS_FEED(outletId(), encodeURIComponent(String(name)))
  const reply = await fetchItems<SectionVariantsFeedResponse>(url)
  return reply && { menu: reply.rows?.menu ?? [], popular: reply.rows?.popular }
}

/** Returns no items if the server doesn't know the collection, undefined if the reply is lost. */
export async function requestCollection(collectionId: Loose): Promise<MenuItem[] | undefined> {
  const form = toFormData({ businessId: outletId(), parentBusinessId: BusinessData.PARENT_ID, collectionId })
  const reply = await fetchItems<CollectionItemsReply>(GET_MENU_COLLECTIONS_ITEMS_API(), form)
  if (!reply) return undefined
  return isOn(reply.status) ? (reply.collectionItems ?? []) : []
}

/** Searches on the server. `items` is missing if nothing is found. */
export const requestItems = (text: string) =>
  fetchItems<ServerReply & { items?: { items?: MenuItem[] }[] }>(
    GET_SEARCH_ITEM_VIA_STRING(outletId(), encodeURIComponent(text)),
  )
