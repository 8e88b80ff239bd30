/*
 * Builds the reviews of an outlet from fixed lists of ratings and names. Nothing is random: the
 * outlet's id picks the starting point, so an outlet gets the same reviews each time, and only
 * their dates move with the clock.
 */
import type { OutletReview, StoreData } from '../../App/records/outlet'
import { dateTimeText, now } from '../shared/clock'

/** "NA" stands for a missing comment. */
const ratings: [rating: string, comment: string][] = [
  ['5', 'Crust thin and blistered, just as I like it. The basil was fresh.'],
  ['5', 'Arrived ten minutes early and still steaming.'],
  ['4', 'Good pizza. A little more cheese would make it perfect.'],
  ['5', 'NA'],
  ['3', 'The pizza was fine, the garlic bread had gone soft on the way.'],
  ['5', 'Our Friday place for two years now. Never let us down.'],
  ['4', 'Paneer tikka pizza is a hit with the kids.'],
  ['2', 'Waited fifty minutes on a rainy evening. The rider was kind about it.'],
  ['5', 'They remembered that I want no onion. Small thing, big smile.'],
  ['4', 'NA'],
  ['5', 'Best Margherita in town, and I have tried them all.'],
  ['4', 'Clean tables, quick service, fair prices.'],
  ['1', 'Wrong order. They sent the right one within half an hour, though.'],
  ['5', 'The brownie! Share it only with people you really love.'],
  ['4', 'Packed well, nothing had slid to one side of the box.'],
]

/**
 * There are 11 names and 15 ratings. With names taken in steps of three, a pair of name and rating
 * comes back only after 165 reviews.
 */
const customerNames = [
  'Ananya Joshi',
  'Imran Qureshi',
  'priya',
  'Siddharth Rao',
  '',
  'Meera Pillai',
  'Karan Malhotra',
  'Lakshmi N.',
  'Joseph D’Souza',
  'Nikita Bhosale',
  'Arjun Reddy',
]

/** The numbers give the first outlet three pages of reviews, and some outlets none. */
const reviewCounts: Record<string, number> = {
  '421': 47,
  '422': 31,
  '423': 20,
  '431': 58,
  '432': 26,
  '433': 4,
  '441': 12,
}

/**
 * An outlet without an entry in `reviewCounts` gets an empty list. Outlet 421 starts at index 1 of
 * the ratings and index 3 of the names.
 */
export function reviewsOf({ id }: StoreData): OutletReview[] {
  const first = Number(id)
  return Array.from({ length: reviewCounts[String(id)] ?? 0 }, (_, index) => {
    const [rating, rating_comments] = ratings[(first + index) % ratings.length]
    // Newest first: 5 hours ago, then 41, then 77.
    const at = new Date(now().getTime() - (index * 36 + 5) * 3_600_000)
    return {
      customer_name: customerNames[(first + index * 3) % customerNames.length],
      rating,
      inserted_at: dateTimeText(at),
      rating_comments,
    }
  })
}
