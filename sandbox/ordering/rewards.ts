import { paysDelivery, type PromoRecord } from '../../App/records/cart'
import { decimal } from '../../App/records/readers'
import type { RewardRecord } from '../../App/records/reward'
import { initialRewards, type RewardOffer, rewardOffers } from '../data/programme'
import { state } from '../data/state'
import { dateTimeText, daysFromOpening, now } from '../shared/clock'
import { resettable } from '../shared/resettable'
import { coinsOf, payForReward } from './coins'
import { allOrders, findOrder, isInitialOrder, type Order } from './orders'
import { isRejectedOrCancelled } from './orderSteps'

const DAY_MS = 24 * 60 * 60_000

type OwnedReward = {
  id: string
  customer: string
  offer: RewardOffer
  code: string
  /** The order that earned it */
  orderId?: string
  receivedAt: () => Date
  isRevealed: boolean
  /** Used before the sandbox started */
  wasUsed: boolean
}

const findOffer = (id: string) => rewardOffers.find(offer => offer.id === id)!
const codeOf = (offer: RewardOffer, id: string) => `${offer.code}${id}`

const store = resettable(() => ({
  rewards: initialRewards.map(([customer, offerId, daysAgo, state, orderId], index): OwnedReward => {
    const [id, offer] = [String(4101 + index), findOffer(offerId)]
    return {
      id,
      customer,
      offer,
      code: codeOf(offer, id),
      orderId,
      receivedAt: () => daysFromOpening(-daysAgo),
      isRevealed: state !== 'hidden',
      wasUsed: state === 'used',
    }
  }),
}))

function giveReward(
  customer: string,
  offer: RewardOffer,
  own: Pick<OwnedReward, 'isRevealed' | 'orderId'>,
): OwnedReward {
  const id = String(4101 + store.rewards.length)
  const receivedNow = now()
  const reward = { id, customer, offer, code: codeOf(offer, id), receivedAt: () => receivedNow, wasUsed: false, ...own }
  store.rewards.push(reward)
  return reward
}

/** Orders with at least this total earn a reward. */
const MIN_TOTAL_FOR_REWARD = 199
const rewardsForOrders = rewardOffers.filter(({ price }) => price === undefined)

/** Returns the reward that an order has earned, or undefined if the order was rejected or cancelled. */
export function rewardOfOrder(order: Order): RewardRecord | undefined {
  const known = store.rewards.find(({ orderId }) => orderId === order.orderId)
  if (isRejectedOrCancelled(order)) return undefined
  if (known) return recordOf(known)
  if (
    isInitialOrder(order) ||
    !order.isPlaced ||
    order.packs ||
    decimal(order.bill?.order.totalAmt) < MIN_TOTAL_FOR_REWARD
  )
    return undefined
  const offer = rewardsForOrders[Number(order.orderId) % rewardsForOrders.length]
  return recordOf(giveReward(order.customer, offer, { isRevealed: false, orderId: order.orderId }))
}

const expiryOf = ({ receivedAt, offer }: OwnedReward) => new Date(receivedAt().getTime() + offer.days * DAY_MS)
const isExpired = (reward: OwnedReward) => expiryOf(reward) <= now()
const isUsed = ({ customer, code, wasUsed }: OwnedReward) =>
  wasUsed ||
  allOrders().some(
    order => order.isPlaced && order.customer === customer && order.code === code && !isRejectedOrCancelled(order),
  )

const termsOf = ({ conditions, effect, days }: RewardOffer) =>
  `<ul>${[...conditions, `For ${days} days, and once.`, ...(effect ? ['Not together with coins or another code.'] : [])]
    .map(text => `<li>${text}</li>`)
    .join('')}</ul>`

const offerRecord = ({ title, description, image_url, externalBrand, externalURL, ...offer }: RewardOffer) => ({
  title,
  description,
  image_url: image_url ?? '',
  externalBrand: externalBrand ?? '',
  externalURL: externalURL ?? '',
  promo_type: offer.effect?.discount_type ?? '0',
  tc: termsOf({ title, ...offer }),
})

/** The code is only sent once it is revealed. */
const recordOf = (reward: OwnedReward): RewardRecord => ({
  ...offerRecord(reward.offer),
  _id: reward.id,
  vemo_reward_id: `r${reward.id}`,
  orderId: reward.orderId ?? '',
  promo_code: reward.isRevealed ? reward.code : '',
  scratch: reward.isRevealed ? '1' : '0',
  redeemed: isUsed(reward) ? 1 : 0,
  purchased_at: dateTimeText(reward.receivedAt()),
  expires_at: dateTimeText(expiryOf(reward)),
})

/** Returns all rewards of a customer, the newest first. Creates those of orders whose reward hasn't been opened yet. */
function ownedBy(customer: string): OwnedReward[] {
  for (const order of allOrders()) if (order.customer === customer) rewardOfOrder(order)
  return store.rewards
    .filter(reward => reward.customer === customer)
    .filter(({ orderId }) => !orderId || !isRejectedOrCancelled(findOrder(orderId)!))
    .reverse()
}

export const ownRewards = (customer: string) =>
  ownedBy(customer)
    .filter(reward => !isExpired(reward) && !isUsed(reward))
    .map(recordOf)

export const pastRewards = (customer: string) =>
  ownedBy(customer)
    .filter(reward => isExpired(reward) || isUsed(reward))
    .map(recordOf)

/** Returns the rewards that the customer can buy, and those that cost too many coins. */
export function offeredRewards(customer: string) {
  const coins = coinsOf(customer)
  const forSale = rewardOffers.flatMap(({ price, ...offer }) =>
    price === undefined ? [] : { ...offerRecord(offer), id: offer.id, wallet_amount: String(price) },
  )
  return {
    eligible: forSale.filter(reward => Number(reward.wallet_amount) <= coins),
    upcoming: forSale.filter(reward => Number(reward.wallet_amount) > coins),
  }
}

/** Returns undefined if the customer has too few coins, or if there is no such reward. */
export function buyReward(customer: string, offerId: string): RewardRecord | undefined {
  const offer = rewardOffers.find(({ id, price }) => id === offerId && price !== undefined)
  if (!offer || coinsOf(customer) < offer.price!) return undefined
  const reward = giveReward(customer, offer, { isRevealed: true })
  payForReward(customer, offer.price!, reward.id, offer.title)
  return recordOf(reward)
}

/** Reveals the code of a reward, which has two ids. Returns an empty text if the reward has expired. */
export function revealCode(customer: string, id: string): string | undefined {
  const reward = ownedBy(customer).find(({ id: own }) => own === id || `r${own}` === id)
  if (!reward) return undefined
  if (isExpired(reward)) return ''
  reward.isRevealed = true
  return reward.code
}

/** Returns a promo code for everybody, or one of the customer's rewards. */
export function findPromo(customer: string, code = ''): PromoRecord | undefined {
  const open = state.promos.find(promo => promo.code === code)
  if (open || !code) return open
  const reward = store.rewards.find(own => own.customer === customer && own.code === code)
  if (!reward?.isRevealed || !reward.offer.effect || isExpired(reward) || isUsed(reward)) return undefined
  return { ...reward.offer.effect, code, title: reward.offer.title, description: reward.offer.description }
}

/** Returns the codes of rewards for the cart. Free delivery isn't suggested, since most deliveries are free. */
export const rewardPromos = (customer: string): PromoRecord[] =>
  ownRewards(customer)
    .flatMap(({ promo_code }) => findPromo(customer, promo_code) ?? [])
    .filter(promo => !paysDelivery(promo))
