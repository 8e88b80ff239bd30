import { Screens } from '../../../config/Screens'
import { getAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { showFailure, showToast } from '../../../platform/toasts'
import { isPercent } from '../../../records/cart'
import type { OrderRecord } from '../../../records/order'
import { decimal, isOn, type Loose, type ServerReply, sameId } from '../../../records/readers'
import type { UserData } from '../../../records/user'
import {
  GET_APPLY_WALLET_API,
  GET_CART_SLOT_API,
  GET_SET_CAR_NUMBER_API,
  GET_UPDATE_GIFT_DETAILS_API,
} from '../../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../../services/api/fetchReply'
import { removeWallet } from '../../../services/cart/cartCoins'
import { editOrder } from '../../../services/cart/cartSync'
import { getUserData } from '../../../services/storage/storageHelpers'
import { fixDecimalPoints, isValidNumber, mobileDigits } from '../../../services/texts/commonUtils'
import { type Cart, type CartOverlay, linesOf, orderOf } from '../cartState'
import { changePromo } from '../promos/changePromo'
import { showRefusal } from './showRefusal'
import type { GiftDetails } from '../sheets/giftDetails'
import { CHOSEN_SOON, NO_SLOT, SOON } from '../orderType/slotRules'

/**
 * Waits for an edit of the order. Returns undefined if it failed (the customer is told) or if the cart has been closed.
 */
async function finishEdit<Reply extends ServerReply>(cart: Cart, edit: Promise<Reply | undefined>) {
  cart.set({ isBusy: true })
  const reply = await edit
  if (!cart.isOpen) return undefined
  if (!reply) showFailure()
  return reply
}

type Facts = { user: Partial<UserData>; outletId: Loose; orderId: Loose }

async function orderFacts(cart: Cart): Promise<Facts> {
  const { currentStoreData: outlet } = getAppState()
  const user = (await getUserData()) ?? {}
  return { user, outletId: outlet ? outlet.id : '', orderId: orderOf(cart.state).orderId }
}

/** Does nothing if another sheet has replaced this one. */
function closeSheet(cart: Cart, kind: CartOverlay['kind']) {
  if (cart.state.overlay?.kind === kind) cart.set({ overlay: undefined })
}

/** The slot sheet stays open until the server has replied. */
export async function submitSlot(cart: Cart, slotId: string, date: string) {
  if (cart.state.isBusy) return
  const isSoon = slotId === CHOSEN_SOON
  if (!isSoon && (!date || slotId === NO_SLOT)) return showToast('Please select available slots')
  const [slotDate, id] = isSoon ? [SOON, SOON] : [date, slotId]
  const isDone = (order: OrderRecord) => sameId(order.slotId, id) && (isSoon || order.slotDate === date)
  const edit = editOrder(async () => {
    const { user, outletId, orderId } = await orderFacts(cart)
    const { contactId, contactMappingId, token } = user
    return fetchReply<ServerReply>(
      GET_CART_SLOT_API(contactId, contactMappingId, outletId, token, orderId, slotDate, id),
    )
  }, isDone)
  const reply = await finishEdit(cart, edit)
  if (!reply) return
  if (!reply.msg && !isDone(orderOf(cart.state))) return showFailure()
  if (sameId(reply.status, 0)) showToast(reply.msg)
  closeSheet(cart, 'slot')
}

export const openPromoList = (cart: Cart) =>
  NavigationService.navigate(Screens.PromoScreen, {
    source: 'Cart',
    promos: getAppState().promosList,
    orderDetails: orderOf(cart.state),
    orderItemDetails: linesOf(cart.state),
  })

export async function applyBestPromo(cart: Cart) {
  const { bestPromo } = cart.state
  const reply = await finishEdit(cart, changePromo('1', orderOf(cart.state).orderId, bestPromo?.code))
  if (!reply) return
  if (!sameId(reply.status, 1)) return showRefusal(cart, reply)
  const expected = isPercent(bestPromo) ? fixDecimalPoints(bestPromo?.discount) : bestPromo?.discount
  NavigationService.navigate(Screens.PromoSuccessScreen, {
    source: 'Cart',
    appliedPromo: bestPromo,
    discountType: isValidNumber(reply.discount_type) ? reply.discount_type : undefined,
    discount: reply.value ?? expected,
  })
}

/** Removes the order's own code, which may differ from the best one. */
export async function removePromo(cart: Cart) {
  const { orderId, code } = orderOf(cart.state)
  const reply = await finishEdit(cart, changePromo('0', orderId, code))
  if (reply && !sameId(reply.status, 1)) showRefusal(cart, reply)
}

type CoinsReply = ServerReply & { display_msg?: string }
const COINS_CELEBRATION_MS = 2000

export async function applyCoins(cart: Cart) {
  const edit = editOrder(
    async () => {
      const { user, outletId, orderId } = await orderFacts(cart)
      const { contactMappingId, token, id, phone } = user
      return fetchReply<CoinsReply>(GET_APPLY_WALLET_API(outletId, contactMappingId, token, orderId, id, phone))
    },
    order => decimal(order.wallet_amount) > 0,
  )
  const reply = await finishEdit(cart, edit)
  if (!reply) return
  // Only the number 1 means success; the text "1" is a refusal.
  if (reply.status !== 1) return showRefusal(cart, reply)
  cart.set({ walletReply: reply, overlay: { kind: 'walletApplied' } })
  setTimeout(() => {
    closeSheet(cart, 'walletApplied')
    if (cart.isOpen) cart.scrollTo(0)
  }, COINS_CELEBRATION_MS)
}

export async function removeCoins(cart: Cart) {
  const { currentStoreData: outlet } = getAppState()
  const order = { businessId: outlet ? outlet.id : '', orderId: orderOf(cart.state).orderId }
  const reply = await finishEdit(cart, removeWallet(order))
  if (reply?.msg) showToast(reply.msg)
}

/** The sheet stays open, with what was typed, until the server has taken the number. */
export async function setCarNumber(cart: Cart, carNumber: string) {
  if (cart.state.isBusy) return
  const edit = editOrder(
    async () => {
      const { user, outletId, orderId } = await orderFacts(cart)
      const { contactId, contactMappingId, token } = user
      const number = encodeURIComponent(carNumber)
      return fetchReply<ServerReply>(
        GET_SET_CAR_NUMBER_API(outletId, contactId, contactMappingId, token, number, orderId),
      )
    },
    order => order.carNumber === carNumber,
  )
  const reply = await finishEdit(cart, edit)
  if (!reply) return
  if (sameId(reply.status, 0)) showFailure(reply.msg)
  else closeSheet(cart, 'car')
}

// Forms are sent with other line breaks than they were written with.
const giftText = (...fields: Loose[]) => fields.map(field => String(field ?? '').replace(/\s+/g, ' ')).join('|')

function hasGift(order: OrderRecord, details: GiftDetails): boolean {
  const { mobileNumberForGift, userNameForGift, userNameFromGift, giftComments } = details
  return (
    isOn(order.gift_order) &&
    giftText(mobileDigits(order.gift_to_number), order.gift_to, order.gift_from, order.gift_message) ===
      giftText(mobileNumberForGift, userNameForGift, userNameFromGift, giftComments)
  )
}

/** The form stays open, with its texts, until the server has saved them. */
export async function updateGiftDetails(cart: Cart, details: GiftDetails) {
  if (cart.state.isBusy) return
  cart.set({ isGiftLoading: true })
  const edit = editOrder(
    async () => {
      const { user, outletId, orderId } = await orderFacts(cart)
      const form = toFormData({
        contactMappingId: user.contactMappingId,
        businessId: outletId,
        orderId,
        gift_status: details.giftStatus,
        gift_to: details.userNameForGift,
        gift_from: details.userNameFromGift,
        contact_number: details.mobileNumberForGift,
        gift_message: details.giftComments,
      })
      return fetchReply<ServerReply>(GET_UPDATE_GIFT_DETAILS_API(), form)
    },
    order => (details.giftStatus === '1' ? hasGift(order, details) : !isOn(order.gift_order)),
  )
  const reply = await finishEdit(cart, edit)
  if (!reply) return
  if (!sameId(reply.status, 1)) return showFailure(reply.msg)
  cart.giftDraft = undefined
  closeSheet(cart, 'gift')
  if (details.giftStatus === '1') cart.set({ playsGiftConfetti: true })
}
