/*
 * Sends the customer's edits of the order (slot, promo, coins, car number, gift) and brings the
 * cart up to date afterwards. Most go through sendEdit, which waits for its turn in changeCart and
 * gives undefined when the caller has nothing left to do. The callers then judge the status, each
 * by its own rule, and close their sheet, show the refusal or read the cart again. Taking coins
 * off goes through removeWallet instead, tracked as pending work.
 */
import { Screens } from '../../config/Screens'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showFailure, showToast } from '../../platform/toasts'
import { isPercent } from '../../records/cart'
import type { StoreData } from '../../records/outlet'
import { type ServerReply, type Loose, sameId } from '../../records/readers'
import type { UserData } from '../../records/user'
import {
  GET_APPLY_PROMO_API,
  GET_APPLY_WALLET_API,
  GET_CART_SLOT_API,
  GET_SET_CAR_NUMBER_API,
  GET_UPDATE_GIFT_DETAILS_API,
} from '../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../services/api/fetchReply'
import { removeWallet } from '../../services/cart/cartCoins'
import { getUserData } from '../../services/storage/storageHelpers'
import { fixDecimalPoints, isValidNumber } from '../../services/texts/commonUtils'
import { forgetCode } from './cartNotices'
import { changeCart, refreshCart, refreshOffers, reloadCart, trackPending } from './cartRequest'
import { type Cart, type CartOverlay, linesOf, orderOf } from './cartState'
import { showRefusal } from './showRefusal'
import type { GiftDetails } from './sheets/giftDetails'
import { CHOSEN_SOON, NO_SLOT, SOON } from './slotRules'

type Facts = { user: Partial<UserData>; outletId: StoreData['id']; orderId: Loose }
type EditReply = ServerReply & { value?: Loose; discount_type?: Loose; display_msg?: string }

/**
 * Sends one edit of the order when its turn comes. Without an answer the customer is told and the cart stays as it was;
 * once it has been left nobody needs the answer.
 */
async function sendEdit(
  cart: Cart,
  address: (facts: Facts) => string,
  fields?: (facts: Facts) => Record<string, Loose>,
): Promise<EditReply | undefined> {
  // Filled inside the callback, so it stays undefined when the request brings no answer.
  let reply: EditReply | undefined
  // Set before the wait for a turn, so that a second press on the slot, car or gift sheet returns
  // at once.
  cart.set({ isBusy: true })
  await changeCart(cart, async () => {
    // Outlet, user and order id are read when the turn comes, not when the button was pressed,
    // because an earlier edit may have changed the order meanwhile.
    const { currentStoreData: outlet } = getAppState()
    const user = (await getUserData()) ?? {}
    const facts = { user, outletId: outlet ? outlet.id : '', orderId: orderOf(cart.state).orderId }
    reply = await fetchReply<EditReply>(address(facts), fields && toFormData(fields(facts)))
  })
  // Checked before the failure message, so a customer who has left the cart sees no toast about
  // it.
  if (!cart.isOpen) return undefined
  if (!reply) showFailure()
  return reply
}

/** Another sheet may have taken its place. */
function closeSheet(cart: Cart, kind: CartOverlay['kind']) {
  if (cart.state.overlay?.kind === kind) cart.set({ overlay: undefined })
}

/** The slot sheet stays until the platform has said something. */
export async function submitSlot(cart: Cart, slotId: string, date: string) {
  if (cart.state.isBusy) return
  const isSoon = slotId === CHOSEN_SOON
  // A slot for later needs both a date and a real slot. The soonest one needs neither, since SOON
  // is sent in place of both.
  if (!isSoon && (!date || slotId === NO_SLOT)) return showToast('Please select available slots')
  // While cart.oldOrderId is set the order id goes out empty; applyCartReply clears that field
  // once an order has arrived.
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
  if (!reply) return
  // An answer without a message counts as a failure: the sheet stays and the cart isn't read
  // again. With a message the sheet closes, even for status 0, whose message is shown first.
  if (!reply.msg) return showFailure()
  if (sameId(reply.status, 0)) showToast(reply.msg)
  closeSheet(cart, 'slot')
  await reloadCart(cart)
}

export const openPromoList = (cart: Cart) =>
  NavigationService.navigate(Screens.PromoScreen, {
    source: 'Cart',
    promos: getAppState().promosList,
    orderDetails: orderOf(cart.state),
    orderItemDetails: linesOf(cart.state),
    onPromoSelect: () => void reloadCart(cart),
    onRefreshCart: () => refreshOffers(cart),
  })

/**
 * Gives the address builder that sendEdit calls with the facts of that moment: '1' applies the
 * code, '0' takes it off. The code is encoded because it may hold characters that have a meaning
 * in an address.
 */
const promoUrl =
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
  // Kept from before the request, so the success screen names the promo that was sent even if the
  // cart has found another best one meanwhile.
  const { bestPromo } = cart.state
  const reply = await sendEdit(cart, promoUrl('1', bestPromo?.code))
  if (!reply) return
  if (!sameId(reply.status, 1)) return showRefusal(cart, reply)
  // Only a fallback: a value in the reply wins, even 0, because ?? gives way only to null and
  // undefined.
  const expected = isPercent(bestPromo) ? fixDecimalPoints(bestPromo?.discount) : bestPromo?.discount
  NavigationService.navigate(Screens.PromoSuccessScreen, {
    source: 'Cart',
    appliedPromo: bestPromo,
    discountType: isValidNumber(reply.discount_type) ? reply.discount_type : undefined,
    discount: reply.value ?? expected,
    onRefreshCart: () => refreshOffers(cart),
  })
}

/** Takes off the code that the order has, whichever would be the best one. */
export async function removePromo(cart: Cart) {
  // The code is taken at the press, while the order id is read when the turn comes.
  const reply = await sendEdit(cart, promoUrl('0', orderOf(cart.state).code))
  if (!reply) return
  if (!sameId(reply.status, 1)) return showRefusal(cart, reply)
  forgetCode()
  refreshOffers(cart)
}

/** How long the coins are celebrated before the cart shows them. */
const CELEBRATED_FOR = 2000

export async function applyCoins(cart: Cart) {
  const reply = await sendEdit(cart, ({ user, outletId, orderId }) =>
    GET_APPLY_WALLET_API(outletId, user.contactMappingId, user.token, orderId, user.id, user.phone),
  )
  if (!reply) return
  // The number only: the text "1" is no success here.
  if (reply.status !== 1) return showRefusal(cart, reply)
  cart.set({ walletReply: reply, overlay: { kind: 'walletApplied' } })
  // After two seconds the sheet closes only if it is still the one on show. The reload and the
  // scroll to the top are left out when the cart has been left by then.
  setTimeout(() => {
    closeSheet(cart, 'walletApplied')
    if (!cart.isOpen) return
    void reloadCart(cart)
    cart.scrollTo(0)
  }, CELEBRATED_FOR)
}

export async function removeCoins(cart: Cart) {
  const { currentStoreData: outlet } = getAppState()
  cart.set({ isBusy: true })
  const order = { businessId: outlet ? outlet.id : '', orderId: orderOf(cart.state).orderId }
  const reply = await trackPending(cart, () => removeWallet(order))
  // Cleared whatever the answer, since the coins may be off even when the answer was lost. The
  // next order that applyCartReply takes over sets it again.
  cart.isPriced = false
  if (!reply) return cart.isOpen ? showFailure() : undefined
  if (reply.msg) showToast(reply.msg)
  await reloadCart(cart)
}

/** The sheet stays until the number has been taken, with what was typed into it. */
export async function setCarNumber(cart: Cart, carNumber: string) {
  if (cart.state.isBusy) return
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
  // Only status 0 is a refusal. The sheet then stays open and the cart is read again quietly;
  // otherwise the sheet closes and the reload is an ordinary one.
  const isRefused = sameId(reply.status, 0)
  if (isRefused) showFailure(reply.msg)
  else closeSheet(cart, 'car')
  await reloadCart(cart, { isQuiet: isRefused })
}

/** The form stays, with its texts, until they have been saved; the card is at work until the cart has them. */
export async function updateGiftDetails(cart: Cart, details: GiftDetails) {
  if (cart.state.isBusy) return
  cart.set({ isGiftLoading: true })
  // The outer trackPending spans both the edit and what follows it, while sendEdit inside still
  // waits for its own turn.
  await trackPending(cart, async () => {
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
    if (isSaved) {
      // The draft is dropped only once the platform has the texts; after a refusal or a lost
      // answer it is still there for the form.
      cart.giftDraft = undefined
      closeSheet(cart, 'gift')
    } else showFailure(reply.msg)
    // The gift animation is asked for only when the details were saved with the gift switched on,
    // so neither a refusal nor a removed gift plays it.
    refreshCart(cart, { playsGift: isSaved && details.giftStatus === '1', isQuiet: !isSaved })
  })
}
