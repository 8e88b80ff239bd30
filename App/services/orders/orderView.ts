import type { CartResponse } from '../../records/cart'
import type { PaidCart } from '../../records/payment'
import type { Loose } from '../../records/readers'
import { GET_CART_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { cartForm } from '../cart/cartForm'

type OrderToFetch = Pick<PaidCart, 'orderId' | 'orderType' | 'contactMappingId' | 'token'> & {
  businessId?: Loose
  oldOrderId?: Loose
}

/**
 * Reads an order without changing anything. The server finds it by its id alone. If the customer may have signed out
 * since, pass their login.
 */
export async function fetchOrder(order: OrderToFetch): Promise<CartResponse | undefined> {
  const { orderId, orderType, oldOrderId } = order
  const form = await cartForm({ action: 'view', orderId, orderType: orderType || 1, oldOrderId })
  for (const name of ['businessId', 'contactMappingId', 'token'] as const)
    if (order[name]) form.set(name, String(order[name]))
  return fetchReply<CartResponse>(GET_CART_API(), form)
}
