import { ORDER_TYPES } from '../../../config/brand'
import { getAppState } from '../../../core/AppContext'
import type { CartResponse } from '../../../records/cart'
import type { OrderItemDetail, OrderRecord } from '../../../records/order'
import { decimal, wholeNumber } from '../../../records/readers'
import type { CartChange } from '../../../services/cart/cartForm'
import { getMaxDiscountPromo, getValidPromoList } from '../../../services/cart/promoChoice'
import { getMenuItemById } from '../../../services/menu/menuFeedUtils'
import { isValidNumber } from '../../../services/texts/commonUtils'
import { groupCartLines, isSuggestionNew, reuseLines } from '../lines/cartLineGroups'
import type { CartState } from '../cartState'
import { instructionsOf } from './instructions'

type Action = CartChange['action'] | undefined

/** Returns what the cart shows of a reply. Without an order it is empty. */
export function orderState({ rows }: CartResponse, state: CartState, action: Action): Partial<CartState> {
  const order = rows?.orderDetails?.[0]
  if (!order) return { rows: undefined, groupedLines: [], isEmpty: true }
  const lines = rows.orderItemDetails ?? []
  const isDelivery = state.orderType === ORDER_TYPES.DELIVERY
  return {
    rows: { ...rows, orderItemDetails: lines },
    groupedLines: reuseLines(state.groupedLines, groupCartLines(lines)),
    suggestions: suggestionsOf(rows.suggestions, lines),
    isEmpty: lines.length === 0,
    refusal: undefined,
    comments: instructionsOf(order),
    // The server may have kept another address than the chosen one.
    selectedAddressId: order.deliveryAddressId ?? '',
    ...promoState(state, order, lines, action === 'update'),
    ...(action === 'delete' && isDelivery && decimal(order.amount_add_for_free_del) > 0 && { isSavingShown: false }),
  }
}

function suggestionsOf(suggestions: NonNullable<CartResponse['rows']>['suggestions'], lines: OrderItemDetail[]) {
  const { menuFeedResponse } = getAppState()
  if (!lines.length) return []
  return (suggestions ?? []).filter(
    suggestion => getMenuItemById(suggestion, menuFeedResponse) && isSuggestionNew(suggestion, lines),
  )
}

/**
 * Returns the best promo for the amount that packs leave to pay. Its animation plays if one more unit has brought it
 * within reach.
 */
function promoState(
  { promoUnlocked }: CartState,
  { subTotal, paid_via_package, deliveryCharges = 0 }: OrderRecord,
  lines: OrderItemDetail[],
  isOneMore: boolean,
): Partial<CartState> {
  const { promosList } = getAppState()
  if (!promosList?.length) return { bestPromo: undefined }
  const rest = isValidNumber(paid_via_package) ? wholeNumber(subTotal) - wholeNumber(paid_via_package) : 0
  const validPromos = getValidPromoList(lines, promosList, deliveryCharges)
  const { maxDiscountPromo } = getMaxDiscountPromo(validPromos, rest || decimal(subTotal))
  if (!maxDiscountPromo) return { bestPromo: undefined }
  if (maxDiscountPromo.amountNeeded > 0) return { bestPromo: maxDiscountPromo, promoUnlocked: undefined }
  return { bestPromo: maxDiscountPromo, promoUnlocked: promoUnlocked ?? isOneMore }
}
