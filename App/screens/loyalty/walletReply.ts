import {
  UPDATE_BV_COINS_VALUE,
  UPDATE_FORCE_LOGOUT,
  UPDATE_WALLET_API_DETAILS_RESPONSE,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { isOn } from '../../records/readers'
import type { MilestoneRecord, RewardRecord, WalletData, WalletDetailsReply } from '../../records/reward'

/** A reply with a summary, which every wallet has */
export type Wallet = WalletDetailsReply & { walletDetails: [WalletData, ...WalletData[]] }

/** Stores the coins in the app state. Returns undefined if the reply is a refusal or has no summary. */
export function applyWalletDetailsReply(reply: WalletDetailsReply): Wallet | undefined {
  const { isLoggedIn } = getAppState()
  if (!isLoggedIn || isOn(reply.force_logout)) dispatchAction({ type: UPDATE_FORCE_LOGOUT, forceLogout: isLoggedIn })
  const summary = reply.walletDetails?.[0]
  if (!isOn(reply.status) || !summary) return undefined
  dispatchAction({ type: UPDATE_WALLET_API_DETAILS_RESPONSE, walletApiDetailsResponse: summary })
  dispatchAction({ type: UPDATE_BV_COINS_VALUE, bvCoinsValue: summary.available })
  return { ...reply, walletDetails: [summary] }
}

/** A programme with a single level shows none. */
export const levelsOf = ({ single_milestone, milestone }: WalletDetailsReply): MilestoneRecord[] =>
  isOn(single_milestone) ? [] : (milestone ?? [])

export const isUnscratched = ({ scratch }: RewardRecord) => String(scratch) === '0'

export type RewardSection = { title: string; type: string; isScratchable: boolean; rewards: RewardRecord[] }

export function rewardSections({ rewards = {} }: WalletDetailsReply): RewardSection[] {
  const own = rewards.customer_rewards ?? []
  const sections = [
    { title: 'Unscratched Rewards', type: '2', isScratchable: true, rewards: own.filter(isUnscratched) },
    {
      title: 'Collected Rewards',
      type: '2',
      isScratchable: false,
      rewards: own.filter(reward => !isUnscratched(reward)),
    },
    { title: 'Available Rewards', type: '1', isScratchable: false, rewards: rewards.eligible_rewards ?? [] },
    { title: 'Upcoming Rewards', type: '3', isScratchable: false, rewards: rewards.upcoming_reqards ?? [] },
  ]
  return sections.filter(section => section.rewards.length > 0)
}
