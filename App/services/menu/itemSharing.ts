import { BusinessData } from '../../config/brand'
import { Config } from '../../config/serviceUrls'
import { getAppState } from '../../core/AppContext'
import { share } from '../../platform/shareSheet'
import type { MenuItem } from '../../records/menu'
import { joinTexts } from '../texts/commonUtils'
import { fullItemName } from './menuFeedUtils'

/** Shares an item of the current outlet. Without `sharingUrl`, the link is built from the outlet and the item. */
export function shareItem(item: MenuItem, sharingUrl?: string) {
  const { currentStoreData, menuFeedResponse } = getAppState()
  const { slug, locality, city } = currentStoreData || {}
  const url = sharingUrl ?? `${Config.BASE_DEEP_LINK}/order/${slug}/${item.sectionId}/${item.id}`
  const message = `Checkout ${fullItemName(item, menuFeedResponse)} by ${joinTexts(locality, city)}: ${url}`
  return share({ title: BusinessData.DISPLAY_NAME, message, url })
}
