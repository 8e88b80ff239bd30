import { showFailure } from '../../platform/toasts'
import type { Loose } from '../../records/readers'
import { CHECK_ITEM_STATUS_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { stillCurrent } from '../api/replyGuards'
import { ensureMenu } from './menuFeed'

type ItemStatus = 'orderable' | 'outOfStock' | 'unknown'

/**
 * Checks right before an add whether the item is still available. "unknown" means that nothing may be added: a reply
 * was lost, which the customer is told, or the outlet has changed.
 */
export async function checkItemStatus(itemId: Loose): Promise<ItemStatus> {
  const isCurrent = stillCurrent()
  // The options of all items are in the menu: without it, a pizza would be added without its crust.
  const [reply, hasMenu] = await Promise.all([
    fetchReply<{ item_status?: Loose }>(CHECK_ITEM_STATUS_API(itemId)),
    ensureMenu(),
  ])
  if (!isCurrent()) return 'unknown'
  if (!reply || !hasMenu) {
    showFailure()
    return 'unknown'
  }
  return ['-1', '0'].includes(String(reply.item_status)) ? 'outOfStock' : 'orderable'
}
