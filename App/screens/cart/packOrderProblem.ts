import { ORDER_TYPES } from '../../config/brand'
import { isOn } from '../../records/readers'
import { type CartState, isRefused, linesOf, orderOf } from './cartState'

const { DELIVERY, SELP_PICKUP, DINEIN } = ORDER_TYPES

const isUsedUp = ({ package_item, availableQty }: { package_item?: unknown; availableQty?: unknown }) =>
  isOn(package_item as string) && availableQty === '0'

/**
 * Units of packs are paid already: instead of being paid the order is placed, at the outlet only. Gives the reason why
 * that can't be done, an empty text when it can, and nothing for a cart that is paid as usual.
 */
export function packOrderProblem(state: CartState): string | undefined {
  const lines = linesOf(state)
  const packs = lines.filter(line => isOn(line.package_item))
  const isAtOutlet = state.orderType === SELP_PICKUP || state.orderType === DINEIN
  if (!packs.length || (isAtOutlet && packs.length < lines.length)) return undefined
  if (packs.some(isUsedUp)) return 'Invalid Item(s)'
  if (!isAtOutlet)
    return state.orderType === DELIVERY ? 'Not Available on Delivery Orders' : 'Not Available on In-Car Orders'
  const order = orderOf(state)
  const isPickUp = state.orderType === SELP_PICKUP
  const isOpen = isOn(isPickUp ? order.onlineOrdersSelfPickup : order.dineInOrders)
  if (isOpen && state.rows?.validation && !isRefused(state)) return ''
  const reason = isRefused(state) ? state.rows?.validation?.msg : ''
  return reason || `${isPickUp ? 'Pickup' : 'Dine-in'} orders are not active`
}
