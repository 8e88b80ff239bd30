import type { MenuSection } from '../../records/menu'
import { getReorderList } from '../storage/storageHelpers'
import { checkItemInMenu } from './menuFeedUtils'

/** Can the last order, as it is stored, be placed again from this menu? Only when every line is on it. */
export async function checkReorderListInMenu(menuFeedResponse: MenuSection[] | null | undefined): Promise<boolean> {
  const lines = (await getReorderList())?.orderItemDetails ?? []
  return lines.length > 0 && lines.every(line => checkItemInMenu(line, menuFeedResponse))
}
