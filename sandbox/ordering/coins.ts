import { ORDER_STATUS } from '../../App/records/order'
import { decimal } from '../../App/records/readers'
import type { Customer } from '../data/customers'
import { kept } from '../shared/kept'
import { allOrders, type Order } from './orders'
import { hasFallenThrough } from './placed'

/** A coin is worth a rupee. */
export const COIN_NAME = 'Brivola Coins'
/** Coins pay at most this share of an order. */
const SHARE = 0.2

/** What customers had before their first order here */
const purse = kept<{ coins: Record<string, number> }>(() => ({ coins: { '50001': 260, '50002': 45 } }))

/** An order takes coins, and gives them back when it falls through. Those that it earns come when it is complete. */
function changeBy(order: Order): number {
  if (!order.isPlaced) return -order.coins
  if (hasFallenThrough(order)) return 0
  const { wallet_amount, cashbackvalue } = order.bill?.order ?? {}
  return (order.deliveryStatus === ORDER_STATUS.COMPLETED ? decimal(cashbackvalue) : 0) - decimal(wallet_amount)
}

/** What is left to pay with, beside the coins that lie on open carts */
export const coinsOf = (customer: string): number =>
  allOrders()
    .filter(order => order.customer === customer)
    .reduce((coins, order) => coins + changeBy(order), purse.coins[customer] ?? 0)
export const balanceOf = ({ contactMappingId }: Customer): number => coinsOf(String(contactMappingId))

/** How many coins this order could take; those that lie on it already count. */
export const usableCoins = (order: Order, amount: number): number =>
  Math.min(coinsOf(order.customer) + order.coins, Math.floor(amount * SHARE))
