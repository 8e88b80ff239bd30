import type { ItemRef } from '../../../records/menu'
import type { OrderItemDetail } from '../../../records/order'
import { decimal, isOn, type Loose, reuseIfEqual, sameId, wholeNumber } from '../../../records/readers'
import { fixDecimalPoints, isValidNumber } from '../../../services/texts/commonUtils'

/** Returns what a line saves compared to the list price. */
function savingOf({ saving_total, mrp, sp, qty }: OrderItemDetail): Loose {
  if (isValidNumber(saving_total) || decimal(mrp) <= decimal(sp)) return saving_total
  return String((decimal(mrp) - decimal(sp)) * wholeNumber(qty))
}

const partIds = ({ subItems = [] }: OrderItemDetail) => subItems.map(({ itemId }) => String(itemId)).join(' ')

/** Separates paid units, units of a pack and free ones, even if they are the same item. */
const paidBy = ({ package_item, packageId, freeItems }: OrderItemDetail) =>
  (isOn(package_item) && `pack ${packageId}`) || (isOn(freeItems) && 'free')

/** Returns the same text for lines with the same item, options and payment. */
export const lineKey = (line: OrderItemDetail) => [line.itemId, partIds(line), paidBy(line) || ''].join('|')
export const isAlike = (one: OrderItemDetail, other: OrderItemDetail) => lineKey(one) === lineKey(other)

/** Groups lines with the same item and options. */
export function groupCartLines(lines: OrderItemDetail[]): OrderItemDetail[] {
  const groups: OrderItemDetail[] = []
  for (const line of lines) {
    const saving = savingOf(line)
    const alike = line.subItems?.length && groups.find(group => isAlike(group, line))
    if (!alike) {
      groups.push({ ...line, subTotal: fixDecimalPoints(line.subTotal), saving_total: fixDecimalPoints(saving) })
      continue
    }
    alike.qty = wholeNumber(alike.qty) + wholeNumber(line.qty)
    alike.subTotal = fixDecimalPoints(decimal(alike.subTotal) + decimal(line.subTotal))
    if (isValidNumber(saving))
      alike.saving_total = String(fixDecimalPoints(decimal(alike.saving_total) + decimal(saving)))
  }
  return groups
}

/** Keeps the records of unchanged lines, so that their rows don't render again. */
export function reuseLines(previous: OrderItemDetail[], lines: OrderItemDetail[]): OrderItemDetail[] {
  const known = new Map(previous.map(line => [lineKey(line), line]))
  return lines.map(line => reuseIfEqual(known.get(lineKey(line)), line))
}

/** Returns true if the suggested item isn't in the cart. */
export const isSuggestionNew = ({ id }: ItemRef, lines: OrderItemDetail[]) =>
  !lines.some(({ itemId }) => sameId(itemId, id))
