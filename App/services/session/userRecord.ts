import type { PaidCart } from '../../records/payment'
import type { UserData } from '../../records/user'

/** The server names customers "user" until they give their name. */
export function needsProfile(user: Pick<UserData, 'name'> | null | undefined): boolean {
  const name = user?.name ?? ''
  return name === '' || name.toLowerCase() === 'user'
}

/** Returns the customer as the payment of an order needs it. */
export const payerOf = (user: UserData | null): Pick<PaidCart, 'userId' | 'phone' | 'token' | 'contactMappingId'> => ({
  userId: user?.contactId,
  phone: user?.phone,
  token: user?.token,
  contactMappingId: user?.contactMappingId,
})
