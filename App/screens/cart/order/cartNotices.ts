import { ORDER_TYPES } from '../../../config/brand'
import type { OrderItemDetail, OrderRecord } from '../../../records/order'
import { isOn, type Loose, sameId } from '../../../records/readers'
import { formatDeliveryAddress } from '../../../services/outlets/addressBook'
import { orderTypeName } from '../../../services/outlets/orderTypes'
import { inRupees, isValidVal, joinTexts } from '../../../services/texts/commonUtils'
import { type Cart, type CartState, isCartRefused, isSameOrder, orderOf } from '../cartState'
import { isAlike, lineKey } from '../lines/cartLineGroups'
import { isLineUnavailable } from '../lines/cartLineView'
import { slotText } from '../orderType/slotRules'

// Changes that the customer didn't make can change the price: a dialog lists them before anything else can be pressed.
// While it is open, more can change, or change back. So a notice replaces the previous one about the same subject, and
// compares with what the customer knew before the dialog opened.

function unreadOf(cart: Cart) {
  if (!cart.state.notices.length) cart.unread = { texts: new Map() }
  return cart.unread
}

/** Without a text it removes the notice about this subject. */
function setNotice(cart: Cart, subject: string, text?: string | false) {
  const { texts } = unreadOf(cart)
  if ((text || undefined) === texts.get(subject)) return
  texts.delete(subject)
  if (text) texts.set(subject, text)
  cart.set({ notices: [...new Set(texts.values())] })
}

export const addNotice = (cart: Cart, text: string) => setNotice(cart, text, text)

/** Tells the customer that the order type has changed. */
export function notifyTypeChange(cart: Cart, previous: Loose, current: Loose, reason?: string) {
  const known = unreadOf(cart).knownOrderType ?? previous
  const [from, to] = [known, current].map(orderTypeName)
  const text = `${reason ?? `${from} isn’t available at the moment.`} Your order has changed from ${from} to ${to}.`
  setNotice(cart, 'order type', Boolean(from) && from !== to && text.trim())
  if (from) cart.unread.knownOrderType = known
}

const itemText = ({ qty, itemName, subItems = [] }: OrderItemDetail) => {
  const choices = subItems.map(choice => choice.itemName).filter(isValidVal)
  return `${qty} ${itemName}${choices.length ? ` (${choices.join(', ')})` : ''}`
}

const hasLine = (lines: OrderItemDetail[], line: OrderItemDetail) => lines.some(other => isAlike(other, line))

/** Tells the customer which items have sold out since the previous reply. */
export function notifySoldOut(cart: Cart, previous: CartState) {
  if (isCartRefused(cart.state)) return
  const soldOut = cart.state.groupedLines.filter(isLineUnavailable)
  const known = isCartRefused(previous) ? [] : previous.groupedLines.filter(isLineUnavailable)
  for (const line of soldOut) if (!hasLine(known, line)) setNotice(cart, `stock of ${lineKey(line)}`, soldOutText(line))
  for (const line of known) if (!hasLine(soldOut, line)) setNotice(cart, `stock of ${lineKey(line)}`)
}

/** The server leaves sold-out lines out of the order: the customer must not expect them. */
function soldOutText(line: OrderItemDetail) {
  const part = line.subItems?.find(isLineUnavailable)
  const reason = (part ?? line).validateMsg || 'Item not available'
  const [soldOut, leftOut] = part ? [part.itemName, itemText(line)] : [itemText(line), 'It']
  return `${reason}: ${soldOut}. ${leftOut} isn’t part of your order.`
}

/** `items` are grouped lines. */
const itemsText = (items: OrderItemDetail[]) =>
  items
    .filter(line => !isLineUnavailable(line))
    .map(itemText)
    .sort()
    .join(', ')

/** Returns what the customer agrees to by ordering, as the texts that the cart shows. */
function termsOf({ rows, groupedLines, orderType, tableNumber }: CartState, now: number) {
  const order = orderOf({ rows })
  const isGift = isOn(order.gift_order)
  return {
    Items: itemsText(groupedLines) || 'none',
    Total: inRupees(order.totalAmt),
    Address: orderType === ORDER_TYPES.DELIVERY ? formatDeliveryAddress(order) : '',
    // A table that the guest has left stays stored.
    Table: orderType === ORDER_TYPES.DINEIN ? tableNumber.trim() || 'none' : '',
    // Without the delivery time, which changes by itself
    Time: slotText(order, orderType, '', now),
    'Gift for': isGift ? joinTexts(order.gift_to, String(order.gift_to_number ?? '')) : 'nobody',
  }
}

/**
 * Tells the customer how the order differs from the one that they have seen. Returns true if it does, or if they still
 * have to read other notices.
 */
export function notifyDifferences(cart: Cart, seen: CartState): boolean {
  const { knownCart } = unreadOf(cart)
  const known = knownCart && isSameOrder(knownCart, seen) ? knownCart : seen
  const refusal = isCartRefused(cart.state) && !isCartRefused(known) && cart.state.rows?.validation?.msg
  // The same moment for both: a slot that has begun in between isn't a change.
  const now = Date.now()
  const [before, after] = [termsOf(known, now), termsOf(cart.state, now)]
  // The others also depend on the order type, whose change has a notice of its own.
  if (known.orderType !== cart.state.orderType)
    Object.assign(after, { ...before, Items: after.Items, Total: after.Total })
  setNotice(cart, 'refusal', refusal)
  for (const name of Object.keys(after) as (keyof typeof after)[])
    setNotice(
      cart,
      name,
      !refusal && after[name] !== before[name] && `${name}: ${after[name]} instead of ${before[name]}.`,
    )
  // The advice comes last, and only with other notices.
  setNotice(cart, 'advice')
  if (!cart.state.notices.length) return false
  setNotice(cart, 'advice', !refusal && 'Please check it before you pay.')
  cart.unread.knownCart = known
  return true
}

/**
 * The code that the customer knows to be on the order. It outlives the screen, because items can also be removed on the
 * menu.
 */
const knownPromo: { orderId?: Loose; code?: string } = {}

/** Call it before the customer removes a code: they need no notice. */
export const forgetPromo = () => void (knownPromo.code = '')

export function notifyLapsedPromo(cart: Cart, { orderId, code }: OrderRecord) {
  const hasLapsed = knownPromo.code && sameId(knownPromo.orderId, orderId) && !isValidVal(code)
  if (hasLapsed && !cart.state.isEmpty) addNotice(cart, `The code ${knownPromo.code} no longer applies to your order.`)
  Object.assign(knownPromo, { orderId, code: isValidVal(code) ? code : '' })
}
