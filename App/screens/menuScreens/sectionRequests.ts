import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type {
  CollectionItemsReply,
  MenuItem,
  MenuSectionEntry,
  MenuSectionsResponse,
  SectionVariantsFeedResponse,
} from '../../records/menu'
import { isOn, type Loose, type PlatformReply } from '../../records/readers'
import {
  API_CALL_TYPE,
  GET_ALL_MENU_SECTIONS_API,
  GET_MENU_COLLECTIONS_ITEMS_API,
  GET_SEARCH_ITEM_VIA_STRING,
  GET_SECTION_VARIANTS_FEED,
} from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { stillCurrent } from '../../services/api/replyGuards'
import { formOf } from '../../services/api/ask'

/** An answer for a former outlet never arrives. */
function ask<Reply>(address: string, form?: FormData): Promise<Reply> {
  const isCurrent = stillCurrent()
  const method = form ? API_CALL_TYPE.POST_CALL : API_CALL_TYPE.GET_CALL
  return new Promise((resolve, reject) => {
    void makeApiCall<Reply>(
      method,
      address,
      reply => isCurrent() && resolve(reply),
      error => isCurrent() && reject(error),
      form,
    )
  })
}

const outletId = () => (getAppState().currentStoreData || {}).id

/** The outlet's sections as the platform lists them; undefined when it does not say. */
export const requestSections = async (): Promise<MenuSectionEntry[] | undefined> =>
  (await ask<MenuSectionsResponse>(GET_ALL_MENU_SECTIONS_API(outletId()))).sectionList

/** One section with its dishes, by its id or its slug */
export const requestSection = (name: Loose) =>
  ask<SectionVariantsFeedResponse>(GET_SECTION_VARIANTS_FEED(outletId(), encodeURIComponent(String(name))))

/** The dishes of a collection; none when the platform doesn't know it. */
export async function requestCollection(collectionId: Loose): Promise<MenuItem[]> {
  const form = formOf({ businessId: outletId(), parentBusinessId: BusinessData.PARENT_ID, collectionId })
  const reply = await ask<CollectionItemsReply>(GET_MENU_COLLECTIONS_ITEMS_API(), form)
  return isOn(reply.status) ? (reply.collectionItems ?? []) : []
}

/** The dishes that fit a text, in groups; none at all when nothing does */
export const requestItems = (text: string) =>
  ask<PlatformReply & { items?: { items?: MenuItem[] }[] }>(
    GET_SEARCH_ITEM_VIA_STRING(outletId(), encodeURIComponent(text)),
  )
