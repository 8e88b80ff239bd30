import type { ItemRef } from '../../records/menu'
import type { OrderItemDetail } from '../../records/order'
import { decimal, type Loose, sameId, wholeNumber } from '../../records/readers'
import { fixDecimalPoints, isValidNumber } from '../../services/texts/commonUtils'

/** What a line saves against the list price. */
function savingOf({ saving_total, mrp, sp, qty }: OrderItemDetail): Loose {
  if (isValidNumber(saving_total) || decimal(mrp) <= decimal(sp)) return saving_total
  return String((decimal(mrp) - decimal(sp)) * wholeNumber(qty))
}

const partIds = ({ subItems = [] }: OrderItemDetail) => subItems.map(({ itemId }) => String(itemId)).join(' ')

/** The lines as they are drawn: the same dish with the same parts is one of them. */
export function groupCartLines(lines: OrderItemDetail[]): OrderItemDetail[] {
  const groups: OrderItemDetail[] = []
  for (const line of lines) {
    const saving = savingOf(line)
    const alike =
      line.subItems?.length &&
      groups.find(group => sameId(group.itemId, line.itemId) && group.subItems && partIds(group) === partIds(line))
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

/** Is the suggested dish not in the cart yet? */
export const isSuggestionNew = ({ id }: ItemRef, lines: OrderItemDetail[]) =>
  !lines.some(({ itemId }) => sameId(itemId, id))
