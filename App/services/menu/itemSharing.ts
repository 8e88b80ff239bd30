import { BusinessData } from '../../config/brand'
import { Config } from '../../config/serviceAddresses'
import { getAppState } from '../../core/AppContext'
import { share } from '../../platform/shareSheet'
import type { MenuItem } from '../../records/menu'

/** Offers an item of the current outlet to friends, under its own link or the one that the platform gave it. */
export function shareItem({ itemName, sectionId, id }: MenuItem, sharingUrl?: string) {
  const { slug, locality, city } = getAppState().currentStoreData || {}
  const url = sharingUrl ?? `${Config.BASE_DEEP_LINK}/order/${slug}/${sectionId}/${id}`
  const message = `Checkout ${itemName} by ${locality}, ${city}: ${url}`
  return share({ title: BusinessData.DISPLAY_NAME, message, url })
}
