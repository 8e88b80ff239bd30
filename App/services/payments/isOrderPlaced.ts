import { BusinessData } from '../../config/brand'
import type { PackCartLine } from '../../records/pack'
import type { PaidCart, PaymentStatusResponse } from '../../records/payment'
import { type Loose, sameId } from '../../records/readers'
import { GET_ORDER_STATUS_API, GET_VUZEZU_LOCKER_PAYMENT_STATUS_API } from '../api/ApiUrls'
import { delay, fetchReply, toFormData, isValidReply, withTimeout } from '../api/fetchReply'
import { fetchOrder } from '../orders/orderView'
import { loadMyPacks } from '../packs/myPacks'
import { getUserData } from '../storage/storageHelpers'
import { isValidVal } from '../texts/commonUtils'

export type OrderToCheck = {
  paid: PaidCart
  /** The server can name another number for status requests. */
  statusId?: Loose
  /** The lines of a packs cart */
  packs?: PackCartLine[]
}

/** Asks the server whether this order is paid, or placed for cash; undefined if that is still unknown. */
export async function isOrderPlaced({ paid, statusId, packs }: OrderToCheck): Promise<boolean | undefined> {
  const { businessId, vuzezuLocker } = paid
  const orderId = statusId ?? paid.orderId
  const user = await getUserData()
  // The customer may have signed out in another tab since the payment began.
  const contactMappingId = paid.contactMappingId ?? user?.contactMappingId
  const token = paid.token ?? user?.token
  const phone = paid.phone ?? user?.phone
  const purchase = { parentBusinessId: BusinessData.PARENT_ID, businessId, contactMappingId, orderId }
  const reply = await (vuzezuLocker
    ? fetchReply<PaymentStatusResponse>(GET_VUZEZU_LOCKER_PAYMENT_STATUS_API(), toFormData(purchase))
    : fetchReply<PaymentStatusResponse>(GET_ORDER_STATUS_API(phone, businessId, contactMappingId, token, orderId)))
  if (isValidReply(reply)) return sameId(reply?.status, 1)
  return vuzezuLocker ? areBought(packs) : isReceived({ ...paid, orderId, contactMappingId, token })
}

/** If the status is lost, the order itself shows it: a cart has no `invoicedAt`. */
async function isReceived(order: PaidCart): Promise<boolean | undefined> {
  const reply = await fetchOrder(order)
  const record = reply?.rows?.orderDetails?.[0]
  return record && isValidVal(record.invoicedAt)
}

/** If the status is lost, paid packs are among the customer's own. */
async function areBought(packs: PackCartLine[] = []): Promise<boolean | undefined> {
  if (!packs.length) return undefined
  const reply = await loadMyPacks()
  return reply?.itemDetails?.some(own => packs.some(({ mapId }) => sameId(mapId, own.mapId)))
}

const STATUS_CHECKS = 3
const STATUS_CHECK_DELAY_MS = 2000
const STATUS_TIMEOUT_MS = 20_000

/** The server may need some seconds to see a payment. Returns undefined if the status is still unknown. */
export const waitForOrder = (order: OrderToCheck): Promise<boolean | undefined> =>
  withTimeout(STATUS_TIMEOUT_MS, pollBriefly(order))

async function pollBriefly(order: OrderToCheck): Promise<boolean | undefined> {
  let unpaidReplies = 0
  for (let check = 0; check < STATUS_CHECKS; check++) {
    await delay(STATUS_CHECK_DELAY_MS)
    const isPlaced = await isOrderPlaced(order)
    if (isPlaced) return true
    if (isPlaced === false) unpaidReplies++
  }
  return unpaidReplies === STATUS_CHECKS ? false : undefined
}
