import { BusinessData } from '../../../config/brand'
import { getAppState } from '../../../core/AppContext'
import { showFailure } from '../../../platform/toasts'
import type { ServerReply } from '../../../records/readers'
import { VUZEZU_LOCKER_PROCESS_CART_ORDER_API } from '../../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../../services/api/fetchReply'
import { LONG_TIMEOUT_MS } from '../../../services/api/makeApiCall'
import { refusalReason } from '../../../services/api/refusalReason'
import { markStale, trackPending } from '../../../services/cart/cartSync'
import type { SubmittedOrder } from '../../../services/payments/followedOrders'
import { followOrder, showPlacedOrder } from '../../../services/payments/followOrder'
import { whileLocked } from '../../../services/payments/orderLock'
import { sendOrder } from '../../../services/payments/sendOrder'
import { getUserData } from '../../../services/storage/storageHelpers'
import { type Cart, type CartState, isCartUpdating, orderedLinesOf, orderOf } from '../cartState'
import { notifyDifferences } from '../order/cartNotices'
import { takeStoredChoices } from '../orderType/openingOrderType'
import { checkOrder } from './checkOrder'
import { paidCartOf, reportCheckoutStart } from './paymentHandover'

const FAILED = 'Something went wrong. Please try again!'

export async function placePackOnlyOrder(cart: Cart) {
  cart.set({ overlay: undefined })
  if (isCartUpdating(cart.state)) return
  cart.set({ isBusy: true })
  const { state: agreed } = cart
  await trackPending(async () => {
    // A locked order keeps its table and address, so first look for what the customer has chosen in another tab.
    await takeStoredChoices(cart, { isOrdering: true })
    if (notifyDifferences(cart, agreed)) return
    const order = await packOnlyOrderOf(cart)
    await whileLocked(order.paid, 'placing', () => placeOrder(cart, order, agreed))
  })
}

async function placeOrder(cart: Cart, order: SubmittedOrder, agreed: CartState) {
  // Another phone may have added units: the total stays 0, but they are used up.
  const result = await checkOrder(cart, agreed)
  if (result === 'unknown') return showFailure()
  if (result !== 'same') return

  reportCheckoutStart({ ...orderOf(agreed), code: '' })
  await followOrder(order)
  const { isPlaced, reply } = await sendOrder(order, placeWithPacks(order, agreed.comments))
  if (isPlaced) return showPlacedOrder(order)
  cart.set({ overlay: { kind: 'refusal', reply: { status: 0, msg: refusalReason(reply) ?? FAILED } } })
}

async function packOnlyOrderOf(cart: Cart): Promise<SubmittedOrder> {
  const { currentStoreData: outlet } = getAppState()
  const { totalAmt: total } = orderOf(cart.state)
  const paid = paidCartOf(cart, await getUserData())
  return { paid, purchase: { total, method: 'cash', outlet: outlet || {}, items: orderedLinesOf(cart.state) } }
}

function placeWithPacks({ paid }: SubmittedOrder, comments: string): Promise<ServerReply | undefined> {
  markStale()
  const form = toFormData({
    contactMappingId: paid.contactMappingId,
    businessId: paid.businessId,
    parentBusinessId: BusinessData.PARENT_ID,
    // Encoded although it is a form: the server decodes these two fields twice.
    comments: encodeURIComponent(comments),
    orderType: paid.orderType,
    orderId: paid.orderId,
    tableNo: encodeURIComponent(String(paid.tableNo ?? '')),
  })
  return fetchReply<ServerReply>(VUZEZU_LOCKER_PROCESS_CART_ORDER_API(), form, LONG_TIMEOUT_MS)
}
