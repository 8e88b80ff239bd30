import { useEffect, useState } from 'react'
import type { AnimationViewProps } from '../../platform/AnimationView.types'
import { fetchReply } from '../../services/api/fetchReply'
import { LONG_TIMEOUT_MS } from '../../services/api/makeApiCall'

type Animation = AnimationViewProps['source']

/** Returns null until the animation has loaded. A new `record` loads it again, even with the same URL. */
export function useAnimationFile(url: string | undefined, record: unknown): Animation | null {
  const [animation, setAnimation] = useState<Animation | null>(null)
  useEffect(() => {
    if (!url) return setAnimation(null)
    let isCurrent = true
    void fetchReply(url, undefined, LONG_TIMEOUT_MS).then(
      reply => isCurrent && setAnimation(isAnimation(reply) ? reply : null),
    )
    return () => void (isCurrent = false)
  }, [url, record])
  return animation
}

/** Rejects other replies, such as a "not found" page: the player fails on them. */
function isAnimation(reply: unknown): reply is Animation {
  const { w, h, layers } = (reply ?? {}) as Partial<Animation>
  return Number(w) > 0 && Number(h) > 0 && Array.isArray(layers)
}
