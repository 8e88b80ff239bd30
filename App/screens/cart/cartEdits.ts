import { Screens } from '../../config/Screens'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showToast } from '../../platform/toasts'
import { type PlatformReply, type Loose, sameId } from '../../records/readers'
import type { StoreData } from '../../records/outlet'
import type { UserData } from '../../records/user'
import {
  API_CALL_TYPE,
  GET_APPLY_PROMO_API,
  GET_APPLY_WALLET_API,
  GET_CART_SLOT_API,
  GET_SET_CAR_NUMBER_API,
  GET_UPDATE_GIFT_DETAILS_API,
} from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { removeWallet } from '../../services/cart/cartCoins'
import { getUserData } from '../../services/storage/storageHelpers'
import { fixDecimalPoints, isValidNumber } from '../../services/texts/commonUtils'
import { changeCart, refreshCart, reloadCart, whileAtWork } from './cartRequest'
import { type Cart, linesOf, orderOf } from './cartState'
import { CHOSEN_SOON, NO_SLOT, SOON } from './slotRules'

type Facts = { user: Partial<UserData>; outletId: StoreData['id']; orderId: Loose }
type EditReply = PlatformReply & { value?: Loose; discount_type?: Loose; display_msg?: string }

/**
 * Sends one edit of the order when its turn comes. Without an answer the cart stays as it was, and once it has been
 * left nobody needs the answer.
 */
async function sendEdit(
  cart: Cart,
  address: (facts: Facts) => string,
  fields?: (facts: Facts) => Record<string, Loose>,
): Promise<EditReply | undefined> {
  let reply: EditReply | undefined
  cart.set({ isBusy: true })
  await changeCart(cart, async () => {
    const { currentStoreData: outlet } = getAppState()
    const user = (await getUserData()) ?? {}
    const facts = { user, outletId: outlet ? outlet.id : '', orderId: orderOf(cart.state).orderId }
    const method = fields ? API_CALL_TYPE.POST_CALL : API_CALL_TYPE.GET_CALL
    const form = new FormData()
    for (const [name, value] of Object.entries(fields?.(facts) ?? {})) form.append(name, String(value ?? ''))
    await makeApiCall<EditReply>(method, address(facts), answer => (reply = answer), null, form)
  })
  return cart.isOpen ? reply : undefined
}

/** The slot sheet stays until the platform has said something. */
export async function submitSlot(cart: Cart, slotId: string, date: string) {
  if (cart.state.isBusy) return
  const isSoon = slotId === CHOSEN_SOON
  if (!isSoon && (!date || slotId === NO_SLOT)) return showToast('Please select available slots')
  const reply = await sendEdit(cart, ({ user, outletId, orderId }) =>
    GET_CART_SLOT_API(
      user.contactId,
      user.contactMappingId,
      outletId,
      user.token,
      cart.oldOrderId ? '' : orderId,
      isSoon ? SOON : date,
      isSoon ? SOON : slotId,
    ),
  )
  if (!reply?.msg) return
  if (sameId(reply.status, 0)) showToast(reply.msg)
  cart.set({ overlay: undefined })
  await reloadCart(cart)
}

export const openPromoList = (cart: Cart) =>
  NavigationService.navigate(Screens.PromoScreen, {
    source: 'Cart',
    promos: getAppState().promosList,
    orderDetails: orderOf(cart.state),
    orderItemDetails: linesOf(cart.state),
    onPromoSelect: () => void reloadCart(cart),
    onRefreshCart: () => refreshCart(cart),
  })

const promoAddress =
  (action: '0' | '1', code = '') =>
  ({ user, outletId, orderId }: Facts) =>
    GET_APPLY_PROMO_API(
      action,
      user.contactId,
      user.contactMappingId,
      outletId,
      user.token,
      orderId,
      encodeURIComponent(code),
    )

export async function applyBestPromo(cart: Cart) {
  const { bestPromo } = cart.state
  const reply = await sendEdit(cart, promoAddress('1', bestPromo?.code))
  if (!reply) return
  if (!sameId(reply.status, 1)) return refuse(cart, reply)
  const isPercent = ['1', '9'].includes(String(bestPromo?.discount_type))
  const expected = isPercent ? fixDecimalPoints(bestPromo?.discount) : bestPromo?.discount
  NavigationService.navigate(Screens.PromoSuccessScreen, {
    source: 'Cart',
    appliedPromo: bestPromo,
    discountType: isValidNumber(reply.discount_type) ? reply.discount_type : undefined,
    discount: reply.value ?? expected,
    onRefreshCart: () => refreshCart(cart),
  })
}

/** Takes off the code that the order has, whichever would be the best one. */
export async function removePromo(cart: Cart) {
  const reply = await sendEdit(cart, promoAddress('0', orderOf(cart.state).code))
  if (!reply) return
  if (!sameId(reply.status, 1)) return refuse(cart, reply)
  refreshCart(cart)
}

function refuse(cart: Cart, reply: PlatformReply) {
  if (sameId(reply.status, 0)) cart.set({ overlay: { kind: 'refusal', reply } })
}

/** How long the coins are celebrated before the cart shows them. */
const CELEBRATED_FOR = 2000

export async function applyCoins(cart: Cart) {
  const reply = await sendEdit(cart, ({ user, outletId, orderId }) =>
    GET_APPLY_WALLET_API(outletId, user.contactMappingId, user.token, orderId, user.id, user.phone),
  )
  if (!reply) return
  // The number only: the text "1" is no success here.
  if (reply.status !== 1) return refuse(cart, reply)
  cart.set({ walletReply: reply, overlay: { kind: 'walletApplied' } })
  setTimeout(() => {
    if (cart.state.overlay?.kind === 'walletApplied') cart.set({ overlay: undefined })
    if (!cart.isOpen) return
    void reloadCart(cart)
    cart.scrollTo(0)
  }, CELEBRATED_FOR)
}

export async function removeCoins(cart: Cart) {
  const { currentStoreData: outlet } = getAppState()
  cart.set({ isBusy: true })
  let isAnswered = false
  const onReply = ({ msg }: PlatformReply) => {
    isAnswered = true
    if (msg) showToast(msg)
  }
  const order = { businessId: outlet ? outlet.id : '', orderId: orderOf(cart.state).orderId }
  await whileAtWork(cart, () => removeWallet(order, onReply, () => {}))
  cart.isPriced = false
  if (isAnswered) await reloadCart(cart)
}

export async function setCarNumber(cart: Cart, carNumber: string) {
  cart.set({ overlay: undefined })
  const reply = await sendEdit(cart, ({ user, outletId, orderId }) =>
    GET_SET_CAR_NUMBER_API(
      outletId,
      user.contactId,
      user.contactMappingId,
      user.token,
      encodeURIComponent(carNumber),
      orderId,
    ),
  )
  if (!reply) return
  if (sameId(reply.status, 0) && reply.msg) showToast(reply.msg)
  await reloadCart(cart)
}

export type GiftDetails = {
  userNameForGift: string
  userNameFromGift: string
  mobileNumberForGift: string
  giftComments: string
  /** "1" saves the details, "0" takes the gift off the order. */
  giftStatus: '0' | '1'
}

export async function updateGiftDetails(cart: Cart, details: GiftDetails) {
  cart.set({ overlay: undefined, isGiftLoading: true })
  const reply = await sendEdit(cart, GET_UPDATE_GIFT_DETAILS_API, ({ user, outletId, orderId }) => ({
    contactMappingId: user.contactMappingId,
    businessId: outletId,
    orderId,
    gift_status: details.giftStatus,
    gift_to: details.userNameForGift,
    gift_from: details.userNameFromGift,
    contact_number: details.mobileNumberForGift,
    gift_message: details.giftComments,
  }))
  if (!reply) return
  const isSaved = sameId(reply.status, 1)
  if (!isSaved) showToast(reply.msg || 'Something went wrong')
  refreshCart(cart, { playsGift: isSaved && details.giftStatus === '1' })
}
