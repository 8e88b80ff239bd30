import { isOn } from '../../../records/readers'
import { orderTypeFacts, orderTypeName } from '../../../services/outlets/orderTypes'
import { type CartState, isCartRefused, orderedLinesOf, orderOf } from '../cartState'

/**
 * Units of packs are already paid: the order is placed without payment, only at the outlet. Returns why that isn't
 * possible, an empty text if it is, and undefined for a cart that must be paid.
 */
export function packOrderProblem(state: CartState): string | undefined {
  const lines = orderedLinesOf(state)
  const packs = lines.filter(line => isOn(line.package_item))
  const type = orderTypeFacts(state.orderType)
  if (!packs.length || (type?.isAtOutlet && packs.length < lines.length)) return undefined
  if (packs.some(({ availableQty }) => availableQty === '0')) return 'Invalid Item(s)'
  if (!type?.isAtOutlet) return `Not Available on ${orderTypeName(state.orderType)} Orders`
  const isOpen = isOn(orderOf(state)[type.status])
  if (isOpen && state.rows?.validation && !isCartRefused(state)) return ''
  const reason = isCartRefused(state) ? state.rows?.validation?.msg : ''
  return reason || `${type.name} orders are not active`
}
