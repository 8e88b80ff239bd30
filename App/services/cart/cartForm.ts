import { DEFAULT_CART_ITEMS_JSON } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { Loose } from '../../records/readers'
import { toFormData } from '../api/fetchReply'
import { getUserData } from '../storage/storageHelpers'

/** What a cart request changes. Missing values are sent as empty texts. */
export type CartChange = {
  action: 'add' | 'reorder' | 'view' | 'update' | 'delete' | 'delete_all'
  orderType: Loose
  /** The line's `orderItemId` */
  itemId?: Loose
  /** The lines to add, from `getCartJson`. Null omits the field; undefined sends an empty list. */
  cart?: string | null
  orderId?: Loose
  oldOrderId?: Loose
  latitude?: Loose
  longitude?: Loose
  /** The table's number, only for dine-in at a table */
  tableNumber?: Loose
}

/** Builds the form of a cart request for the current outlet and customer. */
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
  if (change.tableNumber !== undefined) fields.tableId = change.tableNumber
  return toFormData(fields)
}
