import { useEffect, useRef, useState } from 'react'
import type { RewardRecord } from '../../records/reward'
import { collectReward } from '../../services/loyalty/rewardCollection'

export type CollectionEnds = { onCollected: (reward: RewardRecord) => void; onRefused: (text: string) => void }

/** Pays for a reward, one at a time. Whoever has left meanwhile finds it among the collected ones. */
export function useCollecting({ onCollected, onRefused }: CollectionEnds) {
  const [isLoading, setIsLoading] = useState(false)
  const isBusy = useRef(false)
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => void (isOpen.current = false)
  }, [])

  async function collect(reward: RewardRecord) {
    if (isBusy.current) return
    isBusy.current = true
    setIsLoading(true)
    const { given, refusal } = await collectReward(reward)
    isBusy.current = false
    if (!isOpen.current) return
    setIsLoading(false)
    if (given) onCollected(given)
    else onRefused(refusal)
  }
  return { isLoading, collect }
}
