import { isOn } from '../../../records/readers'
import { orderTypeFacts, orderTypeName } from '../../../services/outlets/orderTypes'
import { type CartState, isRefused, linesOf, orderOf } from '../cartState'

const isUsedUp = ({ package_item, availableQty }: { package_item?: unknown; availableQty?: unknown }) =>
  isOn(package_item as string) && availableQty === '0'

/**
 * Units of packs are paid already: instead of being paid the order is placed, at the outlet only. Gives the reason why
 * that can't be done, an empty text when it can, and nothing for a cart that is paid as usual.
 */
export function packOrderProblem(state: CartState): string | undefined {
  const lines = linesOf(state)
  const packs = lines.filter(line => isOn(line.package_item))
  const type = orderTypeFacts(state.orderType)
  if (!packs.length || (type?.isAtOutlet && packs.length < lines.length)) return undefined
  if (packs.some(isUsedUp)) return 'Invalid Item(s)'
  if (!type?.isAtOutlet) return `Not Available on ${orderTypeName(state.orderType)} Orders`
  const isOpen = isOn(orderOf(state)[type.status])
  if (isOpen && state.rows?.validation && !isRefused(state)) return ''
  const reason = isRefused(state) ? state.rows?.validation?.msg : ''
  return reason || `${type.name} orders are not active`
}
