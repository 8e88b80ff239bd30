import { useEffect, useRef, useState } from 'react'
import { changeQuietly } from '../timing/quietChange'
import { useReloadOnReturn } from '../timing/useReloadOnReturn'

/**
 * Loads a list page by page, counted from 0. `readPage` returns undefined if it failed: the same page is then loaded
 * again, so the list has no gaps.
 */
export function usePaginatedList<Row>(readPage: (page: number) => Promise<Row[] | undefined>, pageSize: number) {
  const [rows, setRows] = useState<Row[]>([])
  const [isLoading, setIsLoading] = useState(true)
  const [isLoadingMore, setIsLoadingMore] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  const pages = useRef({ read: 0, isLast: false, isBusy: false, round: 0 })

  async function read() {
    const { round, read: page } = pages.current
    pages.current.isBusy = true
    const isFirst = page === 0 && rows.length === 0
    setIsLoading(isFirst)
    setIsLoadingMore(!isFirst)
    setHasFailed(false)
    const found = await readPage(page)
    if (round !== pages.current.round) return
    pages.current.isBusy = false
    setIsLoading(false)
    setIsLoadingMore(false)
    if (!found) return setHasFailed(true)
    pages.current.read++
    pages.current.isLast = found.length < pageSize
    setRows(known => (page === 0 ? found : [...known, ...found]))
  }
  /** Starts again at the first page and ignores pending replies. */
  function restart() {
    pages.current = { read: 0, isLast: false, isBusy: false, round: pages.current.round + 1 }
    return read()
  }
  function readNext() {
    const { isBusy, isLast } = pages.current
    if (!isBusy && !isLast) void read()
  }
  useReloadOnReturn(async () => {
    const { round, read: count } = pages.current
    const found: Row[] = []
    for (let page = 0; page < count; page++) {
      const more = await readPage(page)
      if (!more) return false
      found.push(...more)
    }
    changeQuietly(() => {
      const { current } = pages
      if (current.isBusy || current.round !== round || current.read !== count) return
      current.isLast = found.length < count * pageSize
      setRows(found)
    })
  })
  useEffect(() => {
    void restart()
    return () => void pages.current.round++
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the list opens
  }, [])

  return {
    rows,
    isLoading,
    isLoadingMore,
    hasFailed,
    restart,
    /**
     * For the list's `onEndReached`, which is also called when the list grows by an error message: that is no reason to
     * retry.
     */
    loadMore: () => hasFailed || readNext(),
    load: readNext,
  }
}
