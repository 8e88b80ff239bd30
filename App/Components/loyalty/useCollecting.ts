import type { RewardRecord } from '../../records/reward'
import { stillCurrent } from '../../services/api/replyGuards'
import { collectReward } from '../../services/loyalty/rewardCollection'
import { useBusy } from '../../services/timing/useBusy'

/** These are called even if the card or page of the reward is gone by then. */
export type RewardCallbacks = {
  onCollected: (reward: RewardRecord) => void
  onRevealed: () => void
  onRefused: (text: string) => void
}

/** Buys rewards with coins, one at a time. */
export function useCollecting({ onCollected, onRefused }: RewardCallbacks) {
  const { isBusy: isLoading, runIfIdle } = useBusy()

  const collect = (reward: RewardRecord) =>
    runIfIdle(async () => {
      const isCurrent = stillCurrent()
      const { given, refusal } = await collectReward(reward)
      // Another customer may have signed in meanwhile.
      if (!isCurrent()) return
      if (given) onCollected(given)
      else onRefused(refusal)
    })
  return { isLoading, collect }
}
