import { UPDATE_FORCE_LOGOUT } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { CartLine, CartResponse } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { isOn, type Loose, sameId } from '../../records/readers'
import { GET_CART_API } from '../api/ApiUrls'
import { fetchReply, delay } from '../api/fetchReply'
import { queueOrderChange, stillCurrent } from '../api/replyGuards'
import { getOrderType } from '../storage/storageHelpers'
import { cartForm } from './cartForm'
import { buildGlobalCartData } from './cartHelpers'
import { choicesOf, replaceLines } from './cartLines'
import { mergeServerPacks } from './cartPacks'

// The platform keeps one open cart for each customer and outlet, and the phone a copy of it with the lines that are
// new. A request can be lost on its way there or on its way back, and the app can be closed in between: whoever changes
// the cart makes sure first that the phone knows what the platform has.

/** `isKnown` turns false when a change leaves the phone, and true when the platform has told what its cart has become. */
export const serverCart = { isKnown: true, heardAt: 0 }

export const unsentLines = (): CartLine[] => getAppState().addedMenuItems.filter(line => !line.isItemAddedToCart)
export const isServerCartKnown = (): boolean => serverCart.isKnown && !unsentLines().some(({ sentAt }) => sentAt)

/** The new lines, for a request. They are marked on the device before they leave it, since a restart forgets the rest. */
export async function linesToSend(): Promise<CartLine[]> {
  const sentAt = Date.now()
  const { addedMenuItems } = getAppState()
  await replaceLines(addedMenuItems.map(line => (line.isItemAddedToCart ? line : { ...line, sentAt })))
  return unsentLines().filter(line => line.sentAt === sentAt)
}

/** So long (ms) a request can still be under way at the platform, although nobody waits for its answer any more. */
const UNDER_WAY = 5000
const isLost = ({ sentAt }: CartLine) => sentAt !== undefined && Math.abs(Date.now() - sentAt) > UNDER_WAY

/** The platform's lines take the place of the phone's; what it doesn't have yet follows behind. */
export function mergeServerLines(entries: OrderItemDetail[], orderId: Loose, sent: CartLine[] = []) {
  const present = buildGlobalCartData(entries, orderId)
  const unknown = [...present]
  const takeOne = (line: CartLine) => {
    const place = unknown.findIndex(unit => sameId(unit.itemId, line.itemId) && choicesOf(unit) === choicesOf(line))
    return place >= 0 && unknown.splice(place, 1).length > 0
  }
  for (const line of getAppState().addedMenuItems) if (line.isItemAddedToCart) takeOne(line)

  const isAnswered = (line: CartLine) => sent.some(({ sentAt }) => sentAt === line.sentAt)
  // A unit more than the phone knew of: the lost request has done its work.
  const missing = unsentLines().filter(line => !isAnswered(line) && !(line.sentAt && takeOne(line)))
  Object.assign(serverCart, { isKnown: true, heardAt: Date.now() })
  void replaceLines([...present, ...missing.map(line => (isLost(line) ? { ...line, sentAt: undefined } : line))])
}

/** Takes over the platform's cart from an answer; false when there is none in it. */
export function mergeServerCart({ rows }: CartResponse, sent?: CartLine[]): boolean {
  const order = rows?.orderDetails?.[0]
  if (!order) return false
  const entries = rows.orderItemDetails ?? []
  mergeServerLines(entries, order.orderId, sent)
  mergeServerPacks(entries, order.orderId)
  return true
}

async function readCart(): Promise<boolean> {
  const isCurrent = stillCurrent()
  const form = await cartForm({ action: 'add', orderType: await getOrderType() })
  const reply = await fetchReply<CartResponse>(GET_CART_API(), form)
  if (!reply || !isCurrent()) return false
  if (isOn(reply.force_logout)) dispatchAction({ type: UPDATE_FORCE_LOGOUT, forceLogout: true })
  if (!sameId(reply.status, 0)) return mergeServerCart(reply)
  // So the platform says that there is no cart.
  mergeServerLines([], '')
  mergeServerPacks([])
  return true
}

/**
 * Reads the platform's cart until the phone knows it. For whoever has a turn in `queueOrderChange`, before the change; false
 * when nothing was heard. The cart's screen reads in its own way, to show what has come.
 */
export async function ensureServerCartKnown(read = readCart): Promise<boolean> {
  while (!isServerCartKnown()) {
    const isHeard = await read()
    if (!isHeard || !serverCart.isKnown) return false
    if (!isServerCartKnown()) await delay(1000)
  }
  return true
}

/** For an outlet that has become current, or a customer who has signed in: the platform may hold a cart for them. */
export const loadCart = () =>
  queueOrderChange(async () => {
    serverCart.isKnown = false
    await ensureServerCartKnown()
  })
