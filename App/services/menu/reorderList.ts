import type { MenuSection } from '../../records/menu'
import { getReorderList } from '../storage/storageHelpers'
import { checkItemInMenu } from './menuFeedUtils'

/** Returns true if all lines of the stored last order are on this menu. */
export async function checkReorderListInMenu(menuFeedResponse: MenuSection[] | null | undefined): Promise<boolean> {
  const lines = (await getReorderList())?.orderItemDetails ?? []
  return lines.length > 0 && lines.every(line => checkItemInMenu(line, menuFeedResponse))
}
