import type { ComponentType } from 'react'
import type { Loose } from '../../records/readers'
import type { RewardRecord } from '../../records/reward'
import type { RewardReply } from '../../services/loyalty/rewardCollection'
import { useExpiryText } from '../../services/loyalty/useExpiryText'
import {
  AvailableCard,
  DetailCard,
  type LookProps,
  OrderBanner,
  OwnCard,
  ScratchCard,
  UpcomingCard,
  useCardWidth,
} from './RewardCardLooks'
import { type RewardLook, rewardLook, type RewardPlace, runsOut } from './rewardLook'
import { SwipeToCollect } from './SwipeToCollect'
import { type RewardCallbacks, useCollecting } from './useCollecting'

type RewardCardProps = RewardPlace & {
  data: RewardRecord
  purchaseResponse?: RewardReply
  /** The reply to revealing the reward is pending. */
  isBusy?: boolean
  handleItemPress: () => void
  /** For rewards that can be collected on the card itself */
  collection?: RewardCallbacks
}

const looks: Record<RewardLook, ComponentType<LookProps>> = {
  order: OrderBanner,
  scratch: ScratchCard,
  detail: DetailCard,
  available: AvailableCard,
  own: OwnCard,
  upcoming: UpcomingCard,
}

export function RewardCard(props: RewardCardProps) {
  const { data, type, purchaseResponse, isBusy, isDetailView, handleItemPress, collection } = props
  const look = rewardLook(props)
  const expiry = useExpiryText(runsOut(type) ? data.expires_at : undefined, 'Expires in')
  const Look = looks[look]
  return (
    <Look
      reward={data}
      type={type}
      expiry={expiry}
      reply={purchaseResponse}
      isBusy={isBusy}
      isDetailView={isDetailView}
      onPress={handleItemPress}
      swipeRow={look === 'available' && collection && <SwipeRow reward={data} ends={collection} />}
    />
  )
}

function SwipeRow({ reward, ends }: { reward: RewardRecord; ends: RewardCallbacks }) {
  const { isLoading, collect } = useCollecting(ends)
  return (
    <SwipeToCollect
      layoutWidth={useCardWidth() - 10}
      isLoading={isLoading}
      onSwipeSuccess={() => void collect(reward)}
    />
  )
}

export type OpenReward = { reward: RewardRecord; type: Loose; isScratchable?: boolean; hasConfetti?: boolean }
