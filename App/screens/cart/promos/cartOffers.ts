import { rupeeSymbol } from '../../../config/brand'
import { givesFreeItem, isCashback } from '../../../records/cart'
import type { OrderRecord } from '../../../records/order'
import { decimal, isAmount, isOn, isNonZeroAmount } from '../../../records/readers'
import { fixDecimalPoints } from '../../../services/texts/commonUtils'
import { type CartState, isCartRefused, linesOf, orderOf } from '../cartState'

/** `wallet` alone only means that the outlet accepts coins. */
const usesCoins = ({ wallet, wallet_amount }: OrderRecord) => isOn(wallet) && isNonZeroAmount(wallet_amount)

/** Returns which offers can be used for this cart. */
export function offerFacts(state: Pick<CartState, 'rows'>) {
  const order = orderOf(state)
  const lines = linesOf(state)
  const isPacksOnly = lines.length > 0 && lines.every(line => isOn(line.package_item))
  const applies = (flag: 'promo_applicable_master' | 'wallet_applicable_master') =>
    !isPacksOnly && lines.some(line => line[flag] !== '0') && !isCartRefused(state)
  return {
    order,
    hasCode: Boolean(order.code),
    hasCoins: usesCoins(order),
    isPacksOnly,
    takesPromos: applies('promo_applicable_master'),
    takesCoins: applies('wallet_applicable_master'),
    notForCart: `Not Applicable on current cart ${lines.length > 1 ? 'items' : 'item'}`,
  }
}
export type OfferFacts = ReturnType<typeof offerFacts>

export function appliedText(order: OrderRecord): string {
  if (givesFreeItem(order)) return "Hurray! You've earned a free item!"
  const isCashbackPromo = isCashback(order)
  if (isCashbackPromo && order.cashbackMsg) return order.cashbackMsg
  const amount = isCashbackPromo ? order.cashbackvalue : order.discount
  if (!isAmount(amount)) return ''
  return isCashbackPromo
    ? `Hurray! You received a cashback of ${rupeeSymbol}${amount} on this order`
    : `You just saved ${rupeeSymbol}${amount} on your order`
}

/** Returns the text below a code that isn't applied. */
export function promoHint(bestPromo: CartState['bestPromo'], facts: OfferFacts, offerCount: number): string {
  const needed = decimal(bestPromo?.amountNeeded)
  if (facts.isPacksOnly) return 'Not Applicable on Packages'
  if (!facts.takesPromos) return facts.notForCart
  if (facts.hasCoins) return needed ? 'Not applicable with Wallet' : 'Not Applicable with Wallet'
  if (needed) return `Add items worth ${rupeeSymbol}${fixDecimalPoints(needed)} more to use this coupon`
  if (bestPromo) return bestPromo.title ?? ''
  return `${offerCount} ${offerCount > 1 ? 'offers' : 'offer'} available`
}

/** Returns true if the outlet accepts coins and the customer has some. */
export const hasCoinsRow = ({ wallet, wallet_as_payment_mode, wallet_total, wallet_amount }: OrderRecord) =>
  isOn(wallet) && !isOn(wallet_as_payment_mode) && (isNonZeroAmount(wallet_total) || isNonZeroAmount(wallet_amount))

export function coinsHint({ order, hasCoins, isPacksOnly, takesCoins, hasCode, notForCart }: OfferFacts): string {
  if (hasCoins) return `Yay! You saved ${rupeeSymbol}${order.wallet_amount} using wallet`
  if (isPacksOnly) return 'Not Applicable on Packages'
  if (!takesCoins) return notForCart
  if (hasCode) return 'Not Applicable with Promos'
  return order.wallet_rule || 'Use Wallet Balance'
}
