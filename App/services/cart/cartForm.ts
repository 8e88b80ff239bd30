import { DEFAULT_CART_ITEMS_JSON } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { Loose } from '../../records/readers'
import { toFormData } from '../api/fetchReply'
import { getUserData } from '../storage/storageHelpers'

/** What a cart request asks for; whatever is left out travels as an empty text. */
export type CartChange = {
  action: 'add' | 'reorder' | 'view' | 'update' | 'delete' | 'delete_all'
  orderType: Loose
  /** The `orderItemId` of the line concerned. */
  itemId?: Loose
  /** The lines to add, as `getCartJson` writes them. Null leaves the field out: none are meant, not even an empty list. */
  cart?: string | null
  orderId?: Loose
  oldOrderId?: Loose
  latitude?: Loose
  longitude?: Loose
  /** The table's number; only a guest at a table sends one. */
  tableId?: Loose
}

/** The form of a cart request, for the current outlet and the signed-in customer. */
export async function cartForm(change: CartChange): Promise<FormData> {
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const fields: Record<string, Loose> = {
    businessId: outlet ? outlet.id : '',
    token: user?.token,
    contactMappingId: user?.contactMappingId,
    action: change.action,
    itemId: change.itemId,
    cart: change.cart ?? DEFAULT_CART_ITEMS_JSON,
    orderId: change.orderId,
    isNew: '1',
    orderType: change.orderType,
    oldOrderId: change.oldOrderId,
    latitude: change.latitude,
    longitude: change.longitude,
  }
  if (change.cart === null) delete fields.cart
  if (change.tableId !== undefined) fields.tableId = change.tableId
  return toFormData(fields)
}
