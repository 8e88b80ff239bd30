import { rupeeSymbol } from '../../../config/brand'
import { isCombo, isTwoForOne } from '../../../records/menu'
import type { OrderItemDetail, OrderSubItem } from '../../../records/order'
import { decimal, isAmount, isOn, type Loose, wholeNumber } from '../../../records/readers'
import { orderTypeFacts } from '../../../services/outlets/orderTypes'
import { fixDecimalPoints, isValidNumber } from '../../../services/texts/commonUtils'

type Status = { itemStatus?: Loose; validateStatus?: Loose; validateMsg?: string }

// Only 0 or "0" counts; a missing flag doesn't.
const isZero = (flag: Loose) => flag != null && flag !== '' && Number(flag) === 0
export const isLineUnavailable = ({ itemStatus, validateStatus }: Status) =>
  isZero(itemStatus) || isZero(validateStatus)

const isOutletOnly = (line: OrderItemDetail, orderType: number) =>
  isOn(line.package_item) && orderTypeFacts(orderType)?.isAtOutlet === false

const hasUnavailablePart = ({ subItems = [] }: OrderItemDetail) => subItems.some(isLineUnavailable)

/** Returns true if the line can only be deleted. */
export const isBlocked = (line: OrderItemDetail, orderType: number) =>
  isLineUnavailable(line) || isOutletOnly(line, orderType) || isZero(line.availableQty) || hasUnavailablePart(line)

export type LineNote = { text: string; isError: boolean }

/** Returns the note below the line's name, if there is one. */
export function noteOf(line: OrderItemDetail, orderType: number): LineNote | undefined {
  const part = line.subItems?.find(isLineUnavailable)
  if (part) {
    const text = `${part.validateMsg || 'Out of Stock'}: ${part.itemName}`
    // Combos and two-for-one show it beside the part.
    return showsPartsAlways(line) ? undefined : { text, isError: true }
  }
  if (isLineUnavailable(line)) return { text: line.validateMsg || 'Item not available', isError: true }
  const noPromos = isZero(line.promo_applicable_master)
  const noWallet = isZero(line.wallet_applicable_master)
  const text =
    (isZero(line.availableQty) && 'Item has been redeemed already') ||
    (isOutletOnly(line, orderType) && 'Only Available on Pickup & Dine-In Orders') ||
    (noPromos && noWallet && 'Promos and Wallet are not applicable on this item') ||
    (noPromos && 'Promos are not applicable on this item') ||
    (noWallet && 'Wallet is not applicable on this item')
  return text ? { text, isError: false } : undefined
}

const sum = (amounts: Loose[]) => amounts.reduce<number>((total, amount) => total + decimal(amount), 0)

/** Returns the price of all units, and the list price if it is higher. */
export function linePriceTexts(line: OrderItemDetail): { price: string; struck?: string } {
  if (isOn(line.package_item)) return { price: `${rupeeSymbol}0` }
  const { subItems = [], mrp, sp, subTotal } = line
  if (!isCombo(line) && !isAmount(subTotal)) return { price: '' }
  const units = wholeNumber(line.qty)
  const isMade = isCombo(line)
  const price = isMade ? sum(subItems.map(part => part.subTotal)) * units : decimal(subTotal)
  const before = (isMade ? sum(subItems.map(part => part.mrp)) : decimal(mrp)) * units
  return {
    price: `${rupeeSymbol}${fixDecimalPoints(price)}`,
    struck: decimal(mrp) > decimal(sp) && before > price ? `${rupeeSymbol}${fixDecimalPoints(before)}` : undefined,
  }
}

/** Combos and two-for-one always show their items; other lines show their options on request. */
export const showsPartsAlways = (line: OrderItemDetail) => isCombo(line) || isTwoForOne(line)

export function partPrice({ parentId, subTotal }: OrderSubItem, quantity: number): string {
  if (!subTotal || String(subTotal) === '0') return ''
  const isTopping = String(parentId) !== '0'
  return `${rupeeSymbol}${subTotal}${!isTopping && quantity > 1 ? ` x ${quantity}` : ''}`
}

export const savingText = ({ saving_total: saving }: OrderItemDetail) =>
  isValidNumber(saving) ? `You saved ${rupeeSymbol}${Number(saving)}` : ''
