import { sameId, type ServerReply } from '../../records/readers'
import { isValidReply, REQUEST_TIMEOUT_MS, withTimeout } from '../api/fetchReply'
import type { SubmittedOrder } from './followedOrders'
import { waitForOrder } from './isOrderPlaced'

export const isAccepted = (reply?: ServerReply) => sameId(reply?.status, 1) || sameId(reply?.status, 2)

type Result = {
  /** Undefined if that is still unknown */
  isPlaced?: boolean
  reply?: ServerReply
}

/**
 * Places an order without a payment; lock it before. `request` needs a long timeout, because the server may still carry
 * out what the app has given up. `onSlow` is called when the app begins to ask for the order's status instead.
 */
export async function sendOrder(
  order: SubmittedOrder,
  request: Promise<ServerReply | undefined>,
  onSlow?: () => void,
): Promise<Result> {
  const reply = await withTimeout(REQUEST_TIMEOUT_MS, request)
  if (isValidReply(reply)) return { isPlaced: isAccepted(reply), reply }
  onSlow?.()
  const isPlaced = await waitForOrder(order)
  if (isPlaced) return { isPlaced }
  const lateReply = await request
  return isValidReply(lateReply) ? { isPlaced: isAccepted(lateReply), reply: lateReply } : {}
}
