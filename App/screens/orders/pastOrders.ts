import type { OrderSummary } from '../../records/order'
import type { Loose, PlatformReply } from '../../records/readers'
import { API_CALL_TYPE, GET_PAST_ORDERS_DETAILS_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { getUserData } from '../../services/storage/storageHelpers'

/** One page of the customer's orders that are over; nothing when it didn't come. */
export async function requestPastOrders(outletId: Loose, page: number): Promise<OrderSummary[] | undefined> {
  const user = await getUserData()
  const { contactMappingId, token, phone } = user ?? {}
  const address = GET_PAST_ORDERS_DETAILS_API('close_order', contactMappingId, token, phone, outletId, page)
  let rows: OrderSummary[] | undefined
  const keep = (reply: PlatformReply & { rows?: OrderSummary[] }) => (rows = reply.rows ?? [])
  await makeApiCall(API_CALL_TYPE.GET_CALL, address, keep, () => {})
  return rows
}
