import type { CartResponse } from '../../records/cart'
import type { PaidCart } from '../../records/payment'
import type { Loose } from '../../records/readers'
import { API_CALL_TYPE, GET_CART_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { cartForm } from '../cart/cartForm'

type AskedOrder = Pick<PaidCart, 'orderId' | 'orderType'> & { businessId?: Loose; oldOrderId?: Loose }

/** Reads an order without changing anything. The platform finds it by its id alone. */
export async function readOrder(order: AskedOrder): Promise<CartResponse | undefined> {
  const { orderId, orderType, businessId, oldOrderId } = order
  const form = await cartForm({ action: 'view', orderId, orderType: orderType || 1, oldOrderId })
  if (businessId) form.set('businessId', String(businessId))
  let reply: CartResponse | undefined
  await makeApiCall<CartResponse>(
    API_CALL_TYPE.POST_CALL,
    GET_CART_API(),
    answer => (reply = answer),
    () => {},
    form,
  )
  return reply
}
