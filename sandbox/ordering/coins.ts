import { ORDER_STATUS, type OrderRecord } from '../../App/records/order'
import { decimal, isOn } from '../../App/records/readers'
import { formerMovements, formerSpending, levels } from '../data/programme'
import { dateTimeText, daysFromOpening, now } from '../shared/clock'
import { resettable } from '../shared/resettable'
import { allOrders, isFormer, type Order } from './orders'
import { isRejectedOrCancelled } from './placed'

/** A coin is worth a rupee. */
export const COIN_NAME = 'Brivola Coins'
/** Coins lapse so many days after the last ones were earned. */
export const COIN_LIFE = 70
const DAY = 24 * 60 * 60_000

export type Movement = {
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
const purse = resettable(() => ({ movements: [] as (Movement & { customer: string })[] }))

/** An order takes coins, and gives them back when it falls through. Those that it earns come when it is complete. */
function movementsFor(order: Order): Movement[] {
  const own = { orderId: order.orderId, businessId: order.businessId }
  if (!order.isPlaced)
    return [{ ...own, kind: 'held', at: dateTimeText(now()), coins: -order.coins, name: 'On your cart' }]
  const { wallet_amount, cashbackvalue } = order.bill?.order ?? {}
  const paid = decimal(wallet_amount)
  const earned = order.deliveryStatus === ORDER_STATUS.COMPLETED ? decimal(cashbackvalue) : 0
  return [
    { ...own, kind: 'spent', at: order.invoicedAt, coins: -paid, name: 'Paid with coins' },
    { ...own, kind: 'earned', at: order.deliveredTime, coins: earned, name: 'Earned with your order' },
    {
      ...own,
      kind: 'earned',
      at: order.cancelledTime,
      coins: isRejectedOrCancelled(order) ? paid : 0,
      name: 'Back from your order',
      remarks: 'The order could not be made.',
    },
  ]
}

const formerOf = (customer: string): Movement[] =>
  formerMovements
    .filter(([owner]) => owner === customer)
    .map(([, daysAgo, coins, name, orderId]) => ({
      kind: coins > 0 ? 'earned' : 'spent',
      at: dateTimeText(daysFromOpening(-daysAgo)),
      coins,
      name,
      orderId,
    }))

const ordersOf = (customer: string) => allOrders().filter(order => order.customer === customer)
const total = (movements: Movement[]) => movements.reduce((sum, { coins }) => sum + coins, 0)

/** When the customer's coins lapse, unless more are earned before */
export function lapseOf(movements: Movement[]): Date | undefined {
  const earned = movements.filter(({ kind }) => kind === 'earned').map(({ at }) => new Date(at).getTime())
  return earned.length ? new Date(Math.max(...earned) + COIN_LIFE * DAY) : undefined
}

/** Every movement of a customer's coins, the newest first */
export function movementsOf(customer: string): Movement[] {
  const movements = [
    ...ordersOf(customer).flatMap(movementsFor),
    ...purse.movements.filter(movement => movement.customer === customer),
    ...formerOf(customer),
  ].filter(({ coins }) => coins !== 0)
  const lapse = lapseOf(movements)
  const left = total(movements)
  if (lapse && lapse < now() && left > 0) {
    const lapsed = {
      kind: 'lapsed' as const,
      at: dateTimeText(lapse),
      coins: -left,
      name: 'Lapsed',
      remarks: 'Expired',
    }
    purse.movements.push({ ...lapsed, customer })
    movements.push(lapsed)
  }
  return movements.sort((a, b) => (a.at < b.at ? 1 : a.at > b.at ? -1 : 0))
}

/** What is left to pay with, beside the coins that lie on open carts */
export const coinsOf = (customer: string): number => Math.max(0, total(movementsOf(customer)))

export const giveCoins = (customer: string, coins: number, name: string) =>
  void purse.movements.push({ customer, kind: 'earned', at: dateTimeText(now()), coins, name })

export const payForReward = (customer: string, coins: number, reward: string, remarks = '') =>
  void purse.movements.push({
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
    .filter(order => !isFormer(order) && order.isPlaced && order.deliveryStatus === ORDER_STATUS.COMPLETED)
    .reduce((sum, { bill }) => sum + decimal(bill?.order.totalAmt), formerSpending[customer] ?? 0)

/** The number of levels that a customer has reached */
export const levelOf = (customer: string): number => {
  const spent = spendingOf(customer)
  return levels.filter(({ min_orders }) => Number(min_orders) <= spent).length
}

/** Whoever orders for the first time is treated like the first level. */
const termsFor = (customer: string) => levels[Math.max(0, levelOf(customer) - 1)]

/** The coins that an order earns by the customer's level, where the outlet takes part */
export const earnedBy = ({ customer }: Order, { wallet, totalAmt }: OrderRecord): number =>
  isOn(wallet) ? Math.round((decimal(totalAmt) * Number(termsFor(customer).allocation_pct)) / 100) : 0

/** How many coins this order could take; those that lie on it already count. */
export function usableCoins(order: Order, amount: number): number {
  const { redemption_pct, max_redemption_amount } = termsFor(order.customer)
  const share = Math.floor((amount * Number(redemption_pct)) / 100)
  return Math.min(coinsOf(order.customer) + order.coins, share, Number(max_redemption_amount))
}
