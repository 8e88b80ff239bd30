import { ORDER_TYPES } from '../../../config/brand'
import { getAppState } from '../../../core/AppContext'
import { showFailure, showToast } from '../../../platform/toasts'
import type { DeliveryAddress } from '../../../records/address'
import type { OrderRecord } from '../../../records/order'
import { type Loose, sameId, type ServerReply } from '../../../records/readers'
import { GET_VERIFY_DELIVERY_ADDRESS_API } from '../../../services/api/ApiUrls'
import { fetchReply } from '../../../services/api/fetchReply'
import { newestOnly } from '../../../services/api/replyGuards'
import { editOrder, isCartCurrent } from '../../../services/cart/cartSync'
import { CHECKING_TEXT, findCartLock } from '../../../services/payments/orderLock'
import { getStoreAddress, getUserData, saveStoreAddress } from '../../../services/storage/storageHelpers'
import { type Cart, type CartOverlay, orderOf } from '../cartState'

const startCheck = newestOnly()

/** Asks the server to deliver to the address. The reloaded order shows whether it does. */
async function verifyDeliveryAddress(cart: Cart, deliveryAddressId: Loose) {
  const isNewest = startCheck()
  const isOnOrder = (order: OrderRecord) => sameId(order.deliveryAddressId, deliveryAddressId)
  cart.set({ isAddressLoading: true, selectedAddressId: deliveryAddressId })
  const reply = await editOrder(async () => {
    const { currentStoreData: outlet } = getAppState()
    const { contactMappingId, token } = (await getUserData()) ?? {}
    const { orderId } = orderOf(cart.state)
    const outletId = outlet ? outlet.id : ''
    return fetchReply<ServerReply>(
      GET_VERIFY_DELIVERY_ADDRESS_API(orderId, deliveryAddressId, outletId, contactMappingId, token),
    )
  }, isOnOrder)
  if (!isNewest() || !cart.isOpen) return
  const order = orderOf(cart.state)
  cart.set({ selectedAddressId: order.deliveryAddressId ?? '' })
  if (!reply) return showFailure()
  // The order is locked, so `editOrder` has sent nothing.
  if (reply.msg === CHECKING_TEXT) return showToast(CHECKING_TEXT)
  const isRefused = isCartCurrent() && !isOnOrder(order)
  if (isRefused && cart.state.orderType === ORDER_TYPES.DELIVERY) showToast('Not delivering to this address')
}

/** `overlay`: the sheet below the addresses */
export function chooseAddress(cart: Cart, address: DeliveryAddress, overlay?: CartOverlay) {
  cart.set({ overlay })
  void verifyDeliveryAddress(cart, address.deliveryAddressId)
}

/** Puts an address that was chosen on another screen on the order, once. */
export async function takeStoredAddress(cart: Cart) {
  // While the order is locked, the address is kept for the next one.
  const lock = await findCartLock()
  if (lock) return
  const text = await getStoreAddress()
  const address = text ? (JSON.parse(text) as DeliveryAddress | null) : null
  if (!address?.deliveryAddressId) return
  await saveStoreAddress(null)
  await verifyDeliveryAddress(cart, address.deliveryAddressId)
}
