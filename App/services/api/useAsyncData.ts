import { useEffect, useState } from 'react'
import { newestOnly } from './replyGuards'

/** How far something has come that the platform was asked for. `EmptyList` draws what it takes the place of. */
export type LoadState = { isLoading: boolean; hasFailed: boolean; load: () => unknown }

/**
 * What a screen asks for when it opens. `read` answers undefined for what could not be read: an empty list has come.
 * Once there, the content stays while it is read again.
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
  useEffect(() => {
    void load()
    return () => void startRead()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])
  return { content, isLoading, hasFailed: !isLoading && content === undefined, load }
}
