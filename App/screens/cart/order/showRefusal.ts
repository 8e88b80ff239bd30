import { getAppState } from '../../../core/AppContext'
import { showFailure } from '../../../platform/toasts'
import type { CartLine } from '../../../records/cart'
import { type ServerReply, sameId } from '../../../records/readers'
import { dropLine, partsInRow } from '../../../services/cart/cartLines'
import type { RefusedLine } from '../../../services/cart/cartSync'
import { type Cart, linesOf } from '../cartState'
import { addNotice } from './cartNotices'

/** Shows a refusal with a reason in a sheet, and anything else as a toast. */
export function showRefusal(cart: Cart, reply?: ServerReply) {
  if (reply?.msg && sameId(reply.status, 0)) cart.set({ overlay: { kind: 'refusal', reply } })
  else showFailure(reply?.msg)
}

/** Names the items that the server doesn't take. If the cart has others, the refused ones are dropped. */
export function showRefusedLines(cart: Cart, refusedLines: RefusedLine[]) {
  // Reloads that wait share one result: the first one may have removed the lines.
  const refused = refusedLines.filter(({ line }) => getAppState().addedMenuItems.includes(line))
  const [first, ...others] = refused
  if (linesOf(cart.state).length) {
    for (const { line } of refused) dropLine(line)
    for (const text of textsFor(refused)) addNotice(cart, text)
  } else if (first) {
    // One reason for everything is probably about the outlet or the customer.
    const hasOneReason = others.every(({ reason }) => reason === first.reason)
    cart.set({ isEmpty: true, refusal: hasOneReason ? first.reason : textsFor(refused).join('\n') })
  }
}

/** The customer decides whether they are too many. */
export function showDoubledLines(cart: Cart, lines: CartLine[]) {
  const names = new Set(lines.map(nameOf))
  addNotice(cart, `Added twice: ${[...names].join(', ')}. Please check your order before you pay.`)
}

function textsFor(refused: RefusedLine[]): string[] {
  const units = new Map<string, number>()
  for (const { line, reason = '' } of refused) {
    const text = `${nameOf(line)}. ${reason}`
    units.set(text, (units.get(text) ?? 0) + 1)
  }
  return [...units].map(([text, count]) => `Not in your order: ${count} ${text}`.trim())
}

/** Returns the names of the item and its options. Lines from wizards have no name of their own. */
function nameOf(line: CartLine): string {
  const items = (getAppState().menuFeedResponse ?? []).flatMap(section => section.items ?? [])
  const itemName = line.itemName || items.find(({ id }) => sameId(id, line.itemId))?.itemName || 'item'
  return [itemName, ...partsInRow(line).map(part => part.itemName)].filter(Boolean).join(', ')
}
