import { BusinessData, rupeeSymbol } from '../../config/brand'
import { decimal, isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import type { MilestoneRecord, WalletData, WalletDetailsReply } from '../../records/reward'
import { fixDecimalPoints, isValidNumber, isValidVal } from '../texts/commonUtils'

type ProgrammeNames = Pick<WalletDetailsReply, 'walletName' | 'rewardProgramName'>

export const getWalletName = (reply?: ProgrammeNames | null): string =>
  isValidVal(reply?.walletName) ? reply!.walletName! : `${BusinessData.DISPLAY_NAME} Coins`

/** A programme in which coins buy rewards has a name of its own. */
export const getProgramTitle = (reply: ProgrammeNames | null | undefined, isRewardsFlow: boolean): string =>
  isRewardsFlow ? reply?.rewardProgramName || `${BusinessData.DISPLAY_NAME} Rewards` : getWalletName(reply)

export const isRewardsFlow = (wallet?: WalletData | null): boolean => isOn(wallet?.rewards)

/** "0" if the amount isn't a number */
export const coinText = (coins: Loose): string => (isValidNumber(coins) ? String(fixDecimalPoints(coins)) : '0')

/** For example "1 Brivola Coin = ₹1" */
export const rateText = (coinName: string): string => `1 ${singular(coinName)} = ${rupeeSymbol}1`

const singular = (coinName: string) => coinName.slice(0, -1)

export const hasLevels = (reply?: WalletDetailsReply | null): boolean =>
  isValidNumber(reply?.total_milestones_steps) && !isOn(reply?.single_milestone)

const isNonZeroBound = (bound: Loose) => isValidVal(bound) && String(bound) !== '0'

/** `filled` is the percentage of the bar to the next level. */
export function levelProgress(
  { min_orders, max_orders }: MilestoneRecord,
  wallet: WalletData | null | undefined,
  currentLevel: Loose,
): { isReached: boolean; filled: number } {
  const [min, max, reached] = [wholeNumber(min_orders), wholeNumber(max_orders), decimal(wallet?.LTV)]
  if (!isNonZeroBound(currentLevel) || reached < min) return { isReached: false, filled: 0 }
  // The last level has no upper limit, and no bar follows it.
  if (!isNonZeroBound(max_orders)) return { isReached: true, filled: 0 }
  return { isReached: true, filled: reached >= max ? 100 : ((reached - min) / (max - min)) * 100 }
}

/** The units of `milestone_type` */
const LEVELS_IN = { ORDERS: 1, COINS: 2, RUPEES: 3 } as const

type LevelMessage = { before: string; amount?: string; after?: string }

/** Says what the next level takes. The amount is shown in bold. */
export function levelMessage(
  reply: WalletDetailsReply,
  wallet: WalletData | null | undefined,
  currentLevel: Loose,
): LevelMessage {
  const prize = isRewardsFlow(reply.walletDetails?.[0]) ? 'rewards' : getWalletName(reply)
  if (sameId(currentLevel, reply.total_milestones_steps))
    return { before: `Hurray! You have reached the top level. Keep ordering to earn more ${prize}.` }
  const { nextMinOrders, LTV, nextTitle, milestone_type } = wallet ?? {}
  const missing = wholeNumber(nextMinOrders) - wholeNumber(LTV)
  if (!isValidVal(nextMinOrders) || !isValidVal(LTV) || missing === 0)
    return { before: `Start ordering to upgrade your level and earn ${prize}.` }
  const more = Number(LTV) === 0 ? '' : 'more'
  const level = `to reach ${nextTitle || 'next'} level`
  if (missing < 0) return { before: 'Order ', after: `${more} ${level}` }
  const amount = `${missing} `
  if (sameId(milestone_type, LEVELS_IN.ORDERS))
    return { before: 'Order ', amount, after: `${more && 'more '}${missing > 1 ? 'times' : 'time'} ${level}` }
  if (sameId(milestone_type, LEVELS_IN.COINS)) {
    const coins = missing > 1 ? getWalletName(reply) : singular(getWalletName(reply))
    return { before: 'Collect ', amount, after: `${more && 'more '}${coins} ${level}` }
  }
  return { before: `Order worth ${rupeeSymbol}`, amount, after: `${more} ${level}` }
}

type LevelBadge = 'Achieved' | 'You are here' | 'Order more to upgrade your level'

export function levelBadge({ milestone_step: step }: MilestoneRecord, currentLevel: Loose): LevelBadge | undefined {
  const ahead = wholeNumber(step) - wholeNumber(currentLevel)
  if (sameId(step, currentLevel)) return 'You are here'
  if (ahead === 1) return 'Order more to upgrade your level'
  return ahead < 0 ? 'Achieved' : undefined
}

/** The criteria of the next level are the first to be shown. */
export const nextLevel = (currentLevel: Loose): string => String(wholeNumber(currentLevel) + 1)

export function milestoneCriteriaText(min: Loose, max: Loose, type: Loose): string {
  const upTo = isNonZeroBound(max)
  switch (wholeNumber(type)) {
    case LEVELS_IN.ORDERS:
      return `Min ${min} orders are required to achieve this milestone`
    case LEVELS_IN.COINS:
      return `Min ${min} ${upTo ? `and max ${max}` : ''} wallet amount is required to achieve this milestone`
    case LEVELS_IN.RUPEES: {
      const least = isNonZeroBound(min) ? ` at least ${rupeeSymbol}${min}` : ''
      const most = upTo ? ` up to ${rupeeSymbol}${max}` : ''
      return `Reach this milestone by placing orders worth${least}${least && most && ' and'}${most}`
    }
    default:
      return ''
  }
}

const hasBounds = ({ min_orders, max_orders }: MilestoneRecord) => [min_orders, max_orders].every(isValidVal)

/** The criteria and benefits of a level, as the wallet words them */
export function levelCriteria(level: MilestoneRecord, reply: WalletDetailsReply): string[] {
  const { min_orders, max_orders, allocation_pct, redemption_pct, max_redemption_amount } = level
  const lines: [boolean, string][] = [
    [hasBounds(level), milestoneCriteriaText(min_orders, max_orders, reply.walletDetails?.[0]?.milestone_type)],
    [
      isValidVal(allocation_pct),
      `For each order, ${getWalletName(reply)} worth ${allocation_pct}% of the order amount will be credited to your wallet upon reaching this milestone`,
    ],
    [
      isValidVal(redemption_pct) && isValidVal(max_redemption_amount),
      `Redeem ${redemption_pct}% of your order's subtotal value, up to ${rupeeSymbol}${max_redemption_amount}, upon reaching this milestone`,
    ],
  ]
  return lines.filter(([isShown, line]) => isShown && line).map(([, line]) => line)
}

/** Like `levelCriteria`, but as the wallet's history words them */
export function historyCriteria(level: MilestoneRecord, reply: WalletDetailsReply): string[] {
  const { min_orders: min, max_orders: max, allocation_pct, redemption_pct, max_redemption_amount } = level
  const upTo = isNonZeroBound(max) ? ` and max ${max}` : ''
  const type = wholeNumber(reply.walletDetails?.[0]?.milestone_type)
  const bounds = new Map<number, string>([
    [LEVELS_IN.ORDERS, `Min ${min} orders are required to achieve this milestone`],
    [LEVELS_IN.COINS, `Min ${min} ${upTo} wallet amount is required to achieve this milestone`],
    [LEVELS_IN.RUPEES, `Min ${min} ${upTo} order amount is required to achieve this milestone`],
  ])
  const lines: [boolean, string][] = [
    [hasBounds(level), bounds.get(type) ?? ''],
    [
      isValidVal(allocation_pct),
      `${BusinessData.DISPLAY_NAME} points worth ${allocation_pct}% of your order amount will be credited`,
    ],
    [
      isValidVal(redemption_pct) && isValidVal(max_redemption_amount),
      `${redemption_pct}% of subtotal value can be redeem upto Rs. ${max_redemption_amount}`,
    ],
  ]
  return lines.filter(([isShown, line]) => isShown && line).map(([, line]) => line)
}
