import { ORDER_TYPES } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import { showFailure, showToast } from '../../platform/toasts'
import type { DeliveryAddress } from '../../records/address'
import { type Loose, sameId } from '../../records/readers'
import { GET_VERIFY_DELIVERY_ADDRESS_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { newestOnly } from '../../services/api/replyGuards'
import { getStoreAddress, getUserData, saveStoreAddress } from '../../services/storage/storageHelpers'
import { changeCart, reloadCart, trackPending } from './cartRequest'
import { type Cart, type CartOverlay, orderOf } from './cartState'

const startCheck = newestOnly()

/** Asks the platform to bring the order there. Whether it does, the next cart tells. */
async function verifyDeliveryAddress(cart: Cart, deliveryAddressId: Loose) {
  const isNewest = startCheck()
  cart.set({ isAddressLoading: true, selectedAddressId: deliveryAddressId })
  let reply: unknown
  await changeCart(cart, async () => {
    const { currentStoreData: outlet } = getAppState()
    const { contactMappingId, token } = (await getUserData()) ?? {}
    const { orderId } = orderOf(cart.state)
    const address = GET_VERIFY_DELIVERY_ADDRESS_API(
      orderId,
      deliveryAddressId,
      outlet ? outlet.id : '',
      contactMappingId,
      token,
    )
    reply = await fetchReply(address)
  })
  if (reply === undefined) {
    cart.set({ selectedAddressId: orderOf(cart.state).deliveryAddressId ?? '' })
    return cart.isOpen ? showFailure() : undefined
  }
  await reloadCart(cart)
  // The order keeps its former address then: nobody should take it for the new one.
  const isRefused = cart.isPriced && !sameId(orderOf(cart.state).deliveryAddressId, deliveryAddressId)
  if (isRefused && isNewest() && cart.isOpen && cart.state.orderType === ORDER_TYPES.DELIVERY)
    showToast('Not delivering to this address')
}

/** `overlay`: what lay below the addresses */
export function chooseAddress(cart: Cart, address: DeliveryAddress, overlay?: CartOverlay) {
  cart.set({ overlay })
  // Its row shows no address until the cart has come back with one.
  void trackPending(cart, () => verifyDeliveryAddress(cart, address.deliveryAddressId))
}

/** An address that was chosen on another screen goes onto the order once. */
export async function takeStoredAddress(cart: Cart) {
  const text = await getStoreAddress()
  const address = text ? (JSON.parse(text) as DeliveryAddress | null) : null
  if (!address?.deliveryAddressId) return
  await saveStoreAddress(null)
  await verifyDeliveryAddress(cart, address.deliveryAddressId)
}
