import { BusinessData } from '../../config/brand'
import type { PackCartLine } from '../../records/pack'
import type { PaidCart, PaymentStatusResponse } from '../../records/payment'
import { sameId } from '../../records/readers'
import { GET_ORDER_STATUS_API, GET_VUZEZU_LOCKER_PAYMENT_STATUS_API } from '../api/ApiUrls'
import { fetchReply, toFormData, isValidReply } from '../api/fetchReply'
import { fetchOrder } from '../orders/orderView'
import { loadMyPacks } from '../packs/myPacks'
import { getUserData } from '../storage/storageHelpers'
import { isValidVal } from '../texts/commonUtils'

/**
 * Asks the server whether this order is paid, or placed for cash; undefined if that is still unknown. `packs` are the
 * lines of a packs cart.
 */
export async function isOrderPlaced(order: PaidCart, packs: PackCartLine[] = []): Promise<boolean | undefined> {
  const { orderId, businessId, vuzezuLocker } = order
  const user = await getUserData()
  // The customer may have signed out in another tab since the payment began.
  const contactMappingId = order.contactMappingId ?? user?.contactMappingId
  const token = order.token ?? user?.token
  const purchase = { parentBusinessId: BusinessData.PARENT_ID, businessId, contactMappingId, orderId }
  const reply = await (vuzezuLocker
    ? fetchReply<PaymentStatusResponse>(GET_VUZEZU_LOCKER_PAYMENT_STATUS_API(), toFormData(purchase))
    : fetchReply<PaymentStatusResponse>(
        GET_ORDER_STATUS_API(user?.phone, businessId, contactMappingId, token, orderId),
      ))
  if (isValidReply(reply)) return sameId(reply?.status, 1)
  return vuzezuLocker ? areBought(packs) : isReceived(order)
}

/** If the status is lost, the order itself shows it: a cart has no `invoicedAt`. */
async function isReceived(order: PaidCart): Promise<boolean | undefined> {
  const reply = await fetchOrder(order)
  const record = reply?.rows?.orderDetails?.[0]
  return record && isValidVal(record.invoicedAt)
}

/** If the status is lost, paid packs are among the customer's own. */
async function areBought(packs: PackCartLine[]): Promise<boolean | undefined> {
  if (!packs.length) return undefined
  const reply = await loadMyPacks()
  return reply?.itemDetails?.some(own => packs.some(({ mapId }) => sameId(mapId, own.mapId)))
}
