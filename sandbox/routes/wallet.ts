import { hidesWallet } from '../../App/records/outlet'
import { wholeNumber } from '../../App/records/readers'
import type { WalletData, WalletTxnRecord } from '../../App/records/reward'
import type { Customer } from '../data/customers'
import { levels, rewardOffers } from '../data/programme'
import { findOutlet, forCustomer } from '../data/state'
import {
  COIN_LIFETIME_DAYS,
  COIN_NAME,
  expiryOf,
  levelOf,
  type CoinTransaction,
  transactionsOf,
  spendingOf,
} from '../ordering/coins'
import { orderOf } from '../ordering/orders'
import { referralCode } from '../ordering/referral'
import { buyReward, offeredRewards, ownRewards, pastRewards, rewardOfOrder, revealCode } from '../ordering/rewards'
import { dateTimeText } from '../shared/clock'
import { imageUrl } from '../shared/imageUrl'
import { done, refuse } from '../shared/replies'
import { get, post, type Route } from '../shared/router'

const PAGE_SIZE = 10

const idOf = ({ contactMappingId }: Customer) => String(contactMappingId)

/** Handles a request of a signed-in customer. A locked number is signed out here too. */
const withCustomer = (handle: Parameters<typeof forCustomer>[0]) =>
  forCustomer((customer, request) =>
    customer.locked ? refuse('Your number has been locked.', { force_logout: 1 }) : handle(customer, request),
  )

const sumOfCoins = (transactions: CoinTransaction[], sign: 1 | -1) =>
  transactions.reduce((sum, { coins }) => sum + Math.max(0, sign * coins), 0)

const PROGRAMME = 'Brivola Rewards'

/** Returns the customer's coins and level for the home screen and the wallet. */
export function walletSummary(customer: Customer): WalletData {
  const transactions = transactionsOf(idOf(customer))
  const [earned, spent] = [sumOfCoins(transactions, 1), sumOfCoins(transactions, -1)]
  const expiry = earned > spent ? expiryOf(transactions) : undefined
  const level = levelOf(idOf(customer))
  const next = levels[level]
  return {
    available: String(Math.max(0, earned - spent)),
    totalPoint: String(earned),
    totalUsed: String(spent),
    expired: expiry ? dateTimeText(expiry) : '',
    milestone_type: '3',
    LTV: String(Math.round(spendingOf(idOf(customer)))),
    nextMinOrders: next?.min_orders ?? '',
    nextTitle: next?.title ?? '',
    walletName: COIN_NAME,
    rewardProgramName: PROGRAMME,
    currentLevel: String(level),
  }
}

const helpTexts = {
  how_to_earn: 'Every order earns coins, the more the higher your level. They arrive when the order is complete.',
  how_to_use: `Press "Apply" beside your coins in the cart. They pay up to a fifth of the order, and lapse ${COIN_LIFETIME_DAYS} days after the last ones have come.`,
  how_to_earn_reward:
    'Collect them with your coins, or find one behind your order: from ₹199 on, each order brings a reward.',
  how_to_use_reward:
    'Reveal the reward, copy its code and enter it in your cart. Partners take their codes themselves.',
}

const terms =
  '<ul><li>A coin is worth a rupee.</li><li>Coins and promo codes don’t go together.</li>' +
  `<li>Coins lapse ${COIN_LIFETIME_DAYS} days after the last ones were earned.</li></ul>`

/** One outlet has coins and levels, but no rewards. */
const hasRewards = (outletId = '') => outletId !== '441'

const showWallet = withCustomer((customer, { fields }) => {
  const id = idOf(customer)
  const { eligible, upcoming } = offeredRewards(id)
  if (fields.reward_type) {
    const lists: Record<string, object[]> = { 1: eligible, 2: ownRewards(id), 3: upcoming }
    return done({ rewards: lists[fields.reward_type] ?? [] })
  }
  const outlet = findOutlet(fields.businessId)
  if (!outlet || hidesWallet(outlet)) return refuse('This outlet takes no coins.')
  const runsRewards = hasRewards(fields.businessId)
  return done({
    walletDetails: [
      {
        ...walletSummary(customer),
        ...helpTexts,
        rewards: runsRewards ? 1 : 0,
        display_msg: `Use ${COIN_NAME} to save on your orders.`,
        bg_image_reward: runsRewards ? imageUrl('rewards-ground') : '',
      },
    ],
    milestone: levels,
    single_milestone: '0',
    total_milestones_steps: levels.length,
    userCurrentLevel: String(levelOf(id)),
    walletName: COIN_NAME,
    rewardProgramName: PROGRAMME,
    tnc: terms,
    how_to_use_img: runsRewards ? imageUrl('rewards-way') : '',
    rewards: runsRewards
      ? { customer_rewards: ownRewards(id), eligible_rewards: eligible, upcoming_reqards: upcoming }
      : {},
  })
})

const transactionTypes = { earned: '1', spent: '2', held: '2', lapsed: '3' }
const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

/** Turns 2026-03-09 18:05:00 into 9/Mar/2026 18:05. */
function formatTransactionTime(at: string): string {
  const [date, time] = at.split(' ')
  const [year, month, day] = date.split('-').map(Number)
  return `${day}/${months[month - 1]}/${year} ${time.slice(0, 5)}`
}

const createTransactionRecord = (transaction: CoinTransaction, index: number): WalletTxnRecord => ({
  id: `${transaction.at}-${transaction.kind}-${transaction.orderId ?? transaction.reward ?? index}`,
  amount: String(Math.abs(transaction.coins)),
  txn_type: transactionTypes[transaction.kind],
  status: transaction.kind === 'held' ? '0' : '1',
  orderId: transaction.orderId ?? '0',
  businessId: transaction.businessId ?? '',
  is_purchase: transaction.reward ? 1 : 0,
  coupon_id: transaction.reward ?? '',
  txn_name: transaction.name,
  remarks: transaction.remarks ?? '',
  createdAt: formatTransactionTime(transaction.at),
})

const listTransactions = withCustomer((customer, { fields }) => {
  const start = wholeNumber(fields.page) * PAGE_SIZE
  return done({
    txn_details: transactionsOf(idOf(customer))
      .map(createTransactionRecord)
      .slice(start, start + PAGE_SIZE),
  })
})

/** The id of an offered reward buys it. The id of the customer's own reward reveals its code. */
const collectReward = withCustomer((customer, { fields }) => {
  const { reward_id = '' } = fields
  const code = revealCode(idOf(customer), reward_id)
  if (code) return done({ promo_code: code })
  if (code === '') return refuse('This reward has expired.')
  if (!rewardOffers.some(({ id }) => id === reward_id)) return refuse('This reward is no longer there.')
  const reward = buyReward(idOf(customer), reward_id)
  return reward
    ? done({ customer_rewards: [reward], msg: 'It’s yours!' })
    : refuse('Your coins don’t reach for this reward any more.')
})

/** Coins, levels, rewards and referrals. */
export const walletRoutes: Route[] = [
  get('client/getWalletDetails', showWallet),
  get('client/getWalletTxnDetails', listTransactions),
  post('client/purchase_rewards', collectReward),
  post(
    'client/get_expired_redeemed_rewards',
    withCustomer(customer => done({ rewards: pastRewards(idOf(customer)) })),
  ),
  post(
    'client/getOrderReward',
    withCustomer((customer, { fields }) => {
      const order = orderOf(customer, fields.orderId)
      const reward = order && rewardOfOrder(order)
      return reward ? done({ reward }) : refuse('This order brings no reward.')
    }),
  ),
  get(
    'client/getProfile',
    withCustomer(customer =>
      done({
        rows: [{ referralCode: referralCode(customer) }],
        rules_benefit: [
          'Your friend gets 50 coins, and 50% off the first order, up to ₹120.',
          'You get 50 coins for each friend who joins.',
        ],
        referral_steps: [
          'Send your code to a friend.',
          'Your friend installs the app and enters it when signing in.',
          'You eat together.',
        ],
      }),
    ),
  ),
]
