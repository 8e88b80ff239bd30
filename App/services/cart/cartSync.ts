import { ORDER_TYPES } from '../../config/brand'
import { qrBasedDineInSelectionFlow } from '../../config/flags'
import { UPDATE_FORCE_LOGOUT } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { createStore, useStore } from '../../core/store'
import { withTabLock } from '../../platform/otherTabs'
import { isBrowser } from '../../platform/phoneOs'
import { showFailure } from '../../platform/toasts'
import type { CartLine, CartResponse } from '../../records/cart'
import type { OrderItemDetail, OrderRecord } from '../../records/order'
import { isOn, type Loose, sameId, type ServerReply } from '../../records/readers'
import { GET_CART_API } from '../api/ApiUrls'
import { delay, fetchReply } from '../api/fetchReply'
import { createQueue, stillCurrent } from '../api/replyGuards'
import { NO_TABLE, readTable } from '../outlets/tableCheck'
import { fetchOrder } from '../orders/orderView'
import { askAboutMissingOrder } from '../payments/followOrder'
import { CHECKING_TEXT, findCartLock, type OrderLock, unlockOrder } from '../payments/orderLock'
import { getOrderType, getUserData } from '../storage/storageHelpers'
import { setShownTotal } from '../storage/storedLists'
import { isValidVal } from '../texts/commonUtils'
import { timeSince } from '../texts/dateHelpers'
import { type CartChange, cartForm } from './cartForm'
import { getCartJson } from './cartHelpers'
import { choicesOf, replaceLines, takeStoredLines } from './cartLines'
import { mergeServerPacks } from './cartPacks'
import { inCarPosition } from './inCarPosition'
import { areAddedTwice, mergeLines } from './mergeLines'

// The server keeps one open order for each customer and outlet. The device has a copy of it, and lines that haven't
// been sent yet. Requests get lost or arrive late, and other tabs and phones change the same order. Therefore
// everything that changes the order goes through this module.

type CartSync = {
  /** The latest reply about the open order, and what was asked for */
  reply?: CartResponse
  action?: CartChange['action']
  /** Set if that order is locked */
  lock?: OrderLock
  updatedAt: number
  /** How many changes this device had sent by then. If that is the same for two replies, others made the difference. */
  sentChanges: number
  /** The server's order may differ from the latest reply: a request is pending or lost, or another tab changed it. */
  isStale: boolean
  /** The number of changes that wait or are pending */
  pending: number
  /** The quantity that the customer has asked for, by stepper, until the server has it */
  targets: Record<string, number>
  /** The stepper whose request was lost, until the next reply: the request may still arrive. */
  lostStepper?: string
}
export const cartSync = createStore<CartSync>({
  updatedAt: 0,
  sentChanges: 0,
  isStale: false,
  pending: 0,
  targets: {},
})
let sentChanges = 0

export const markStale = () => cartSync.set({ isStale: true })

const unsentLines = (): CartLine[] => getAppState().addedMenuItems.filter(line => !line.isItemAddedToCart)
const hasNewLines = () => unsentLines().length > 0
const hasUnansweredLines = () => unsentLines().some(({ sentAt }) => sentAt)
const isInDoubt = () => cartSync.state.isStale || hasUnansweredLines()

/** Returns true if the customer would pay for what the latest reply says. */
export const isCartCurrent = (): boolean => cartSync.state.pending === 0 && !isInDoubt() && !hasNewLines()

/** Returns the time (ms) since the latest reply. Other phones may have changed the order since then. */
export const cartAge = (): number => timeSince(cartSync.state.updatedAt)
/** An older reply counts as out of date. */
export const FRESH_MS = 5000

const currentOrder = (): OrderRecord | undefined => cartSync.state.reply?.rows?.orderDetails?.[0]
export const currentOrderLines = (): OrderItemDetail[] => cartSync.state.reply?.rows?.orderItemDetails ?? []

/** Counts work that can change what is paid or where the order goes. The cart isn't current until it ends. */
export async function trackPending<Result>(work: () => Promise<Result>): Promise<Result> {
  cartSync.set({ pending: cartSync.state.pending + 1 })
  try {
    return await work()
  } finally {
    cartSync.set({ pending: cartSync.state.pending - 1 })
  }
}

const enqueue = createQueue()
/**
 * Runs one change of the order after the other, across browser tabs. A change that waits for another one never ends.
 */
export const queueOrderChange = <Result>(work: () => Promise<Result>): Promise<Result> =>
  trackPending(() => enqueue(() => withTabLock(work)))

type OrderRequest = Pick<CartChange, 'action' | 'itemId' | 'cart' | 'orderId' | 'oldOrderId'>

/** Requests that only read an order also change its type and table, so a locked order needs its own. */
async function orderForm(request: OrderRequest, lock?: OrderLock): Promise<FormData> {
  const chosenType = await getOrderType()
  const chosenTable = await readTable()
  const orderType = lock ? lock.orderType : chosenType
  const table = lock ? lock.tableNo || NO_TABLE : chosenTable.tableNumber
  const isAtTable = sameId(orderType, ORDER_TYPES.DINEIN) && qrBasedDineInSelectionFlow && !sameId(table, NO_TABLE)
  return cartForm({
    ...request,
    orderType,
    ...(sameId(orderType, ORDER_TYPES.IN_CAR) && inCarPosition),
    ...(isAtTable && { tableNumber: table ?? '' }),
  })
}

const lockedReply: ServerReply = { status: 0, msg: CHECKING_TEXT }

/**
 * Status 0 means that the outlet has no open order, but a busy server may send it, too. Returns false if the order that
 * the device knows is still open there.
 */
async function isOrderGone(lock?: OrderLock): Promise<boolean> {
  // The customer can go to another outlet before the reply.
  const { addedMenuItems, currentStoreData: outlet } = getAppState()
  const known = lock ?? addedMenuItems.find(({ isItemAddedToCart }) => isItemAddedToCart)
  if (!known) return true
  const reply = await fetchOrder({ orderId: known.orderId })
  const { orderDetails: [order] = [], orderItemDetails: lines = [] } = reply?.rows ?? {}
  // Another refusal doesn't end a lock: the order could be paid twice.
  if (!reply || (lock && !order)) return false
  return !lines.length || isValidVal(order?.invoicedAt) || !sameId(order?.businessId, outlet && outlet.id)
}

/** The lines of any other order than this one leave the device. The customer must learn why. */
function explainMissingLines(orderId: Loose, lock?: OrderLock) {
  const { addedMenuItems, currentStoreData: outlet } = getAppState()
  const missing = addedMenuItems.find(line => line.isItemAddedToCart && !sameId(line.orderId, orderId))
  if (!missing) return
  const paid = lock ?? { orderId: missing.orderId, businessId: outlet ? outlet.id : '' }
  void askAboutMissingOrder(paid, lock !== undefined)
}

/**
 * Sends a request and stores the order of its reply. The order stays stale after a refusal, and if there was no reply.
 */
async function requestOrder(request: OrderRequest, lines: CartLine[] = []): Promise<CartResponse | undefined> {
  const isCurrent = stillCurrent()
  const onlyReads = request.action === 'add' && !request.cart
  const lock = await findCartLock()
  if (lock && !onlyReads) return lockedReply
  const form = await orderForm(request, lock)
  if (!onlyReads) sentChanges++
  markStale()
  // The customer may have signed out while the request was waiting.
  const user = await getUserData()
  if (!user?.token) return undefined
  const reply = await fetchReply<CartResponse>(GET_CART_API(), form)
  if (!reply || !isCurrent()) return undefined
  if (isOn(reply.force_logout)) dispatchAction({ type: UPDATE_FORCE_LOGOUT, forceLogout: true })

  const order = reply.rows?.orderDetails?.[0]
  // Status 0 means "no order" in reply to a request that only reads, and a refusal in reply to others.
  const hasNoOrder = !order && sameId(reply.status, 0) && onlyReads
  const isGone = await (hasNoOrder && isOrderGone(lock))
  if (!order && !isGone) return reply
  // The locked order has been placed, or another phone has emptied it.
  const isLocked = lock && sameId(order?.orderId, lock.orderId)
  if (lock && !isLocked) await unlockOrder(lock)
  if (!isCurrent()) return undefined
  explainMissingLines(order?.orderId, lock)
  if (order) void setShownTotal({ orderId: order.orderId, total: order.totalAmt })
  const entries = reply.rows?.orderItemDetails ?? []
  void replaceLines(mergeLines(getAppState().addedMenuItems, entries, order?.orderId, lines))
  mergeServerPacks(entries, order?.orderId)
  const { action } = request
  cartSync.set({
    reply,
    action,
    lock: isLocked ? lock : undefined,
    updatedAt: Date.now(),
    sentChanges,
    isStale: false,
    lostStepper: undefined,
  })
  return reply
}

/** Reloads the order until no lost request is in doubt. Returns false if the server can't be reached. */
async function reloadOrder(): Promise<boolean> {
  for (;;) {
    await requestOrder({ action: 'add' })
    if (cartSync.state.isStale) return false
    if (!hasUnansweredLines()) return true
    await delay(1000)
  }
}

/** Marks lines before they are sent, also in storage: after a restart it is then clear that they are in doubt. */
async function markAsSent(lines: CartLine[]): Promise<CartLine[]> {
  const sentAt = Date.now()
  const { addedMenuItems } = getAppState()
  await replaceLines(addedMenuItems.map(line => (lines.includes(line) ? { ...line, sentAt } : line)))
  return unsentLines().filter(line => line.sentAt === sentAt)
}

export type RefusedLine = { line: CartLine; reason?: string }
type SyncResult = {
  isDone: boolean
  refusal?: ServerReply
  /** New lines that the server doesn't take. They stay on the device until the customer has been told. */
  refusedLines?: RefusedLine[]
  /** New lines that the server seems to have added twice. Another phone can have added the same ones. */
  doubledLines?: CartLine[]
}
type Sync = { sendsLines: boolean; oldOrderId?: Loose }
let nextSync: (Sync & { result: Promise<SyncResult> }) | undefined

/** If a call still waits for its turn, later calls share its result. */
function requestSync({ sendsLines, oldOrderId }: Sync): Promise<SyncResult> {
  if (nextSync) {
    nextSync.sendsLines ||= sendsLines
    nextSync.oldOrderId = oldOrderId || nextSync.oldOrderId
    return nextSync.result
  }
  const sync: Sync = { sendsLines, oldOrderId }
  const result = queueOrderChange(async () => {
    nextSync = undefined
    if (sync.sendsLines) return sendNewLines(sync.oldOrderId)
    const isDone = await (!isInDoubt() || reloadOrder())
    return { isDone }
  })
  nextSync = Object.assign(sync, { result })
  return result
}

/** Sends the new lines, or replaces the cart by the items of an old order. Without new lines it loads the order. */
export const syncCart = (oldOrderId?: Loose) => requestSync({ sendsLines: true, oldOrderId })

/** For a new outlet or customer: the server may already have an order for them. */
export function loadCart(): Promise<SyncResult> {
  markStale()
  return requestSync({ sendsLines: false })
}

async function sendNewLines(oldOrderId: Loose): Promise<SyncResult> {
  // Another tab may have sent the same lines a moment ago.
  if (isBrowser) await takeStoredLines()
  // "Reorder" replaces the open order, which may be locked.
  const isKnown = await (!oldOrderId || !isInDoubt() || reloadOrder())
  if (!isKnown) return { isDone: false }
  const lock = await findCartLock()
  if (lock) {
    // New lines stay on the device: they belong to the next order.
    const isDone = await reloadOrder()
    return { isDone, ...(oldOrderId && { refusal: lockedReply }) }
  }
  if (oldOrderId) return repeatOldOrder(oldOrderId)
  const result = await sendLines(unsentLines)
  return result.refusal && result.lines?.length ? sendOneByOne(result) : result
}

/** Replaces the open order and the new lines by the items of an old order. If that fails, nothing is lost. */
async function repeatOldOrder(oldOrderId: Loose): Promise<SyncResult> {
  const replaced = unsentLines()
  const send = () => requestOrder({ action: 'reorder', oldOrderId })
  // Don't look for a lost request: the previous cart would pass for its result. Repeating it does no harm.
  const reply = (await send()) ?? (await send())
  if (!cartSync.state.isStale) {
    void replaceLines(getAppState().addedMenuItems.filter(line => !replaced.includes(line)))
    return { isDone: true }
  }
  if (!sameId(reply?.status, 0)) return { isDone: false }
  const { isDone } = await sendNewLines(undefined)
  return { isDone, refusal: reply }
}

/** `lines` are those that were refused. */
type SendResult = Omit<SyncResult, 'refusedLines'> & { lines?: CartLine[] }

/** Sends the chosen lines. If the reply is lost, it sends those that the server then lacks once more. */
async function sendLines(choose: () => CartLine[]): Promise<SendResult> {
  const { addedMenuItems: before } = getAppState()
  let lines: CartLine[] = []
  const finish = () => {
    const isDoubled = areAddedTwice(lines, before, getAppState().addedMenuItems)
    return { isDone: true, ...(isDoubled && { doubledLines: lines }) }
  }
  for (let attempt = 0; attempt < 2; attempt++) {
    if (isInDoubt()) {
      const isReloaded = await reloadOrder()
      if (!isReloaded) return { isDone: false }
      if (!choose().length) return finish()
    }
    lines = await markAsSent(choose())
    const cart = lines.length ? getCartJson(lines) : undefined
    const reply = await requestOrder({ action: 'add', cart }, lines)
    if (!cartSync.state.isStale) return finish()
    if (sameId(reply?.status, 0)) return handleRefusal(reply!, lines)
    if (reply) break
  }
  return { isDone: false }
}

/** Keeps the refused lines on the device as new ones. */
async function handleRefusal(refusal: ServerReply, lines: CartLine[]): Promise<SendResult> {
  // Before the lines count as new: if the browser has repeated the request, the first one may have worked.
  await requestOrder({ action: 'add' })
  const isRefused = ({ sentAt }: CartLine) => sentAt !== undefined && sentAt === lines[0]?.sentAt
  void replaceLines(getAppState().addedMenuItems.map(line => (isRefused(line) ? { ...line, sentAt: undefined } : line)))
  return { isDone: !cartSync.state.isStale, refusal, lines }
}

/** The server refuses a request as a whole. This finds the lines that it doesn't take, and adds the others. */
async function sendOneByOne({ refusal, lines = [] }: SendResult): Promise<SyncResult> {
  const reasons = new Map<string, string | undefined>()
  const keyOf = (line: CartLine) => `${line.itemId} ${choicesOf(line)}`
  const nextLine = () =>
    unsentLines()
      .filter(line => !reasons.has(keyOf(line)))
      .slice(0, 1)
  if (lines.length === 1) reasons.set(keyOf(lines[0]), refusal?.msg)
  while (nextLine().length) {
    const result = await sendLines(nextLine)
    if (result.refusal) reasons.set(keyOf(result.lines![0]), result.refusal.msg)
    else if (!result.isDone) return { isDone: false }
  }
  const refusedLines = unsentLines().map(line => ({ line, reason: reasons.get(keyOf(line)) }))
  return { isDone: !cartSync.state.isStale, ...(refusedLines.length && { refusal, refusedLines }) }
}

type Units = {
  /** Returns how many units the server has. */
  count: () => number
  /** Returns the request for one unit more or less. Undefined if there is no such line. */
  requestFor: (isMore: boolean) => OrderRequest | undefined
}

/**
 * Adds or removes units. Presses on the same stepper add up; requests follow until the server has that quantity. What
 * others add or remove meanwhile stays. Returns false if that failed: the customer then has been told.
 */
export function changeUnits(stepper: string, by: number, units: Units): Promise<boolean> {
  const { [stepper]: target } = cartSync.state.targets
  const isRunning = target !== undefined
  const shown = units.count()
  setTarget(stepper, Math.max(0, (target ?? shown) + by))
  if (isRunning) return runningSteppers.get(stepper)!
  const result = queueOrderChange(() => reachTarget(stepper, units, shown).finally(() => setTarget(stepper, undefined)))
  runningSteppers.set(stepper, result)
  return result
}

/** Returns undefined if the server already has the quantity that was asked for. */
export const useTarget = (stepper: string): number | undefined => useStore(cartSync, ({ targets }) => targets[stepper])

const runningSteppers = new Map<string, Promise<boolean>>()

function setTarget(stepper: string, target: number | undefined) {
  const { [stepper]: _, ...others } = cartSync.state.targets
  cartSync.set({ targets: target === undefined ? others : { ...others, [stepper]: target } })
}

/** Returns how much of a change our own request has made. Others have made the rest. */
function ownPart(change: number, step: number, isRefused: boolean): number {
  // Browsers repeat a request if the connection breaks: the next round undoes the second one.
  if (change === 2 * step) return change
  return isRefused && change !== step ? 0 : step
}

/** `known` is the quantity that the customer saw, and later the one that follows from our own requests. */
async function reachTarget(stepper: string, { count, requestFor }: Units, known: number): Promise<boolean> {
  const isCurrent = stillCurrent()
  const target = () => cartSync.state.targets[stepper]
  function fail(message?: string) {
    if (isCurrent()) showFailure(message)
    return false
  }
  while (isCurrent()) {
    // Others have changed the quantity since then: the target moves with it.
    setTarget(stepper, Math.max(0, target() + count() - known))
    known = count()
    if (known === target()) return true
    if (isInDoubt() || cartAge() > FRESH_MS) {
      const mayHaveArrived = cartSync.state.lostStepper === stepper
      const isReloaded = await reloadOrder()
      if (!isReloaded) return fail()
      if (mayHaveArrived) known = count()
      continue
    }
    const step = known < target() ? 1 : -1
    const request = requestFor(step > 0)
    const reply = await (request && requestOrder(request))
    const isRefused = reply !== undefined && cartSync.state.isStale
    // Neither a refusal nor a lost reply tells what the order contains now.
    if (cartSync.state.isStale) await reloadOrder()
    const change = count() - known
    if (!change) {
      // A lost request may still arrive: the next press reloads the order first.
      if (request && !reply) cartSync.set({ isStale: true, lostStepper: stepper })
      return fail(reply?.msg)
    }
    known += ownPart(change, step, isRefused)
  }
  return false
}

/**
 * Sends an edit of the order, such as a promo code, and then reloads the order. If the reply was lost, `isDone` checks
 * whether the order has the edit. Returns undefined if the edit failed.
 */
export const editOrder = <Reply extends ServerReply>(
  send: () => Promise<Reply | undefined>,
  isDone: (order: OrderRecord) => boolean = () => false,
): Promise<Reply | undefined> =>
  queueOrderChange(async () => {
    const isCurrent = stillCurrent()
    const lock = await findCartLock()
    if (lock) return lockedReply as Reply
    markStale()
    sentChanges++
    const reply = await send()
    const isReloaded = await reloadOrder()
    if (reply || !isCurrent()) return reply
    const order = currentOrder()
    if (isReloaded && order && isDone(order)) return { status: 1 } as Reply
    markStale()
    return undefined
  })
