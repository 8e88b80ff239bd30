import type { ShopCartReply, ShopOrdersReply } from '../../records/legacy'
import type { Loose } from '../../records/readers'
import { API_CALL_TYPE, CART_API, MY_ORDER_DETAIL_API, MY_ORDERS_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { getUserData } from '../../services/storage/storageHelpers'

type Fields = Record<string, Loose>

async function post<Reply>(address: string, fields: Fields): Promise<Reply | undefined> {
  const user = await getUserData()
  const form = new FormData()
  const all = { userId: user?.contactId, token: user?.api_token, ...fields }
  for (const [name, value] of Object.entries(all)) form.append(name, String(value ?? ''))
  let reply: Reply | undefined
  const keep = (answer: Reply) => (reply = answer)
  await makeApiCall<Reply>(API_CALL_TYPE.POST_CALL, address, keep, () => {}, form)
  return reply
}

export const loadShopOrders = () => post<ShopOrdersReply>(MY_ORDERS_API(), {})

export const changeShopOrder = (productId: Loose, qty: number) =>
  post<ShopCartReply>(CART_API(), { action: 'update', productId, qty })

export async function loadShopOrder(orderId: Loose): Promise<ShopCartReply | undefined> {
  const user = await getUserData()
  let reply: ShopCartReply | undefined
  await makeApiCall<ShopCartReply>(
    API_CALL_TYPE.GET_CALL,
    MY_ORDER_DETAIL_API(orderId, user?.contactId, user?.api_token),
    answer => (reply = answer),
    () => {},
  )
  return reply
}
