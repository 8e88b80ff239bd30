import { showFailure } from '../../platform/toasts'
import { type Loose, sameId } from '../../records/readers'
import { API_CALL_TYPE, CHECK_ITEM_STATUS_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { stillCurrent } from '../api/replyGuards'

type ItemStatus = 'orderable' | 'outOfStock' | 'unknown'

/**
 * Asks right before an add whether the item can still be had. "unknown": no answer, which the customer is told, or one
 * for another outlet.
 */
export async function checkItemStatus(itemId: Loose): Promise<ItemStatus> {
  const isCurrent = stillCurrent()
  let status: ItemStatus = 'unknown'
  function read({ item_status }: { item_status?: Loose }) {
    if (isCurrent()) status = sameId(item_status, -1) || sameId(item_status, 0) ? 'outOfStock' : 'orderable'
  }
  await makeApiCall(API_CALL_TYPE.GET_CALL, CHECK_ITEM_STATUS_API(itemId), read, () => isCurrent() && showFailure())
  return status
}
