import { getAppState } from '../../core/AppContext'
import type { MenuSectionEntry, MenuSectionsResponse, SectionVariantsFeedResponse } from '../../records/menu'
import type { Loose } from '../../records/readers'
import { API_CALL_TYPE, GET_ALL_MENU_SECTIONS_API, GET_SECTION_VARIANTS_FEED } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { stillCurrent } from '../../services/api/replyGuards'

/** An answer for a former outlet never arrives. */
function ask<Reply>(address: string): Promise<Reply> {
  const isCurrent = stillCurrent()
  return new Promise((resolve, reject) => {
    void makeApiCall<Reply>(
      API_CALL_TYPE.GET_CALL,
      address,
      reply => isCurrent() && resolve(reply),
      error => isCurrent() && reject(error),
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
