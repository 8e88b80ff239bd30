import type { Loose, ServerReply } from './readers'

export type WalletDetailsReply = ServerReply & {
  /** Only the first entry counts. */
  walletDetails?: WalletData[]
  milestone?: MilestoneRecord[]
  /** 1: the programme has no levels. */
  single_milestone?: Loose
  total_milestones_steps?: Loose
  /** A `milestone_step`; empty or "0" before the first. */
  userCurrentLevel?: Loose
  walletName?: string
  rewardProgramName?: string
  /** HTML. */
  tnc?: string
  how_to_use_img?: string
  rewards?: {
    customer_rewards?: RewardRecord[]
    eligible_rewards?: RewardRecord[]
    /** The platform spells it so. */
    upcoming_reqards?: RewardRecord[]
  }
}

/** The same request for one kind of reward answers with a plain list. */
export type RewardListReply = ServerReply & { rewards?: RewardRecord[] }

export type OrderRewardReply = ServerReply & { reward?: RewardRecord }

/** The customer's coins. */
export type WalletData = {
  available?: Loose
  totalPoint?: Loose
  totalUsed?: Loose
  /** When the coins lapse; empty for never. */
  expired?: string
  /** 1: the programme gives rewards. */
  rewards?: Loose
  /** What levels are counted in: 1 orders, 2 coins, 3 rupees. */
  milestone_type?: Loose
  /** Reached so far, counted in the same. */
  LTV?: Loose
  nextMinOrders?: Loose
  nextTitle?: string
  display_msg?: string
  bg_image_reward?: string
  how_to_earn?: string
  how_to_use?: string
  how_to_earn_reward?: string
  how_to_use_reward?: string

  /** Only in the home screen's copy. */
  walletName?: string
  rewardProgramName?: string
  currentLevel?: Loose
}

export type MilestoneRecord = {
  milestone_step?: Loose
  title?: string
  description?: string
  image?: string
  min_orders?: Loose
  /** Empty or "0": no upper end. */
  max_orders?: Loose
  allocation_pct?: Loose
  redemption_pct?: Loose
  max_redemption_amount?: Loose
}

export type RewardRecord = {
  /** Collects an available reward. */
  id?: Loose
  /** A reward that the customer owns. */
  _id?: string
  /** Reveals it; `_id` where it is missing. */
  vemo_reward_id?: string
  orderId?: Loose
  title?: string
  description?: string
  image_url?: string
  externalBrand?: string
  externalURL?: string
  promo_code?: string
  /** 7 is a free item. */
  promo_type?: Loose
  /** Its price in coins, or the balance that unlocks it. */
  wallet_amount?: Loose
  /** "0": not revealed yet. */
  scratch?: Loose
  redeemed?: Loose
  expires_at?: string
  purchased_at?: string
  /** HTML. */
  tc?: string
}

export type WalletTxnRecord = {
  id?: Loose
  amount?: Loose
  /** 1 credit, 2 spent. */
  txn_type?: Loose
  /** Of spent coins: 0 on a cart, 1 on a placed order. */
  status?: Loose
  orderId?: Loose
  businessId?: Loose
  is_purchase?: Loose
  coupon_id?: Loose
  txn_name?: string
  remarks?: string
  /** Its date is written with "/". */
  createdAt?: string
}
