import { ORDER_TYPES } from '../../../config/brand'
import type { OrderItemDetail, OrderRecord } from '../../../records/order'
import { isOn, type Loose, sameId } from '../../../records/readers'
import { formatDeliveryAddress } from '../../../services/outlets/addressBook'
import { orderTypeName } from '../../../services/outlets/orderTypes'
import { inRupees, isValidVal, joinTexts } from '../../../services/texts/commonUtils'
import { type Cart, type CartState, isRefused, orderOf } from '../cartState'
import { groupCartLines, isAlike } from '../lines/cartLineGroups'
import { isUnavailable } from '../lines/cartLineView'
import { slotText } from '../orderType/slotRules'

// Changes that the customer didn't make can change the price: a dialog lists them before anything else can be pressed.

export function addNotice(cart: Cart, text: string) {
  const { notices } = cart.state
  if (!notices.includes(text)) cart.set({ notices: [...notices, text] })
}

/** Tells the customer that the order type has changed. */
export function notifyTypeChange(cart: Cart, previous: Loose, current: Loose, reason?: string) {
  const [from, to] = [previous, current].map(orderTypeName)
  if (!from || from === to) return
  addNotice(
    cart,
    `${reason ?? `${from} isn’t available at the moment.`} Your order has changed from ${from} to ${to}.`.trim(),
  )
}

const itemText = ({ qty, itemName, subItems = [] }: OrderItemDetail) => {
  const choices = subItems.map(choice => choice.itemName).filter(isValidVal)
  return `${qty} ${itemName}${choices.length ? ` (${choices.join(', ')})` : ''}`
}

/** The server leaves sold-out lines out of the order: the customer must not expect them. */
export function notifySoldOut(cart: Cart, previous: CartState) {
  if (isRefused(cart.state)) return
  const known = isRefused(previous) ? [] : previous.items.filter(isUnavailable)
  for (const line of cart.state.items)
    if (isUnavailable(line) && !known.some(other => isAlike(other, line))) {
      const part = line.subItems?.find(isUnavailable)
      const reason = (part ?? line).validateMsg || 'Item not available'
      const [soldOut, leftOut] = part ? [part.itemName, itemText(line)] : [itemText(line), 'It']
      addNotice(cart, `${reason}: ${soldOut}. ${leftOut} isn’t part of your order.`)
    }
}

/** `items` are grouped lines. */
const itemsText = (items: OrderItemDetail[]) =>
  items
    .filter(line => !isUnavailable(line))
    .map(itemText)
    .sort()
    .join(', ')

export const hasSameItems = (lines: OrderItemDetail[] = [], others: OrderItemDetail[] = []) =>
  itemsText(groupCartLines(lines)) === itemsText(groupCartLines(others))

/** Returns what the customer agrees to by ordering, as the texts that the cart shows. */
function termsOf({ rows, items, orderType }: Pick<CartState, 'rows' | 'items' | 'orderType'>, now: number) {
  const order = orderOf({ rows })
  const isGift = isOn(order.gift_order)
  return {
    Items: itemsText(items) || 'none',
    Total: inRupees(order.totalAmt),
    Address: orderType === ORDER_TYPES.DELIVERY ? formatDeliveryAddress(order) : '',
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
  const refusal = isRefused(cart.state) && !isRefused(seen) && cart.state.rows?.validation?.msg
  if (refusal) {
    addNotice(cart, refusal)
    return true
  }
  // The same moment for both: a slot that has begun in between isn't a change.
  const now = Date.now()
  const [before, after] = [termsOf(seen, now), termsOf(cart.state, now)]
  // Address and time also depend on the order type, whose change has a notice of its own.
  if (seen.orderType !== cart.state.orderType) Object.assign(after, { Address: before.Address, Time: before.Time })
  for (const name of Object.keys(after) as (keyof typeof after)[])
    if (after[name] !== before[name]) addNotice(cart, `${name}: ${after[name]} instead of ${before[name]}.`)
  if (!cart.state.notices.length) return false
  addNotice(cart, 'Please check it before you pay.')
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
