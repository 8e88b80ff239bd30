/*
 * Takes the platform's reply to a cart request over into the cart and the app state.
 * applyCartReply sends a refusal one way and an order the other: an order first replaces the
 * cart's state in one go, then updates the app's wallet, lines and packs, and at last the order
 * types and analytics. The request that was answered matters too, since its action, order type and
 * sent lines decide how the reply is read. A refused edit leads to another reload, while any other
 * refusal empties the cart.
 */
import { ORDER_TYPES } from '../../config/brand'
import {
  UPDATE_BV_COINS_VALUE,
  UPDATE_FORCE_LOGOUT,
  UPDATE_ORDER_TYPE_LIST,
  UPDATE_REFRESH_HOME,
  UPDATE_SPECIAL_INSTRUCTIONS,
  UPDATE_WALLET_API_DETAILS_RESPONSE,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { AppAction } from '../../core/AppReducer'
import { showFailure } from '../../platform/toasts'
import type { CartResponse } from '../../records/cart'
import type { OrderItemDetail, OrderRecord } from '../../records/order'
import { decimal, isOn, reuseIfEqual, sameId, wholeNumber } from '../../records/readers'
import {
  fbAddShippingInfoEvent,
  fbAddSlotInfoEvent,
  fbInitiateCheckoutEvent,
} from '../../services/analytics/analyticsEvents'
import { mergeServerPacks } from '../../services/cart/cartPacks'
import { mergeServerLines } from '../../services/cart/serverCart'
import { getMaxDiscountPromo, getValidPromoList } from '../../services/cart/promoChoice'
import { getMenuItemById } from '../../services/menu/menuFeedUtils'
import { buildOrderTypeList, chooseOrderType } from '../../services/outlets/orderTypes'
import { isValidNumber } from '../../services/texts/commonUtils'
import { takeStoredAddress } from './addressEdits'
import { groupCartLines, isSuggestionNew } from './cartLineGroups'
import { notifyLapsedPromo, notifyTypeChange } from './cartNotices'
import { reloadCart } from './cartRequest'
import type { AnsweredRequest, Cart, CartState } from './cartState'
import { instructionsOf, readEarlierInstructions } from './instructions'
import { forceInCar } from './orderTypeSwitch'

/** One action goes by itself, several as a batch, so that the app draws once. */
export function sendActions(actions: AppAction[]) {
  // An empty list sends nothing.
  if (actions.length > 1) dispatchAction({ type: 'BATCH_UPDATES', payload: actions })
  else if (actions.length === 1) dispatchAction(actions[0])
}

/** Takes over the cart as the platform has it now. */
export function applyCartReply(cart: Cart, reply: CartResponse, request: AnsweredRequest) {
  // Comes before the look at the status, so a logout is also obeyed when the request was refused.
  if (isOn(reply.force_logout)) dispatchAction({ type: UPDATE_FORCE_LOGOUT, forceLogout: true })
  if (sameId(reply.status, 0)) return applyRefusal(cart, reply, request)
  const { rows } = reply
  const order = rows?.orderDetails?.[0]
  // A reply without an order leaves the cart as it is.
  if (!rows || !order) return
  const lines = rows.orderItemDetails ?? []
  // Read before cart.set replaces the rows, because the former delivery address is compared
  // further down.
  const former = cart.state.rows?.orderDetails?.[0]
  const comments = instructionsOf(order)
  cart.oldOrderId = ''
  cart.isPriced = true
  // A spread of false or undefined adds nothing, so these fields change only when their condition
  // holds. The last one hides the saving when a removed unit leaves a delivery order short of free
  // delivery, say by 50.
  cart.set({
    rows: { ...rows, orderItemDetails: lines },
    items: groupCartLines(lines),
    suggestions: suggestionsOf(rows.suggestions, lines),
    isEmpty: lines.length === 0,
    comments,
    // What the platform has put on the order counts, whatever was picked here.
    selectedAddressId: order.deliveryAddressId ?? '',
    ...(request.playsGift && { playsGiftConfetti: true }),
    ...promoStateOf(cart.state, order, lines, request.unlocksPromo),
    ...(request.action === 'delete' &&
      decimal(order.amount_add_for_free_del) > 0 &&
      cart.state.orderType === ORDER_TYPES.DELIVERY && { isSavingShown: false }),
  })
  notifyLapsedPromo(cart, order)
  tellApp(order, comments)
  // The lines that went along tell the merge what this reply can know of, so a dish added while
  // the request was under way stays.
  mergeServerLines(lines, order.orderId, request.sent)
  mergeServerPacks(lines, order.orderId)
  void readEarlierInstructions(cart, comments)
  // The stored address is looked at when the order had no address before, as on the first load, or
  // when its address has changed.
  if (!former?.deliveryAddressId || !sameId(former.deliveryAddressId, order.deliveryAddressId))
    void takeStoredAddress(cart)
  // An empty cart neither switches the order type nor counts as a checkout.
  if (lines.length) {
    followOrderTypes(cart, order, request.sentType)
    reportCheckout(order, lines)
  }
}

/**
 * Whoever asks for the cart learns that there is none: lines that the platform once had are gone there. A refused edit
 * says less: the line may have been removed on another phone, or all of them, so the cart is read again.
 */
function applyRefusal(cart: Cart, { msg }: CartResponse, { action }: AnsweredRequest) {
  // shrink ignores a line named here, so without this the customer couldn't take a unit off it
  // again after a refusal.
  cart.deletedItemId = ''
  if (action === 'update' || action === 'delete' || action === 'delete_all') {
    showFailure(msg)
    void reloadCart(cart, { isQuiet: true })
    return
  }
  // Here the cart itself was asked for, so the app's lines and packs go too; left in place, they
  // would outlive the cart on the platform.
  mergeServerLines([], '')
  mergeServerPacks([])
  cart.set({ rows: undefined, items: [], isEmpty: true })
}

function suggestionsOf(suggestions: NonNullable<CartResponse['rows']>['suggestions'], lines: OrderItemDetail[]) {
  const { menuFeedResponse } = getAppState()
  if (!lines.length) return []
  // A suggestion needs a dish in the loaded menu and must not be in the cart already.
  return (suggestions ?? []).filter(
    suggestion => getMenuItemById(suggestion, menuFeedResponse) && isSuggestionNew(suggestion, lines),
  )
}

/** The best promo for what packs leave to pay, and whether it has just come within reach. */
function promoStateOf(
  { promoUnlocked }: CartState,
  { subTotal, paid_via_package }: OrderRecord,
  lines: OrderItemDetail[],
  unlocksPromo = false,
): Partial<CartState> {
  const { promosList } = getAppState()
  if (!promosList?.length) return { bestPromo: undefined }
  // With a subtotal of 500 and 200 paid by packs, the promo is chosen for the remaining 300.
  const rest = isValidNumber(paid_via_package) ? wholeNumber(subTotal) - wholeNumber(paid_via_package) : 0
  const { maxDiscountPromo } = getMaxDiscountPromo(getValidPromoList(lines, promosList), rest || decimal(subTotal))
  if (!maxDiscountPromo) return { bestPromo: undefined }
  // Out of reach again, the mark is cleared, so the next time the promo is reached counts as new.
  if (maxDiscountPromo.amountNeeded > 0) return { bestPromo: maxDiscountPromo, promoUnlocked: undefined }
  // The first reply within reach decides: true after an increase, false after a plain load. Later
  // replies keep that value, because ?? replaces only a missing one.
  return { bestPromo: maxDiscountPromo, promoUnlocked: promoUnlocked ?? unlocksPromo }
}

function tellApp({ wallet_total }: OrderRecord, specialInstructions: string) {
  // A missing or empty wallet total becomes 0, and both wallet fields of the app get the same
  // number.
  const available = wallet_total || 0
  const walletApiDetailsResponse = { ...getAppState().walletApiDetailsResponse, available }
  sendActions([
    { type: UPDATE_WALLET_API_DETAILS_RESPONSE, walletApiDetailsResponse },
    { type: UPDATE_BV_COINS_VALUE, bvCoinsValue: available },
    { type: UPDATE_SPECIAL_INSTRUCTIONS, specialInstructions },
  ])
}

/** A type that has closed meanwhile gives way to the first open one. The customer is told, also when there is none. */
function followOrderTypes(cart: Cart, order: OrderRecord, sentType: number) {
  const orderTypeList = reuseIfEqual(getAppState().orderTypeList, buildOrderTypeList(order))
  // In-car, once declined, counts as closed for this cart only; the list sent to the app keeps its
  // real status.
  const orderTypes = orderTypeList.map(entry =>
    cart.hasDeclinedInCar && entry.orderType === ORDER_TYPES.IN_CAR ? { ...entry, status: 0 } : entry,
  )
  cart.set({ orderTypes })
  const actions: AppAction[] = [{ type: UPDATE_ORDER_TYPE_LIST, orderTypeList }]
  const open = orderTypes.filter(({ status }) => isOn(status))
  // The type that was sent is checked, as the reply answers that one and the cart may have been
  // switched since. With -1 no type is checked.
  if (sentType === -1 || open.some(({ orderType }) => orderType === sentType)) return sendActions(actions)

  actions.push({ type: UPDATE_REFRESH_HOME, refreshHome: true })
  // With no open type there is nothing to switch to, so the cart keeps its type and opens the
  // sheet.
  if (!open.length) {
    sendActions(actions)
    return cart.set({ overlay: { kind: 'orderType' } })
  }
  const [{ orderType }] = open
  sendActions(actions)
  void chooseOrderType(orderType)
  // Told before the cart is changed, because the message needs the former type as well as the new
  // one.
  notifyTypeChange(cart, cart.state.orderType, orderType)
  if (orderType !== cart.state.orderType) cart.set({ orderType })
  if (orderType === ORDER_TYPES.IN_CAR) forceInCar(cart)
}

function reportCheckout(order: OrderRecord, lines: OrderItemDetail[]) {
  const { currentStoreData: outlet } = getAppState()
  const { orderId, code = '', totalAmt } = order
  // Slot and address are reported only when the order has them, the address for delivery alone.
  // The checkout itself is reported with each reply that has lines, as long as an outlet is
  // chosen.
  if (order.slotId) fbAddSlotInfoEvent(orderId, code, totalAmt, lines)
  if (sameId(order.orderType, ORDER_TYPES.DELIVERY) && order.deliveryAddressId)
    fbAddShippingInfoEvent(orderId, code, totalAmt, lines)
  if (outlet) fbInitiateCheckoutEvent(orderId, code, totalAmt, outlet.id, outlet.locality, outlet.city, lines)
}
