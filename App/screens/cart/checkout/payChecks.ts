import { Keyboard } from 'react-native'
import { ORDER_TYPES, type OrderType } from '../../../config/brand'
import { enableProfileCompletion, qrBasedDineInSelectionFlow } from '../../../config/flags'
import { getAppState } from '../../../core/AppContext'
import { showFailure } from '../../../platform/toasts'
import type { OrderRecord } from '../../../records/order'
import { countsStock } from '../../../records/outlet'
import { isAmount, type ServerReply, sameId } from '../../../records/readers'
import { CHECK_INVENTORY_API } from '../../../services/api/ApiUrls'
import { fetchReply } from '../../../services/api/fetchReply'
import { isCartCurrent, trackPending } from '../../../services/cart/cartSync'
import { getByOrderType } from '../../../services/outlets/orderTypes'
import { checkTableByName, clearTable } from '../../../services/outlets/tableCheck'
import { needsProfile } from '../../../services/session/userRecord'
import { getUserData } from '../../../services/storage/storageHelpers'
import {
  type Cart,
  type CartOverlay,
  type CartState,
  isCartUpdating,
  isSameOrder,
  linesOf,
  orderOf,
} from '../cartState'
import { takeStoredChoices } from '../orderType/openingOrderType'
import { packOrderProblem } from './packOrderProblem'
import { handOverToPayment } from './paymentHandover'
import { notifyDifferences } from '../order/cartNotices'
import { refreshCart, updateCart } from '../order/updateCart'
import { showRefusal } from '../order/showRefusal'
import { isSlotPending } from '../orderType/slotRules'

type Missing = { label: string; overlay: CartOverlay }

const missingByType: Record<OrderType, (state: CartState, order: OrderRecord) => Missing | false> = {
  [ORDER_TYPES.DELIVERY]: (state, order) =>
    isSlotPending(order)
      ? { label: 'Select Delivery Slot', overlay: { kind: 'slot' } }
      : !state.selectedAddressId && { label: 'Select Delivery Address', overlay: { kind: 'address' } },
  [ORDER_TYPES.SELP_PICKUP]: (_, order) =>
    isSlotPending(order) && { label: 'Select Pickup Slot', overlay: { kind: 'slot' } },
  [ORDER_TYPES.IN_CAR]: (_, order) => !order.carNumber && { label: 'Enter car details', overlay: { kind: 'car' } },
  [ORDER_TYPES.DINEIN]: state =>
    qrBasedDineInSelectionFlow &&
    !state.tableNumber &&
    !state.withoutTable && { label: 'Choose Dine-In Option', overlay: { kind: 'dineIn' } },
}

/** Returns what the order still lacks: the text of the pay button, and the sheet that a press opens. */
export const missingForPayment = (state: CartState): Missing | undefined =>
  getByOrderType(missingByType, state.orderType)?.(state, orderOf(state)) || undefined

/**
 * Goes from the pay button to the payment screen, or opens the sheet for the first thing that is missing. Further
 * presses are ignored meanwhile. Only the bar that shows the last UPI app passes `withLastMethod`; later presses keep
 * its choice.
 */
export async function payPress(cart: Cart, withLastMethod = cart.paysWithLastMethod) {
  if (cart.isCheckingOut || cart.state.lock || isCartUpdating(cart.state) || !linesOf(cart.state).length) return
  cart.isCheckingOut = true
  cart.paysWithLastMethod = withLastMethod
  const { state: agreed } = cart
  try {
    // The customer may have chosen something else in another tab.
    await takeStoredChoices(cart, { isOrdering: true })
    if (cart.state.notices.length) return
    if (!isCartCurrent()) await updateCart(cart)
    const isAsAgreed = () => isCartCurrent() && isSameOrder(cart.state, agreed) && !notifyDifferences(cart, agreed)
    if (!isAsAgreed() || packOrderProblem(cart.state)) return
    if (!isAmount(orderOf(cart.state).totalAmt)) return showFailure()
    const { currentStoreData: outlet } = getAppState()
    const isInStock = await (outlet && countsStock(outlet) ? hasStock(cart) : true)
    if (!isInStock) return
    Keyboard.dismiss()
    const missing = missingForPayment(cart.state)
    if (missing) return cart.set({ overlay: missing.overlay })
    const { orderType, tableNumber } = cart.state
    const canSit = await (orderType === ORDER_TYPES.DINEIN && tableNumber ? isTableFree(cart) : true)
    if (!canSit) return
    const user = await getUserData()
    if (enableProfileCompletion && needsProfile(user)) return cart.set({ overlay: { kind: 'profile' } })
    // The cart may have been updated during these checks.
    if (isAsAgreed()) await finishCheckout(cart)
  } finally {
    cart.isCheckingOut = false
  }
}

/** Opens the payment. If packs have paid for everything, it only asks for a confirmation. */
export async function finishCheckout(cart: Cart) {
  if (packOrderProblem(cart.state) === '') cart.set({ overlay: { kind: 'placeOrder' } })
  else await handOverToPayment(cart)
}

async function hasStock(cart: Cart): Promise<boolean> {
  cart.set({ isBusy: true })
  const reply = await trackPending(async () => {
    const user = await getUserData()
    return fetchReply<ServerReply>(CHECK_INVENTORY_API(user?.contactMappingId, orderOf(cart.state).orderId))
  })
  const isInStock = sameId(reply?.status, 1)
  if (isInStock) return true
  showRefusal(cart, reply)
  // The cart then shows which item has sold out.
  void updateCart(cart, { isQuiet: true })
  return false
}

/** If the table is taken or doesn't exist, it is cleared and the guest chooses again. */
async function isTableFree(cart: Cart): Promise<boolean> {
  const reply = await checkTableByName(cart.state.tableNumber)
  if (sameId(reply?.status, 1)) return true
  if (reply?.status == null) {
    showFailure()
    return false
  }
  await clearTable()
  cart.set({ tableNumber: '' })
  if (sameId(reply.status, 0)) cart.set({ overlay: { kind: 'tableRefusal', reply } })
  refreshCart(cart, { isQuiet: true })
  return false
}
