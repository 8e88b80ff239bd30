/*
 * Turns a choice from the menu into a cart line, appends it to the device's lines and then reports
 * the addition to analytics. The entry points differ in the shape of the line and in the price and
 * quantity that they report. Where a count is reported, it is read from the app state after the
 * append.
 */
import { getAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { decimal, type Loose } from '../../records/readers'
import { fbAddToCartEvent } from '../analytics/analyticsEvents'
import { appendLines, itemLineCount } from './cartLines'

/** Adds one unit of an item with its options. */
export function addPlainLine(item: MenuItem, options: ToppingOption[] = []) {
  const { id: itemId, itemName, sp: itemPrice, tax } = item
  const subItems = options.map(option => ({
    itemId: option.id,
    parentItemId: '0',
    qty: '1',
    price: option.sp,
    itemName: option.itemName,
  }))
  appendLines({ itemId, itemName, parentItemId: '0', itemPrice, tax, subItems })
  // The reported price leaves the options out: an item at 100 with an option at 20 reports 100.
  reportAdd(item, itemPrice, countOf(item))
}

/** Adds a variant, which is a line of its own with its toppings. */
export function addVariantLine(item: MenuItem, variant: CartLine) {
  const { id: itemId, itemName, sp: price } = item
  appendLines({ itemId, parentItemId: '0', qty: '1', price, itemName, subItems: [variant] })
  reportAdd({ id: variant.itemId, itemName: variant.itemName }, variant.price, 1)
}

/** Adds a line that a wizard has built. */
export function addWizardLine(item: MenuItem, line: CartLine) {
  appendLines(line)
  // Adds up the direct parts only: parts at 199 and 50 report 249, whatever toppings they carry.
  const price = (line.subItems ?? []).reduce((sum, part) => sum + decimal(part.price), 0)
  reportAdd(item, price, countOf(item))
}

const countOf = (item: MenuItem) => itemLineCount(getAppState().addedMenuItems, item.id)

function reportAdd({ id, itemName }: Pick<MenuItem, 'id' | 'itemName'>, price: Loose, quantity: number) {
  // Without an outlet the event is still sent, with its outlet fields undefined.
  const outlet = getAppState().currentStoreData || null
  fbAddToCartEvent(itemName, id, price, quantity, outlet?.id, outlet?.locality, outlet?.city)
}
