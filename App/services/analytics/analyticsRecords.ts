import { BusinessData } from '../../config/brand'
import type { EventValues } from '../../platform/analytics.types'
import type { OrderItemDetail } from '../../records/order'
import type { Loose } from '../../records/readers'

export type AnalyticsItem = {
  id: Loose
  item_id: Loose
  item_name?: string
  index: number
  price: number
  quantity: number
  currency: string
}

/** An event in the format of each service. `value` is in rupees. */
export type CommerceEvent = { value: number; firebase: EventValues; facebook: EventValues }

type CartLines = OrderItemDetail[] | null

export const CURRENCY = 'INR'

// Not the readers of the records: for a missing number these return NaN, not 0.
const decimalOf = (value: Loose) => Number.parseFloat(String(value))
const integerOf = (value: Loose) => Number.parseInt(String(value), 10)

const outletFields = (businessId: Loose, locality: Loose, city: Loose) => ({
  parentId: BusinessData.PARENT_ID,
  businessId,
  outletLocation: `${locality}, ${city}`,
})

const orderFields = (orderId: Loose, coupon: Loose) => ({ orderId, transaction_id: orderId, coupon })

const valueFields = (value: number) => ({ value, currency: CURRENCY })

const itemsOf = (lines?: CartLines): AnalyticsItem[] =>
  (Array.isArray(lines) ? lines : []).map((line, index) => ({
    id: line.feed_Id,
    item_id: line.feed_Id,
    item_name: line.itemName,
    index,
    price: decimalOf(line.sp),
    quantity: decimalOf(line.qty),
    currency: CURRENCY,
  }))

const idsOf = (items: AnalyticsItem[]) => items.map(item => item.item_id)

const singleProductFields = (itemId: Loose, value: number) => ({
  content_type: 'product',
  content_id: itemId,
  ...valueFields(value),
})
const productListFields = (items: AnalyticsItem[], value: number) => ({
  content_type: 'product',
  content_ids: idsOf(items),
  ...valueFields(value),
  num_items: items.length,
  contents: items,
})

/** Returns undefined for an item without a price. */
export function itemViewed(
  itemName: Loose = '',
  itemId: Loose = '',
  price: Loose = '',
  businessId: Loose = '',
  locality: Loose = '',
  city: Loose = '',
): CommerceEvent | undefined {
  const value = decimalOf(price)
  if (!(value >= 0)) return undefined
  return {
    value,
    firebase: {
      itemName,
      itemId,
      itemPrice: price,
      description: 'Event is called when user lands on Item Detail Screen',
      ...outletFields(businessId, locality, city),
      ...valueFields(value),
    },
    facebook: singleProductFields(itemId, value),
  }
}

/** Returns undefined without a price or without a whole quantity. `value` is the price of one unit. */
export function itemAdded(
  itemName: Loose = '',
  itemId: Loose = '',
  price: Loose = '',
  qty: Loose = '',
  businessId: Loose = '',
  locality: Loose = '',
  city: Loose = '',
): CommerceEvent | undefined {
  const value = decimalOf(price)
  const quantity = integerOf(qty)
  if (!(value >= 0 && quantity > 0)) return undefined
  return {
    value,
    firebase: {
      item_name: itemName,
      item_id: itemId,
      price: value,
      quantity,
      description: 'Event is called when user adds item to cart',
      ...outletFields(businessId, locality, city),
      ...valueFields(value),
    },
    facebook: singleProductFields(itemId, value),
  }
}

export function checkoutStarted(
  orderId: Loose = '',
  coupon: Loose = '',
  total: Loose = '',
  businessId: Loose = '',
  locality: Loose = '',
  city: Loose = '',
  lines?: CartLines,
): CommerceEvent {
  const value = decimalOf(total)
  const items = itemsOf(lines)
  return {
    value,
    firebase: {
      ...orderFields(orderId, coupon),
      totalAmount: value,
      description: '',
      ...outletFields(businessId, locality, city),
      ...valueFields(value),
      items,
    },
    facebook: {
      content_type: 'product',
      content_ids: idsOf(items),
      value,
      valueToSum: value,
      currency: CURRENCY,
    },
  }
}

export function paymentMethodChosen(
  orderId: Loose = '',
  coupon: Loose = '',
  total: Loose = '',
  paymentMethod: Loose = '',
  businessId: Loose = '',
  locality: Loose = '',
  city: Loose = '',
): CommerceEvent {
  const value = decimalOf(total)
  const record = {
    ...orderFields(orderId, coupon),
    totalAmount: total,
    paymentMethod,
    description: 'Event is called when user selects a particular method method.',
    ...outletFields(businessId, locality, city),
    ...valueFields(value),
  }
  return { value, firebase: record, facebook: record }
}

export function orderPaid(
  orderId: Loose = '',
  coupon: Loose = '',
  total: Loose = '',
  paymentMethod: Loose = '',
  paymentCategory: Loose = '',
  businessId: Loose = '',
  locality: Loose = '',
  city: Loose = '',
  lines?: CartLines,
): CommerceEvent {
  const value = decimalOf(total)
  const items = itemsOf(lines)
  return {
    value,
    firebase: {
      ...orderFields(orderId, coupon),
      totalAmount: total,
      paymentCategory,
      paymentMethod,
      description: 'Event is called when user successfully place the order',
      ...outletFields(businessId, locality, city),
      ...valueFields(value),
      items,
    },
    facebook: productListFields(items, value),
  }
}

/** Describes a step before the payment, or a failed payment. */
export function checkoutStep(
  orderId: Loose = '',
  coupon: Loose = '',
  total: Loose = '',
  lines?: CartLines,
): CommerceEvent {
  const value = decimalOf(total)
  const items = itemsOf(lines)
  return {
    value,
    firebase: {
      ...orderFields(orderId, coupon),
      totalAmount: total,
      description: '',
      ...valueFields(value),
      items,
    },
    facebook: productListFields(items, value),
  }
}
