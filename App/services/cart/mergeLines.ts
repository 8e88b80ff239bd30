import type { CartLine } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { isOn, type Loose } from '../../records/readers'
import { timeSince } from '../texts/dateHelpers'
import { buildGlobalCartData } from './cartHelpers'
import { isSameChoice } from './cartLines'

/** After a broken connection, a request can still arrive at the server within this time. */
const IN_FLIGHT_MS = 5000

/**
 * Returns the device's lines after a reply: the server's lines first, then new ones that it lacks. `answered` are the
 * lines that were sent with the request: the server has taken or dropped them.
 */
export function mergeLines(
  lines: CartLine[],
  entries: OrderItemDetail[],
  orderId: Loose,
  answered: CartLine[] = [],
): CartLine[] {
  // The customer can't remove items that are free through a promo code.
  const onServer = buildGlobalCartData(
    entries.filter(({ freeItems }) => !isOn(freeItems)),
    orderId,
  )
  const unknown = [...onServer]
  const takeOne = (line: CartLine) => {
    const index = unknown.findIndex(unit => isSameChoice(unit, line))
    return index >= 0 && unknown.splice(index, 1).length > 0
  }
  for (const line of lines) if (line.isItemAddedToCart) takeOne(line)

  const isAnswered = (line: CartLine) => answered.some(({ sentAt }) => sentAt === line.sentAt)
  // The server has one unit more than the device knew of: a lost request has worked.
  const missing = lines.filter(line => !line.isItemAddedToCart && !isAnswered(line) && !(line.sentAt && takeOne(line)))
  return [...onServer, ...missing.map(line => (isLost(line) ? { ...line, sentAt: undefined } : line))]
}

const isLost = ({ sentAt }: CartLine) => sentAt !== undefined && timeSince(sentAt) > IN_FLIGHT_MS

/**
 * Returns true if the server's cart has grown by twice the sent lines. Browsers repeat a request if the connection
 * breaks, and a request that was given up can still arrive.
 */
export function areAddedTwice(sent: CartLine[], before: CartLine[], after: CartLine[]): boolean {
  const count = (line: CartLine, lines: CartLine[]) => lines.filter(other => isSameChoice(other, line)).length
  const [had, has] = [before, after].map(lines => lines.filter(line => line.isItemAddedToCart))
  return sent.length > 0 && sent.every(line => count(line, has) - count(line, had) === 2 * count(line, sent))
}
