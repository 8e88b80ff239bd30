import { useEffect, useState } from 'react'
import type { AnimationViewProps } from '../../platform/AnimationView.types'
import { fetchReply } from '../../services/api/fetchReply'
import { LONG_TIMEOUT_MS } from '../../services/api/makeApiCall'

type Animation = AnimationViewProps['source']

/** The animation at an address, once it is there. It is fetched again whenever the platform names it again. */
export function useAnimationFile(url: string | undefined, source: unknown): Animation | null {
  const [animation, setAnimation] = useState<Animation | null>(null)
  useEffect(() => {
    if (!url) return setAnimation(null)
    let isCurrent = true
    void fetchReply(url, undefined, LONG_TIMEOUT_MS).then(
      reply => isCurrent && setAnimation(isAnimation(reply) ? reply : null),
    )
    return () => void (isCurrent = false)
  }, [url, source])
  return animation
}

/** Anything else, a page that says "not found" for one, would stop the player. */
function isAnimation(reply: unknown): reply is Animation {
  const { w, h, layers } = (reply ?? {}) as Partial<Animation>
  return Number(w) > 0 && Number(h) > 0 && Array.isArray(layers)
}
