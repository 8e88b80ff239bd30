import type { ShopCartReply, ShopOrdersReply } from '../../records/legacy'
import type { Loose } from '../../records/readers'
import { CART_API, MY_ORDER_DETAIL_API, MY_ORDERS_API } from '../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'

type Fields = Record<string, Loose>

async function post<Reply>(url: string, fields: Fields): Promise<Reply | undefined> {
  const user = await getUserData()
  return fetchReply<Reply>(url, toFormData({ userId: user?.contactId, token: user?.api_token, ...fields }))
}

export const loadShopOrders = () => post<ShopOrdersReply>(MY_ORDERS_API(), {})

export const changeShopOrder = (productId: Loose, qty: number) =>
  post<ShopCartReply>(CART_API(), { action: 'update', productId, qty })

export async function loadShopOrder(orderId: Loose): Promise<ShopCartReply | undefined> {
  const user = await getUserData()
  return fetchReply<ShopCartReply>(MY_ORDER_DETAIL_API(orderId, user?.contactId, user?.api_token))
}
