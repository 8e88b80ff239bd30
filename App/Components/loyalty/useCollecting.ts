import type { RewardRecord } from '../../records/reward'
import { stillCurrent } from '../../services/api/replyGuards'
import { collectReward } from '../../services/loyalty/rewardCollection'
import { useBusy } from '../../services/timing/useBusy'

/** How it ended; whoever listens is told even when the card or page of the reward is gone by then. */
export type RewardCallbacks = {
  onCollected: (reward: RewardRecord) => void
  onRevealed: () => void
  onRefused: (text: string) => void
}

/** Pays for a reward, one at a time. */
export function useCollecting({ onCollected, onRefused }: RewardCallbacks) {
  const { isBusy: isLoading, runIfIdle } = useBusy()

  const collect = (reward: RewardRecord) =>
    runIfIdle(async () => {
      const isCurrent = stillCurrent()
      const { given, refusal } = await collectReward(reward)
      // The next customer has nothing to do with it.
      if (!isCurrent()) return
      if (given) onCollected(given)
      else onRefused(refusal)
    })
  return { isLoading, collect }
}
