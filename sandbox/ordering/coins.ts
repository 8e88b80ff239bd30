import type { Customer } from '../data/customers'
import { kept } from '../shared/kept'

/** A coin is worth a rupee. */
export const COIN_NAME = 'Brivola Coins'
/** Coins pay at most this share of an order. */
const SHARE = 0.2

const purse = kept<{ coins: Record<string, number> }>(() => ({ coins: { '50001': 260, '50002': 45 } }))

export const coinsOf = (customer: string): number => purse.coins[customer] ?? 0
export const balanceOf = ({ contactMappingId }: Customer): number => coinsOf(String(contactMappingId))

export function changeCoins(customer: string, by: number) {
  purse.coins[customer] = coinsOf(customer) + by
}

export const usableCoins = (customer: string, subTotal: number): number =>
  Math.min(coinsOf(customer), Math.floor(subTotal * SHARE))
