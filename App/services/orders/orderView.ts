import type { CartResponse } from '../../records/cart'
import type { PaidCart } from '../../records/payment'
import type { Loose } from '../../records/readers'
import { GET_CART_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { type CartChange, cartForm } from '../cart/cartForm'

type OrderToFetch = Pick<PaidCart, 'orderId' | 'orderType'> & { businessId?: Loose; oldOrderId?: Loose }

/** Reads an order without changing anything. The platform finds it by its id alone. */
export async function fetchOrder(order: OrderToFetch): Promise<CartResponse | undefined> {
  const { orderId, orderType, businessId, oldOrderId } = order
  return fetchCartReply({ action: 'view', orderId, orderType: orderType || 1, oldOrderId }, businessId)
}

/** The platform's answer to one cart request, by itself; nothing when none came. */
export async function fetchCartReply(change: CartChange, businessId?: Loose): Promise<CartResponse | undefined> {
  const form = await cartForm(change)
  if (businessId) form.set('businessId', String(businessId))
  return fetchReply<CartResponse>(GET_CART_API(), form)
}
