import { BusinessData } from '../../config/brand'
import type { PaidCart, PaymentStatusResponse } from '../../records/payment'
import { type Loose, type PlatformReply, sameId } from '../../records/readers'
import { API_CALL_TYPE, GET_ORDER_STATUS_API, GET_VUZEZU_LOCKER_PAYMENT_STATUS_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { readOrder } from '../orders/orderView'
import { getUserData } from '../storage/storageHelpers'
import { isValidVal } from '../texts/commonUtils'

export function formOf(fields: Record<string, Loose>): FormData {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value ?? ''))
  return form
}

export const pause = (time: number) => new Promise<undefined>(resolve => setTimeout(resolve, time))

/** After this time an answer counts as lost (ms): some connections never end by themselves. */
const PATIENCE = 15_000

export function ask<Reply>(address: string | undefined, form?: FormData): Promise<Reply | undefined> {
  const method = form ? API_CALL_TYPE.POST_CALL : API_CALL_TYPE.GET_CALL
  return new Promise<Reply | undefined>(resolve => {
    const patience = setTimeout(resolve, PATIENCE)
    const answer = (reply?: Reply) => {
      clearTimeout(patience)
      resolve(reply)
    }
    void makeApiCall<Reply>(method, address, answer, () => answer(), form)
  })
}

/** An answer that doesn't say how it went, such as the page of a proxy, is as good as lost. */
export const isClear = (reply?: PlatformReply | null): boolean => isValidVal(reply?.status)

/** Is this order paid, or placed for cash? Only the platform knows; undefined when it can't be heard. */
export async function isOrderPlaced(order: PaidCart): Promise<boolean | undefined> {
  const { orderId, businessId, vuzezuLocker } = order
  const user = await getUserData()
  const { contactMappingId } = user ?? {}
  const packs = { parentBusinessId: BusinessData.PARENT_ID, businessId, contactMappingId, orderId }
  const reply = await (vuzezuLocker
    ? ask<PaymentStatusResponse>(GET_VUZEZU_LOCKER_PAYMENT_STATUS_API(), formOf(packs))
    : ask<PaymentStatusResponse>(GET_ORDER_STATUS_API(user?.phone, businessId, contactMappingId, user?.token, orderId)))
  if (isClear(reply)) return sameId(reply?.status, 1)
  return vuzezuLocker ? undefined : isReceived(order)
}

/** The order's own record tells it as well: a cart has not been received yet. */
async function isReceived(order: PaidCart): Promise<boolean | undefined> {
  const reply = await Promise.race([readOrder(order), pause(PATIENCE)])
  const record = reply?.rows?.orderDetails?.[0]
  return record && isValidVal(record.invoicedAt)
}
