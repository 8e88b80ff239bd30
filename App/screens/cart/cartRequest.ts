import { DEFAULT_CART_ITEMS_JSON, ORDER_TYPES } from '../../config/brand'
import { qrBasedDineInSelectionFlow } from '../../config/flags'
import { isBrowser } from '../../platform/phoneOs'
import { showFailure } from '../../platform/toasts'
import type { CartLine, CartResponse } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import { API_CALL_TYPE, GET_CART_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { queueOrderChange, newestOnly, stillCurrent } from '../../services/api/replyGuards'
import { type CartChange, cartForm } from '../../services/cart/cartForm'
import { getCartJson } from '../../services/cart/cartHelpers'
import { takeStoredLines } from '../../services/cart/cartLines'
import { inCarPlace } from '../../services/cart/inCarPlace'
import {
  isServerCartKnown,
  linesToSend,
  serverCart,
  ensureServerCartKnown,
  unsentLines,
} from '../../services/cart/serverCart'
import { NO_TABLE } from '../../services/outlets/tableCheck'
import { getTableData } from '../../services/storage/storageHelpers'
import { isValidNumber } from '../../services/texts/commonUtils'
import { isAlike } from './cartLineGroups'
import { type Cart, linesOf, type ReloadOptions } from './cartState'
import { restoreInstructions } from './instructions'

type CartRequest = ReloadOptions & {
  action: CartChange['action']
  /** The line that an edit is about */
  line?: OrderItemDetail
  /** Plays the promo animation when this edit has lifted the cart over the promo's minimum. */
  unlocksPromo?: boolean
}

/** One count for all cart screens, since they show the same order. */
const startRequest = newestOnly()

const atRest = {
  isLoading: false,
  isBusy: false,
  isPromoLoading: false,
  isAddressLoading: false,
  isGiftLoading: false,
}

/** Whatever the cart shows of being at work stays until this work, and all other, is over. */
export async function trackPending<Result>(cart: Cart, work: () => Promise<Result>): Promise<Result> {
  cart.pendingCount++
  try {
    return await work()
  } finally {
    cart.pendingCount--
    if (cart.pendingCount === 0) cart.set(atRest)
  }
}

/** Does this piece of work on the order when its turn comes. What is shown counts again when the cart has been read. */
export const changeCart = (cart: Cart, work: () => Promise<void>): Promise<void> =>
  trackPending(cart, () =>
    queueOrderChange(() => {
      cart.isPriced = false
      return work()
    }),
  )

/** Has the platform price the cart again, with whatever the phone has put into it since. */
export function reloadCart(cart: Cart, options: ReloadOptions = {}): Promise<void> {
  cart.set({ isLoading: true })
  const next = cart.nextReload
  if (next) {
    const isQuiet = next.options.isQuiet && options.isQuiet
    Object.assign(next.options, options, { isQuiet })
    return next.done
  }
  const wanted = { ...options }
  const done = changeCart(cart, () => {
    cart.nextReload = undefined
    return repriceCart(cart, { ...wanted, action: actionOfReload(cart) })
  })
  cart.nextReload = { options: wanted, done }
  return done
}

function actionOfReload({ route, oldOrderId }: Cart): CartChange['action'] {
  if (route.isReadOnly) return 'view'
  return oldOrderId ? 'reorder' : 'add'
}

/**
 * Screens that come back to the cart, and suggestions added to it, let what they changed settle first. The cart is at
 * work from the start, since nobody must pay what it still shows.
 */
export function refreshCart(cart: Cart, options: ReloadOptions = {}) {
  cart.set({ isLoading: true })
  void trackPending(cart, async () => {
    await new Promise(resolve => setTimeout(resolve, 500))
    if (!cart.isOpen) return
    cart.scrollTo(0)
    await reloadCart(cart, options)
  })
}

/** The same for changes of the codes and coins: until the cart has come back, the old offers aren't shown again. */
export function refreshOffers(cart: Cart) {
  cart.set({ isPromoLoading: true })
  refreshCart(cart)
}

/** One unit more or less of a line, or all of it. */
export function editLine(cart: Cart, request: CartRequest): Promise<void> {
  cart.set({ isBusy: true })
  return changeCart(cart, async () => {
    const { action, line } = request
    if (!isServerCartKnown()) {
      const shown = unitsLike(cart, line)
      await repriceCart(cart, { action: 'add' })
      // A lost answer may have been to the same press: the customer sees what has become of it, and goes on from there.
      if (!isServerCartKnown() || unitsLike(cart, line) !== shown) return
    }
    const unitsOf = (line?: OrderItemDetail) => wholeNumber(currentLine(cart, line)?.qty)
    const before = unitsOf(line)
    await send(cart, request)
    // Browsers send a request again by themselves when its connection breaks. One press takes one unit out of a pack.
    if (action !== 'update' || !isOn(line?.package_item)) return
    for (let surplus = unitsOf(line) - before - 1; surplus > 0; surplus--)
      await send(cart, { action: 'delete', line: currentLine(cart, line) })
  })
}

const unitsLike = ({ state }: Cart, line?: OrderItemDetail) =>
  wholeNumber(state.items.find(other => line && isAlike(other, line))?.qty)

/** A line loses its name with its first unit, but a pack has only one. */
const currentLine = ({ state }: Cart, line?: OrderItemDetail) =>
  linesOf(state).find(({ packageId }) => sameId(packageId, line?.packageId))

/** Units of a pack are asked for by their purchase; the platform never adds them. */
function packEntry({ itemId, parentId, iParentId, packageId }: OrderItemDetail): string {
  const pack = { parentItemId: '0', package_item: '1', packageId }
  const isSize = isValidNumber(iParentId)
  return getCartJson([{ itemId: isSize ? parentId : itemId, ...pack, subItems: isSize ? [{ itemId, ...pack }] : [] }])
}

/** The table as it was chosen last, here or on another screen. */
async function readTable(cart: Cart): Promise<{ tableId?: Loose }> {
  const table = await getTableData()
  const hasNone = sameId(table?.tableNumber, NO_TABLE)
  if (table) {
    const tableNumber = hasNone ? '' : String(table.tableNumber ?? '')
    cart.set({ tableNumber, withoutTable: hasNone || (cart.state.withoutTable && !tableNumber) })
  }
  const { orderType, tableNumber, withoutTable } = cart.state
  const sitsAtTable = orderType === ORDER_TYPES.DINEIN && qrBasedDineInSelectionFlow && !(withoutTable && hasNone)
  return sitsAtTable ? { tableId: tableNumber } : {}
}

/** Something that can be shown: a cart, or the word that there is none. */
const isReadable = (reply: CartResponse | null) =>
  sameId(reply?.status, 0) || isOn(reply?.force_logout) || Boolean(reply?.rows?.orderDetails?.[0])

/** What travels as `cart`: lines that are new, the pack that an edit is about, and nothing with other edits. */
function cartField(line: OrderItemDetail | undefined, sent: CartLine[]): string | null {
  if (line) return isOn(line.package_item) ? packEntry(line) : null
  return sent.length ? getCartJson(sent) : DEFAULT_CART_ITEMS_JSON
}

/** Sends whatever the platform doesn't have yet. What it may have is asked for first, and shown if that was all. */
async function repriceCart(cart: Cart, request: CartRequest) {
  if (request.action === 'view') return void (await send(cart, request))
  // Another tab may have sent the same lines a moment ago.
  if (isBrowser) await takeStoredLines()
  // An order that is repeated takes the place of the cart, whatever that is by now.
  if (request.action === 'add' && !isServerCartKnown()) {
    const isSettled = await ensureServerCartKnown(() => send(cart, request))
    if (!isSettled || !unsentLines().length) return
  }
  await send(cart, request, await linesToSend())
}

/** True once the cart has come back and is shown. */
async function send(cart: Cart, request: CartRequest, sent: CartLine[] = []): Promise<boolean> {
  const { action, line, orderType, unlocksPromo, playsGift, isQuiet } = request
  const isNewest = startRequest()
  const isCurrent = stillCurrent()
  await restoreInstructions()
  const table = await readTable(cart)
  const sentType = orderType ?? cart.state.orderType
  const form = await cartForm({
    action,
    itemId: line?.orderItemId,
    cart: cartField(line, sent),
    orderId: cart.oldOrderId ? '' : action === 'view' ? cart.route.orderId : '',
    orderType: sentType,
    oldOrderId: cart.oldOrderId,
    ...(sentType === ORDER_TYPES.IN_CAR && inCarPlace),
    ...table,
  })
  let wasAnswered = false
  let isShown = false
  const apply = (reply: CartResponse) => {
    wasAnswered = !isCurrent() || isReadable(reply)
    if (!wasAnswered || !isCurrent()) return
    isShown = isNewest()
    if (isShown) cart.takeOver(reply, { action, sent, sentType, unlocksPromo, playsGift })
    // Others didn't wait for this answer: what they brought may lack what this request has done.
    else void reloadCart(cart, { isQuiet: true })
  }
  if (action !== 'view') serverCart.isKnown = false
  await makeApiCall(API_CALL_TYPE.POST_CALL, GET_CART_API(), apply, () => {}, form)
  if (wasAnswered) return isShown
  // Without an answer the line is still there, and can be made smaller again.
  cart.deletedItemId = ''
  // A cart that has never been read says so itself.
  if (cart.isOpen && cart.state.rows && !isQuiet) showFailure()
  return false
}
