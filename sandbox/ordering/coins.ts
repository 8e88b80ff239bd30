import { ORDER_STATUS, type OrderRecord } from '../../App/records/order'
import { decimal, isOn } from '../../App/records/readers'
import { initialCoins, initialSpending, levels } from '../data/programme'
import { dateTimeText, daysFromOpening, now } from '../shared/clock'
import { resettable } from '../shared/resettable'
import { allOrders, isInitialOrder, type Order } from './orders'
import { isRejectedOrCancelled } from './orderSteps'

/** One coin is worth one rupee. */
export const COIN_NAME = 'Brivola Coins'
/** Coins expire this long after the last ones were earned. */
export const COIN_LIFETIME_DAYS = 70
const DAY_MS = 24 * 60 * 60_000

export type CoinTransaction = {
  kind: 'earned' | 'spent' | 'held' | 'lapsed'
  /** Like 2026-03-09 18:05:00 */
  at: string
  /** Negative if coins are taken */
  coins: number
  name: string
  remarks?: string
  orderId?: string
  businessId?: string
  /** Id of the reward that was bought */
  reward?: string
}

/** Transactions that don't belong to an order */
const store = resettable(() => ({ transactions: [] as (CoinTransaction & { customer: string })[] }))

/**
 * An order takes its coins at once and returns them if it is rejected or cancelled. New coins come when it is
 * completed.
 */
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

/** Returns when the coins expire unless new ones are earned. */
export function expiryOf(transactions: CoinTransaction[]): Date | undefined {
  const earned = transactions.filter(({ kind }) => kind === 'earned').map(({ at }) => new Date(at).getTime())
  return earned.length ? new Date(Math.max(...earned) + COIN_LIFETIME_DAYS * DAY_MS) : undefined
}

/** Returns all transactions of a customer, the newest first. */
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

/** Returns the available coins, without those reserved by open carts. */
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

export const spendingOf = (customer: string): number =>
  ordersOf(customer)
    .filter(order => !isInitialOrder(order) && order.isPlaced && order.deliveryStatus === ORDER_STATUS.COMPLETED)
    .reduce((sum, { bill }) => sum + decimal(bill?.order.totalAmt), initialSpending[customer] ?? 0)

export const levelOf = (customer: string): number => {
  const spent = spendingOf(customer)
  return levels.filter(({ min_orders }) => Number(min_orders) <= spent).length
}

/** Before the first order, the terms of the first level apply. */
const coinTermsOf = (customer: string) => levels[Math.max(0, levelOf(customer) - 1)]

/** Returns the coins that an order earns by the customer's level, or 0 if the outlet takes no coins. */
export const coinsEarnedBy = ({ customer }: Order, { wallet, totalAmt }: OrderRecord): number =>
  isOn(wallet) ? Math.round((decimal(totalAmt) * Number(coinTermsOf(customer).allocation_pct)) / 100) : 0

/** Returns how many coins this order can use, including those that it has reserved. */
export function usableCoins(order: Order, amount: number): number {
  const { redemption_pct, max_redemption_amount } = coinTermsOf(order.customer)
  const share = Math.floor((amount * Number(redemption_pct)) / 100)
  return Math.min(coinsOf(order.customer) + order.coins, share, Number(max_redemption_amount))
}
