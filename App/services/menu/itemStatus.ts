import { showFailure } from '../../platform/toasts'
import type { Loose } from '../../records/readers'
import { CHECK_ITEM_STATUS_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { stillCurrent } from '../api/replyGuards'

type ItemStatus = 'orderable' | 'outOfStock' | 'unknown'

/**
 * Asks right before an add whether the item can still be had. "unknown": no answer, which the customer is told, or one
 * for another outlet.
 */
export async function checkItemStatus(itemId: Loose): Promise<ItemStatus> {
  const isCurrent = stillCurrent()
  const reply = await fetchReply<{ item_status?: Loose }>(CHECK_ITEM_STATUS_API(itemId))
  if (!reply && isCurrent()) showFailure()
  if (!reply || !isCurrent()) return 'unknown'
  return ['-1', '0'].includes(String(reply.item_status)) ? 'outOfStock' : 'orderable'
}
