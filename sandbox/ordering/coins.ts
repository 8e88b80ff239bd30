import { ORDER_STATUS, type OrderRecord } from '../../App/records/order'
import { decimal, isOn } from '../../App/records/readers'
import { initialCoins, initialSpending, levels } from '../data/programme'
import { dateTimeText, daysFromOpening, now } from '../shared/clock'
import { resettable } from '../shared/resettable'
import { allOrders, isInitialOrder, type Order } from './orders'
import { isRejectedOrCancelled } from './orderSteps'

/** A coin is worth a rupee. */
export const COIN_NAME = 'Brivola Coins'
/** Coins lapse so many days after the last ones were earned. */
export const COIN_LIFETIME_DAYS = 70
const DAY_MS = 24 * 60 * 60_000

export type CoinTransaction = {
  kind: 'earned' | 'spent' | 'held' | 'lapsed'
  /** 2026-03-09 18:05:00 */
  at: string
  /** Below 0 when they go */
  coins: number
  name: string
  remarks?: string
  orderId?: string
  businessId?: string
  /** The reward that they paid for */
  reward?: string
}

/** What no order tells */
const store = resettable(() => ({ transactions: [] as (CoinTransaction & { customer: string })[] }))

/** An order takes coins, and gives them back when it falls through. Those that it earns come when it is complete. */
function transactionsOfOrder(order: Order): CoinTransaction[] {
  const ids = { orderId: order.orderId, businessId: order.businessId }
  if (!order.isPlaced)
    return [{ ...ids, kind: 'held', at: dateTimeText(now()), coins: -order.coins, name: 'On your cart' }]
  const { wallet_amount, cashbackvalue } = order.bill?.order ?? {}
  const paid = decimal(wallet_amount)
  const earned = order.deliveryStatus === ORDER_STATUS.COMPLETED ? decimal(cashbackvalue) : 0
  return [
    { ...ids, kind: 'spent', at: order.invoicedAt, coins: -paid, name: 'Paid with coins' },
    { ...ids, kind: 'earned', at: order.deliveredTime, coins: earned, name: 'Earned with your order' },
    {
      ...ids,
      kind: 'earned',
      at: order.cancelledTime,
      coins: isRejectedOrCancelled(order) ? paid : 0,
      name: 'Back from your order',
      remarks: 'The order could not be made.',
    },
  ]
}

const initialTransactionsOf = (customer: string): CoinTransaction[] =>
  initialCoins
    .filter(([owner]) => owner === customer)
    .map(([, daysAgo, coins, name, orderId]) => ({
      kind: coins > 0 ? 'earned' : 'spent',
      at: dateTimeText(daysFromOpening(-daysAgo)),
      coins,
      name,
      orderId,
    }))

const ordersOf = (customer: string) => allOrders().filter(order => order.customer === customer)
const total = (transactions: CoinTransaction[]) => transactions.reduce((sum, { coins }) => sum + coins, 0)

/** When the customer's coins lapse, unless more are earned before */
export function expiryOf(transactions: CoinTransaction[]): Date | undefined {
  const earned = transactions.filter(({ kind }) => kind === 'earned').map(({ at }) => new Date(at).getTime())
  return earned.length ? new Date(Math.max(...earned) + COIN_LIFETIME_DAYS * DAY_MS) : undefined
}

/** Every movement of a customer's coins, the newest first */
export function transactionsOf(customer: string): CoinTransaction[] {
  const transactions = [
    ...ordersOf(customer).flatMap(transactionsOfOrder),
    ...store.transactions.filter(transaction => transaction.customer === customer),
    ...initialTransactionsOf(customer),
  ].filter(({ coins }) => coins !== 0)
  const expiry = expiryOf(transactions)
  const left = total(transactions)
  if (expiry && expiry < now() && left > 0) {
    const expired = {
      kind: 'lapsed' as const,
      at: dateTimeText(expiry),
      coins: -left,
      name: 'Lapsed',
      remarks: 'Expired',
    }
    store.transactions.push({ ...expired, customer })
    transactions.push(expired)
  }
  return transactions.sort((a, b) => (a.at < b.at ? 1 : a.at > b.at ? -1 : 0))
}

/** What is left to pay with, beside the coins that lie on open carts */
export const coinsOf = (customer: string): number => Math.max(0, total(transactionsOf(customer)))

export const giveCoins = (customer: string, coins: number, name: string) =>
  void store.transactions.push({ customer, kind: 'earned', at: dateTimeText(now()), coins, name })

export const payForReward = (customer: string, coins: number, reward: string, remarks = '') =>
  void store.transactions.push({
    customer,
    kind: 'spent',
    at: dateTimeText(now()),
    coins: -coins,
    name: 'Reward collected',
    reward,
    remarks,
  })

/** What all complete orders together have cost */
export const spendingOf = (customer: string): number =>
  ordersOf(customer)
    .filter(order => !isInitialOrder(order) && order.isPlaced && order.deliveryStatus === ORDER_STATUS.COMPLETED)
    .reduce((sum, { bill }) => sum + decimal(bill?.order.totalAmt), initialSpending[customer] ?? 0)

/** The number of levels that a customer has reached */
export const levelOf = (customer: string): number => {
  const spent = spendingOf(customer)
  return levels.filter(({ min_orders }) => Number(min_orders) <= spent).length
}

/** Whoever orders for the first time is treated like the first level. */
const coinTermsOf = (customer: string) => levels[Math.max(0, levelOf(customer) - 1)]

/** The coins that an order earns by the customer's level, where the outlet takes part */
export const coinsEarnedBy = ({ customer }: Order, { wallet, totalAmt }: OrderRecord): number =>
  isOn(wallet) ? Math.round((decimal(totalAmt) * Number(coinTermsOf(customer).allocation_pct)) / 100) : 0

/** How many coins this order could take; those that lie on it already count. */
export function usableCoins(order: Order, amount: number): number {
  const { redemption_pct, max_redemption_amount } = coinTermsOf(order.customer)
  const share = Math.floor((amount * Number(redemption_pct)) / 100)
  return Math.min(coinsOf(order.customer) + order.coins, share, Number(max_redemption_amount))
}
