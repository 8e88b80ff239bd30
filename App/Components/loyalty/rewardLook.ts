import { isOn, type Loose, wholeNumber } from '../../records/readers'
import type { RewardRecord } from '../../records/reward'
import type { RewardReply } from '../../services/loyalty/rewardCollection'
import { fixDecimalPoints, isValidNumber, isValidVal } from '../../services/texts/commonUtils'
import type { ExpiryText } from '../../services/texts/expiryText'

/** The lists of rewards, as the server numbers them */
export const REWARD_TYPE = { AVAILABLE: 1, OWN: 2, UPCOMING: 3, PAST: 4 } as const

export type RewardPlace = {
  type?: Loose
  /** Owned, but not revealed yet */
  isScratchable?: boolean
  /** At the top of the detail page */
  isDetailView?: boolean
  /** "track_order" is the reward that an order has earned. */
  source?: string
}
export type RewardLook = 'order' | 'scratch' | 'detail' | 'available' | 'own' | 'upcoming'

export function rewardLook({ type, isScratchable, isDetailView, source }: RewardPlace): RewardLook {
  if (source === 'track_order') return 'order'
  const typeNumber = wholeNumber(type)
  if (typeNumber === REWARD_TYPE.OWN && isScratchable) return 'scratch'
  if (isDetailView) return 'detail'
  if (typeNumber === REWARD_TYPE.AVAILABLE) return 'available'
  return typeNumber === REWARD_TYPE.UPCOMING ? 'upcoming' : 'own'
}

/** Rewards that the customer doesn't own can't expire. */
export const runsOut = (type: Loose) =>
  wholeNumber(type) !== REWARD_TYPE.AVAILABLE && wholeNumber(type) !== REWARD_TYPE.UPCOMING

const isPast = (type: Loose, expiry?: ExpiryText) =>
  wholeNumber(type) === REWARD_TYPE.PAST || Boolean(expiry?.isExpired)

export const hasExpiredUnused = (reward: RewardRecord, type: Loose, expiry?: ExpiryText) =>
  isPast(type, expiry) && !isOn(reward.redeemed)

export const isOpenToUse = (reward: RewardRecord, type: Loose, expiry?: ExpiryText) =>
  !isPast(type, expiry) && !isOn(reward.redeemed)

/** Undefined if there is no code, or if the reward was used or has expired */
export function usableCode(reward: RewardRecord, type: Loose, expiry?: ExpiryText, reply?: RewardReply) {
  const code = reply?.promo_code || reward.promo_code
  return isOpenToUse(reward, type, expiry) && isValidVal(code) ? code : undefined
}

export function rewardStatus(reward: RewardRecord, type: Loose, expiry?: ExpiryText) {
  if (isOn(reward.redeemed)) return { text: 'Redeemed', tone: 'good' } as const
  if (isPast(type, expiry)) return { text: 'Expired', tone: 'bad' } as const
  return expiry && ({ text: expiry.text, tone: 'plain' } as const)
}

/** For example "Unlock using 250 Coins" */
export function priceText({ wallet_amount }: RewardRecord, type: Loose, coinName: string): string | undefined {
  if (!isValidNumber(wallet_amount)) return undefined
  const lead = wholeNumber(type) === REWARD_TYPE.UPCOMING ? 'Unlocks at' : 'Unlock using'
  return `${lead} ${wallet_amount} ${coinName}`
}

/** Calls the coins "Points" if they have no name. */
export function currentBalanceText(coins: Loose, walletName?: string): string {
  const balance = isValidNumber(coins) ? fixDecimalPoints(coins) : 0
  const unit = isValidVal(walletName) ? walletName : balance > 1 ? 'Points' : 'Point'
  return `Current Balance: ${balance} ${unit}`
}
