import { rupeeSymbol } from '../../../config/brand'
import type { PromoRecord } from '../../../records/cart'
import type { OrderItemDetail, OrderRecord } from '../../../records/order'
import { decimal, wholeNumber } from '../../../records/readers'
import { getValidPromoList } from '../../../services/cart/promoChoice'
import { fixDecimalPoints } from '../../../services/texts/commonUtils'

export type PromoCard = { promo: PromoRecord; canUse: boolean; note: string; isRefused: boolean }

type PromoCart = { orderDetails?: OrderRecord; orderItemDetails?: OrderItemDetail[] }

const minimumOf = ({ min_order_value }: PromoRecord) => wholeNumber(min_order_value)

/** Sorts the codes by minimum order, and adds what the cart lacks for each. Without a cart, all can be used. */
export function promoCards(promos: PromoRecord[], cart?: PromoCart): PromoCard[] {
  const sorted = [...promos].sort((a, b) => minimumOf(a) - minimumOf(b))
  if (!cart) return sorted.map(promo => ({ promo, canUse: true, note: '', isRefused: false }))
  const { orderDetails: order, orderItemDetails: lines } = cart
  const fitting = lines ? getValidPromoList(lines, promos) : promos
  return sorted.map(promo => {
    const fits = fitting.some(({ code }) => code === promo.code)
    if (!fits) return { promo, canUse: false, note: 'Not applicable for items in cart', isRefused: true }
    const missing = order?.subTotal ? minimumOf(promo) - decimal(order.subTotal) : 0
    const isReached = order !== undefined && promo.min_order_value != null && missing <= 0
    return {
      promo,
      canUse: isReached,
      note: missing > 0 ? `Add ${rupeeSymbol}${fixDecimalPoints(missing)} more to apply` : '',
      isRefused: false,
    }
  })
}
