/*
 * Defines which questions a rating consists of, judges the answers, and loads and sends ratings.
 * The row lists drive everything: missingRating, isHappy and the check after sending go through
 * the rows that ratingRows picks for the order type, so an order without delivery is never judged
 * by its delivery value. Loading and sending name the outlet through the same helper, which lets
 * submitRating use loadRating to find out whether a rating arrived.
 */
import { ORDER_TYPES } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { OrderToRate } from '../../records/order'
import { type Loose, type ServerReply, sameId, wholeNumber } from '../../records/readers'
import { GET_SUBMIT_RATING_API, GET_VIEW_RATING_API } from '../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'

/** 1 to 5, or 0 if not rated */
export type Ratings = { food: number; app: number; delivery: number }
export type RatingField = keyof Ratings

export const noRatings: Ratings = { food: 0, app: 0, delivery: 0 }

type RatingRow = { field: RatingField; heading: string; missingText: string }

const foodAndApp = (foodHeading: string): RatingRow[] => [
  { field: 'food', heading: foodHeading, missingText: 'Please rate the food' },
  { field: 'app', heading: 'How was your app experience?', missingText: 'Please rate your app experience' },
]
const deliveryRows: RatingRow[] = [
  ...foodAndApp('Rate the Food?'),
  {
    field: 'delivery',
    heading: 'How was the delivery experience?',
    missingText: 'Please rate your food delivery experience',
  },
]
const otherRows = foodAndApp('How was the food?')

/**
 * Returns one of two shared arrays, never a copy, because submitRating recognises a delivery by
 * comparing the array itself.
 */
export const ratingRows = (orderType: Loose) => (sameId(orderType, ORDER_TYPES.DELIVERY) ? deliveryRows : otherRows)

/**
 * The index is the number of stars, so the empty first entry belongs to "not rated".
 */
export const ratingTexts = ['', 'Not Good \u2639\uFE0F', 'Satisfatory 😑', 'Good 🙂', 'Great 😃', 'Excellent 😍']

/** Returns a message for the first question without a rating. */
export const missingRating = (orderType: Loose, ratings: Ratings) =>
  ratingRows(orderType).find(({ field }) => !ratings[field])?.missingText

/** Only happy customers are asked for a review in the app store. */
export function isHappy(orderType: Loose, ratings: Ratings): boolean {
  const rows = ratingRows(orderType)
  // Divides by the number of questions asked, so the unused 0 for delivery doesn't lower a
  // pick-up's average. The average must exceed 3: 4 and 3 pass with 3.5, 3 and 3 don't.
  return rows.reduce((sum, { field }) => sum + ratings[field], 0) / rows.length > 3
}

type RatingReply = ServerReply & {
  rating_details?: { food_rating?: Loose; app_rating?: Loose; delivery_rating?: Loose; rating_comments?: string }
}

/**
 * An order from another outlet names that outlet; otherwise the current one is used, or empty text
 * if there is none.
 */
const ratedOutlet = (order: OrderToRate): Loose => {
  const outlet = getAppState().currentStoreData
  return order.pastStoreDataRequired ? order.pastStoreId : outlet ? outlet.id : ''
}

/** Undefined if there is no earlier rating, or no reply. */
export async function loadRating(order: OrderToRate): Promise<{ ratings: Ratings; review: string } | undefined> {
  const user = await getUserData()
  const reply = await fetchReply<RatingReply>(
    GET_VIEW_RATING_API(user?.contactMappingId, ratedOutlet(order), order.orderId),
  )
  const details = reply?.rating_details
  if (!details) return undefined
  const { food_rating, app_rating, delivery_rating, rating_comments } = details
  // The ratings become numbers here, which the strict comparison in submitRating relies on.
  const ratings = {
    food: wholeNumber(food_rating),
    app: wholeNumber(app_rating),
    delivery: wholeNumber(delivery_rating),
  }
  return { ratings, review: rating_comments || '' }
}

/** Undefined if it isn't known whether the rating was saved. */
export async function submitRating(order: OrderToRate, ratings: Ratings, review: string) {
  const user = await getUserData()
  const rows = ratingRows(order.orderType)
  const form = toFormData({
    contactMappingId: user?.contactMappingId,
    businessId: ratedOutlet(order),
    orderId: order.orderId,
    food_rating: ratings.food,
    app_rating: ratings.app,
    delivery_rating: rows === deliveryRows ? ratings.delivery : 0,
    reviews: review,
  })
  const reply = await fetchReply<ServerReply>(GET_SUBMIT_RATING_API(), form)
  if (reply?.status === 1) return reply
  // The rating may have been saved although its reply was lost, now or at an earlier attempt.
  const saved = await loadRating(order)
  // Compares only the questions asked, not the review text. If 4 and 3 were sent for a pick-up and
  // the server now holds 4 and 3, the result is a success; if it holds 4 and 2, the caller gets
  // the original reply, or undefined if that was lost.
  const isSaved = saved && rows.every(({ field }) => saved.ratings[field] === ratings[field])
  return isSaved ? { status: 1, msg: 'Thank you!' } : reply
}
