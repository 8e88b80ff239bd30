import { type Loose, wholeNumber } from '../../records/readers'
import type { RewardRecord } from '../../records/reward'
import { isUnscratched } from './walletReply'

export type PastTab = 'redeemed' | 'expired'

/** 1 is available, 2 owned, 3 upcoming, 4 expired or redeemed. */
export const isPastKind = (type: Loose) => wholeNumber(type) === 4

const titles = new Map([
  [2, 'Collected Rewards'],
  [3, 'Upcoming Rewards'],
  [4, 'Expired/Redeemed Rewards'],
])
export const rewardsTitle = (type: Loose, isScratchable?: boolean): string =>
  isScratchable ? 'Unscratched Rewards' : (titles.get(wholeNumber(type)) ?? 'Available Rewards')

/** The server sends all rewards of a type, but pages and tabs show only some of them. */
export function rewardsToShow(rewards: RewardRecord[], type: Loose, isScratchable?: boolean, tab?: PastTab) {
  if (isPastKind(type)) return rewards.filter(({ redeemed }) => Number(redeemed) === (tab === 'redeemed' ? 1 : 0))
  if (wholeNumber(type) !== 2) return rewards
  return rewards.filter(reward => isUnscratched(reward) === Boolean(isScratchable))
}
