import type { Customer } from '../data/customers'
import { state } from '../data/state'
import { resettable } from '../shared/resettable'
import { giveCoins } from './coins'
import { hasOrdered } from './orders'

const REFERRAL_COINS = 50
const friends = resettable(() => ({ welcomed: new Set<string>() }))

const idOf = ({ contactMappingId }: Customer) => String(contactMappingId)

/** Returns a code like ASHA50001. */
export const referralCode = (customer: Customer): string =>
  `${customer.name === 'user' ? 'friend' : customer.name?.split(' ')[0]}${idOf(customer)}`

/** Gives coins to both customers if the new one enters a valid code before the first order. This works only once. */
export function welcomeFriend(customer: Customer, code = '') {
  const friend = state.customers.find(other => referralCode(other).toUpperCase() === code.trim().toUpperCase())
  if (!friend || friend === customer || friends.welcomed.has(idOf(customer)) || hasOrdered(customer)) return
  friends.welcomed.add(idOf(customer))
  giveCoins(idOf(customer), REFERRAL_COINS, 'Welcome to Brivola')
  giveCoins(idOf(friend), REFERRAL_COINS, 'A friend has come by your code')
}
