import type { Loose } from '../../records/readers'
import { CHECK_ITEM_STATUS_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { stillCurrent } from '../api/replyGuards'
import { ensureMenu } from './menuFeed'

/** "lost": no reply came. "outdated": the customer has gone to another outlet. */
type ItemStatus = 'orderable' | 'outOfStock' | 'lost' | 'outdated'

/** Checks right before an add whether the item is still available. Only an orderable item may be added. */
export async function checkItemStatus(itemId: Loose): Promise<ItemStatus> {
  const isCurrent = stillCurrent()
  // The options of all items are in the menu: without it, a pizza would be added without its crust.
  const [reply, hasMenu] = await Promise.all([
    fetchReply<{ item_status?: Loose }>(CHECK_ITEM_STATUS_API(itemId)),
    ensureMenu(),
  ])
  if (!isCurrent()) return 'outdated'
  if (!reply || !hasMenu) return 'lost'
  return ['-1', '0'].includes(String(reply.item_status)) ? 'outOfStock' : 'orderable'
}
