/*
 * Defines the loyalty programme, with its spending levels and the rewards on offer, and the
 * history that two customers start with. The histories depend on the definitions. A collected
 * reward appears in `initialRewards` and also as a negative entry in `initialCoins`, with the same
 * age and the offer's price: offer 81 costs 64 coins, and 64 were spent 57 days ago. Nothing
 * computes one from the other, so a change to a price or a day has to be made in both places.
 */
import type { PromoRecord } from '../../App/records/cart'
import type { MilestoneRecord, RewardRecord } from '../../App/records/reward'
import { imageUrl } from '../shared/imageUrl'
import { ORIGIN_PLACEHOLDER } from '../shared/replies'

/**
 * Each level ends at the amount where the next begins (2000, 8500, 20000), so the ranges leave no
 * gap. The last has a `max_orders` of 0 because no level follows it; a plain comparison with that
 * number would exclude everybody. By the initial spending, customer 50001 with 8001 is in the
 * second level, ₹499 short of the third, and 50002 with 625 is in the first.
 */
type Level = MilestoneRecord & {
  /**
   * Amounts and percentages are strings and must be converted before comparing, since as text
   * '8500' is greater than '20000'.
   */
  min_orders: string
  allocation_pct: string
  redemption_pct: string
  max_redemption_amount: string
}

/** Levels by what a customer has spent, in rupees. */
export const levels: Level[] = [
  {
    milestone_step: '1',
    title: 'Slice',
    description: 'Your first order makes you one of us.',
    image: imageUrl('margherita'),
    min_orders: '199',
    max_orders: '2000',
    allocation_pct: '3',
    redemption_pct: '20',
    max_redemption_amount: '75',
  },
  {
    milestone_step: '2',
    title: 'Half Pie',
    description: 'The kitchen knows your usual.',
    image: imageUrl('veggie-supreme'),
    min_orders: '2000',
    max_orders: '8500',
    allocation_pct: '5',
    redemption_pct: '20',
    max_redemption_amount: '100',
  },
  {
    milestone_step: '3',
    title: 'Whole Pie',
    description: 'Friends come to you when they are hungry.',
    image: imageUrl('chicken-tikka'),
    min_orders: '8500',
    max_orders: '20000',
    allocation_pct: '7',
    redemption_pct: '20',
    max_redemption_amount: '150',
  },
  {
    milestone_step: '4',
    title: 'Pizzaiolo',
    description: 'You could stand at the oven yourself.',
    image: imageUrl('meat-feast'),
    min_orders: '20000',
    max_orders: '0',
    allocation_pct: '10',
    redemption_pct: '20',
    max_redemption_amount: '250',
  },
]

/**
 * A template for rewards, not a reward that somebody holds. The picked fields keep the types of
 * `RewardRecord`.
 */
export type RewardOffer = Pick<
  RewardRecord,
  'title' | 'description' | 'image_url' | 'externalBrand' | 'externalURL'
> & {
  /**
   * `initialRewards` refers to offers by this id.
   */
  id: string
  /** In coins. Rewards without a price are earned with an order. */
  price?: number
  /** Start of the reward's codes */
  code: string
  /** Days until it expires */
  days: number
  /**
   * Written by hand, not derived from `effect`. If `min_order_value` or `max_discount_amount`
   * changes, the text here has to follow.
   */
  conditions: string[]
  /** Discount in the cart. Codes of partners have none. */
  effect?: Omit<PromoRecord, 'code'>
}

/**
 * Offers 81 to 86 are bought with coins; 91 and 92 have no price. A `discount_value` of 0 doesn't
 * mean that there is no benefit: the cake and the free delivery have it, and differ in
 * `discount_type`. For offer 85, 33% of the minimum of ₹1499 is about ₹495, and the limit of ₹600
 * is reached at about ₹1819.
 */
export const rewardOffers: RewardOffer[] = [
  {
    id: '81',
    price: 64,
    title: 'A lava cake on us',
    description: 'Warm inside, and free with your next order.',
    image_url: imageUrl('lava-cake'),
    code: 'CAKE',
    days: 14,
    conditions: ['With dishes worth ₹249 or more.'],
    effect: { discount_type: '7', discount_value: '0', min_order_value: '249' },
  },
  {
    id: '82',
    price: 70,
    title: '₹75 off your order',
    description: 'Off whatever you like best.',
    code: 'TREAT',
    days: 21,
    conditions: ['With dishes worth ₹349 or more.'],
    effect: { discount_type: '2', discount_value: '75', min_order_value: '349' },
  },
  {
    id: '83',
    price: 120,
    title: 'Two tickets for the price of one',
    description: 'A film after the pizza: at any Lantern cinema, from Monday to Thursday.',
    image_url: imageUrl('reward-cinema'),
    externalBrand: 'Lantern Cinemas',
    externalURL: `${ORIGIN_PLACEHOLDER}/sandbox/cinema`,
    code: 'LANTERN',
    days: 30,
    conditions: ['For the cheaper of the two tickets.', 'Not on the first night of a film.'],
  },
  {
    id: '84',
    price: 240,
    title: '₹200 off a feast',
    description: 'For the evening when everybody comes.',
    image_url: imageUrl('meat-feast'),
    code: 'FEAST',
    days: 30,
    conditions: ['With dishes worth ₹999 or more.'],
    effect: { discount_type: '2', discount_value: '200', min_order_value: '999' },
  },
  {
    id: '85',
    price: 500,
    title: 'A third off, for a party',
    description: 'Up to ₹600 off the whole table.',
    image_url: imageUrl('pepperoni'),
    code: 'PARTY',
    days: 30,
    conditions: ['With dishes worth ₹1499 or more.', 'The saving ends at ₹600.'],
    effect: { discount_type: '1', discount_value: '33', max_discount_amount: '600', min_order_value: '1499' },
  },
  {
    id: '86',
    price: 900,
    title: 'Dinner on the house',
    description: '₹500 off, and nothing to think about.',
    code: 'HOUSE',
    days: 60,
    conditions: ['With dishes worth ₹499 or more.'],
    effect: { discount_type: '2', discount_value: '500', min_order_value: '499' },
  },
  {
    id: '91',
    title: '₹50 off, because you came',
    description: 'A small thank-you for your last order.',
    image_url: imageUrl('cheese-garlic-bread'),
    code: 'THANKS',
    days: 10,
    conditions: ['With dishes worth ₹199 or more.'],
    effect: { discount_type: '4', discount_value: '50', min_order_value: '199' },
  },
  {
    id: '92',
    title: 'The next delivery is on us',
    description: 'We pay for the way to your door.',
    code: 'DOOR',
    days: 10,
    conditions: ['With dishes worth ₹149 or more.', 'For orders that are not delivered free anyway.'],
    effect: { discount_type: '14', discount_value: '0', min_order_value: '149' },
  },
]

/** Coins earned and spent before the sandbox started. */
type InitialCoins = [customer: string, daysAgo: number, coins: number, name: string, orderId?: string]

/**
 * In the list below, entries with this name are positive and have an order id, while those for
 * collected rewards are negative and have none. Added up, customer 50001 has 260 coins, enough for
 * offer 84 at 240 but not for 85 at 500, and the sum never falls below zero on the way.
 */
const earned = 'Earned with your order'
const collected = 'Reward collected'

// One transaction on each line is easier to read.
// prettier-ignore
export const initialCoins: InitialCoins[] = [
  ['50002', 88, 15, 'Welcome to Brivola'],
  ['50002', 88, 15, earned, '609801'],
  ['50001', 84, 46, earned, '609802'],
  ['50001', 77, 48, earned, '609803'],
  ['50001', 70, 40, earned, '609804'],
  ['50002', 66, 15, earned, '609805'],
  ['50001', 63, 50, earned, '609806'],
  ['50001', 57, -64, collected],
  ['50001', 56, 19, earned, '609807'],
  ['50001', 49, 49, earned, '609808'],
  ['50001', 36, -70, collected],
  ['50001', 35, 38, earned, '609810'],
  ['50001', 28, 43, earned, '609811'],
  ['50001', 21, 23, earned, '609812'],
  ['50001', 14, 14, earned, '609813'],
  ['50001', 7, 24, earned, '609814'],
]

/** What customers had spent before the sandbox started, in rupees. */
export const initialSpending: Record<string, number> = { '50001': 8001, '50002': 625 }

/** Rewards that customers had before the sandbox started. */
type InitialReward = [
  customer: string,
  offer: string,
  daysAgo: number,
  state: 'hidden' | 'shown' | 'used',
  orderId?: string,
]

/**
 * Ages work together with the `days` of each offer. Offer 82 lasts 21 days and is 36 days old, so
 * it expired unused, while 91 has 2 of its 10 days left and 92 has 3. The two earned rewards name
 * an order that is also in `initialCoins`.
 */
export const initialRewards: InitialReward[] = [
  ['50001', '81', 57, 'used'],
  ['50001', '82', 36, 'shown'],
  ['50001', '91', 8, 'shown', '609813'],
  ['50001', '92', 7, 'hidden', '609814'],
]
