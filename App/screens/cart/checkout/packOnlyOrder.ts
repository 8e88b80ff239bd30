import { BusinessData } from '../../../config/brand'
import { getAppState } from '../../../core/AppContext'
import { type ServerReply, sameId } from '../../../records/readers'
import { fbPurchasedEvent } from '../../../services/analytics/analyticsEvents'
import { VUZEZU_LOCKER_PROCESS_CART_ORDER_API } from '../../../services/api/ApiUrls'
import { fetchReply, toFormData, isValidReply } from '../../../services/api/fetchReply'
import { markStale, queueOrderChange } from '../../../services/cart/cartSync'
import { finishOrder } from '../../../services/payments/finishOrder'
import { isOrderPlaced } from '../../../services/payments/isOrderPlaced'
import { creditCampaignOrder } from '../../../services/push/campaigns'
import { getUserData } from '../../../services/storage/storageHelpers'
import { isValidVal } from '../../../services/texts/commonUtils'
import { type Cart, isCartUpdating, linesOf, orderOf } from '../cartState'
import { isOrderUnchanged } from './payChecks'
import { paidCartOf, reportCheckoutStart } from './paymentHandover'

const FAILED = 'Something went wrong. Please try again!'

export async function placePackOnlyOrder(cart: Cart) {
  cart.set({ overlay: undefined })
  if (isCartUpdating(cart.state)) return
  cart.set({ isBusy: true })
  // If an earlier reply was lost, the order may already have been placed, and its cart is gone.
  if (!(await isOrderUnchanged(cart))) return
  cart.set({ isBusy: true })
  const order = orderOf(cart.state)
  const paid = paidCartOf(cart, await getUserData())
  const form = toFormData({
    contactMappingId: paid.contactMappingId,
    businessId: paid.businessId,
    parentBusinessId: BusinessData.PARENT_ID,
    // Encoded although it is a form: the server decodes these two fields twice.
    comments: encodeURIComponent(cart.state.comments),
    orderType: paid.orderType,
    orderId: paid.orderId,
    tableNo: encodeURIComponent(String(paid.tableNo ?? '')),
  })
  reportCheckoutStart({ ...order, code: '' })
  const { isPlaced, msg } = await queueOrderChange(async () => {
    markStale()
    const reply = await fetchReply<ServerReply>(VUZEZU_LOCKER_PROCESS_CART_ORDER_API(), form)
    // After a lost reply the order itself tells whether it was placed.
    const isPlaced = isValidReply(reply) ? sameId(reply?.status, 1) : await isOrderPlaced(paid)
    return { isPlaced, msg: reply?.msg }
  })
  if (!isPlaced) {
    const reply = { status: 0, msg: isValidVal(msg) ? msg : FAILED }
    return cart.set({ overlay: { kind: 'refusal', reply } })
  }
  const { currentStoreData: outlet } = getAppState()
  void creditCampaignOrder(order.totalAmt)
  finishOrder(paid)
  if (outlet)
    fbPurchasedEvent(
      order.orderId,
      '',
      order.totalAmt,
      'cash',
      '',
      outlet.id,
      outlet.locality,
      outlet.city,
      linesOf(cart.state),
    )
}
