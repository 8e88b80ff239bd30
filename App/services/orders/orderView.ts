import type { CartResponse } from '../../records/cart'
import type { PaidCart } from '../../records/payment'
import type { Loose } from '../../records/readers'
import { GET_CART_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { cartForm } from '../cart/cartForm'

type OrderToFetch = Pick<PaidCart, 'orderId' | 'orderType'> & { businessId?: Loose; oldOrderId?: Loose }

/** Reads an order without changing anything. The server finds it by its id alone. */
export async function fetchOrder(order: OrderToFetch): Promise<CartResponse | undefined> {
  const { orderId, orderType, businessId, oldOrderId } = order
  const form = await cartForm({ action: 'view', orderId, orderType: orderType || 1, oldOrderId })
  if (businessId) form.set('businessId', String(businessId))
  return fetchReply<CartResponse>(GET_CART_API(), form)
}
