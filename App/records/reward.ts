import type { Loose, ServerReply } from './readers'

export type WalletDetailsReply = ServerReply & {
  /** Only the first entry counts. */
  walletDetails?: WalletData[]
  milestone?: MilestoneRecord[]
  /** 1: the programme has no levels. */
  single_milestone?: Loose
  total_milestones_steps?: Loose
  /** A `milestone_step`. Empty or "0" before the first level. */
  userCurrentLevel?: Loose
  walletName?: string
  rewardProgramName?: string
  /** HTML */
  tnc?: string
  how_to_use_img?: string
  rewards?: {
    customer_rewards?: RewardRecord[]
    eligible_rewards?: RewardRecord[]
    /** The server's own spelling */
    upcoming_reqards?: RewardRecord[]
  }
}

/** The reply to a request for one type of reward */
export type RewardListReply = ServerReply & { rewards?: RewardRecord[] }

export type OrderRewardReply = ServerReply & { reward?: RewardRecord }

/** The customer's coins */
export type WalletData = {
  available?: Loose
  totalPoint?: Loose
  totalUsed?: Loose
  /** When the coins expire. Empty: never. */
  expired?: string
  /** 1: the programme gives rewards. */
  rewards?: Loose
  /** What levels are counted in. 1: orders. 2: coins. 3: rupees. */
  milestone_type?: Loose
  /** The customer's progress in the unit of `milestone_type` */
  LTV?: Loose
  nextMinOrders?: Loose
  nextTitle?: string
  display_msg?: string
  bg_image_reward?: string
  how_to_earn?: string
  how_to_use?: string
  how_to_earn_reward?: string
  how_to_use_reward?: string

  /** Only set in the home screen's reply */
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
  /** Empty or "0": no upper limit */
  max_orders?: Loose
  allocation_pct?: Loose
  redemption_pct?: Loose
  max_redemption_amount?: Loose
}

export type RewardRecord = {
  /** Used to collect an available reward. */
  id?: Loose
  /** Identifies a reward that the customer owns. */
  _id?: string
  /** Used to reveal a reward. If it is missing, use `_id`. */
  vemo_reward_id?: string
  orderId?: Loose
  title?: string
  description?: string
  image_url?: string
  externalBrand?: string
  externalURL?: string
  promo_code?: string
  /** 7: a free item */
  promo_type?: Loose
  /** The price in coins, or the balance that unlocks the reward */
  wallet_amount?: Loose
  /** "0": not revealed yet */
  scratch?: Loose
  redeemed?: Loose
  expires_at?: string
  purchased_at?: string
  /** HTML */
  tc?: string
}

export type WalletTxnRecord = {
  id?: Loose
  amount?: Loose
  /** 1: earned. 2: spent. */
  txn_type?: Loose
  /** For spent coins. 0: in a cart. 1: in a placed order. */
  status?: Loose
  orderId?: Loose
  businessId?: Loose
  is_purchase?: Loose
  coupon_id?: Loose
  txn_name?: string
  remarks?: string
  /** A date with "/" */
  createdAt?: string
}
