/*
 * Fetches one page of an outlet's past orders for the stored user; a lost reply gives undefined
 * and a reply without rows an empty list, so that a caller can tell a failure from having no
 * orders.
 */
import type { OrderSummary } from '../../records/order'
import type { Loose, ServerReply } from '../../records/readers'
import { GET_PAST_ORDERS_DETAILS_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'

export async function fetchPastOrders(outletId: Loose, page: number): Promise<OrderSummary[] | undefined> {
  const user = await getUserData()
  const { contactMappingId, token, phone } = user ?? {}
  const url = GET_PAST_ORDERS_DETAILS_API('close_order', contactMappingId, token, phone, outletId, page)
  const reply = await fetchReply<ServerReply & { rows?: OrderSummary[] }>(url)
  return reply && (reply.rows ?? [])
}
