import { useEffect, useState } from 'react'
import { changeQuietly } from '../timing/quietChange'
import { useReloadOnReturn } from '../timing/useReloadOnReturn'
import { newestOnly } from './replyGuards'

/** `EmptyList` renders this state in place of a list. */
export type LoadState = { isLoading: boolean; hasFailed: boolean; load: () => unknown }

/**
 * Loads what a screen needs when it opens. `read` returns undefined if it failed. The content stays while it is loaded
 * again, also when the customer returns to the screen after a long time.
 */
export function useAsyncData<Content>(read: () => Promise<Content | undefined>) {
  const [content, setContent] = useState<Content>()
  const [isLoading, setIsLoading] = useState(true)
  const [startRead] = useState(newestOnly)

  async function load() {
    const isNewest = startRead()
    setIsLoading(true)
    const found = await read()
    if (!isNewest()) return
    if (found !== undefined) setContent(found)
    setIsLoading(false)
  }
  useReloadOnReturn(async () => {
    if (isLoading) return false
    const isNewest = startRead()
    const found = await read()
    if (found !== undefined) changeQuietly(() => isNewest() && setContent(found))
    return found !== undefined
  })
  useEffect(() => {
    void load()
    return () => void startRead()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])
  return { content, isLoading, hasFailed: !isLoading && content === undefined, load }
}
