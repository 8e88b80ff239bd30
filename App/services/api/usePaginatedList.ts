import { useEffect, useRef, useState } from 'react'
import type { Loose } from '../../records/readers'
import { changeQuietly } from '../timing/quietChange'
import { useReloadOnReturn } from '../timing/useReloadOnReturn'
import { newestOnly } from './replyGuards'

/**
 * Loads a list page by page, counted from 0, with the newest rows first. `readPage` returns undefined if it failed: the
 * same page is then loaded again, so the list has no gaps. If a row `isChanging`, each return to the screen loads the
 * list again.
 */
export function usePaginatedList<Row extends object>(
  readPage: (page: number) => Promise<Row[] | undefined>,
  pageSize: number,
  isChanging: (row: Row) => boolean = () => false,
) {
  const [rows, setRows] = useState<Row[]>([])
  const [isLoading, setIsLoading] = useState(true)
  const [isLoadingMore, setIsLoadingMore] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  const pages = useRef({ read: 0, isLast: false, isBusy: false, round: 0 })
  const [startReload] = useState(newestOnly)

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
    setRows(known => (page === 0 ? found : appendPage(known, found)))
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
  /** Loads all pages again that the list shows. The previous rows stay until then. */
  async function reload() {
    const { round, read: count, isBusy } = pages.current
    if (isBusy) return false
    const isNewest = startReload()
    let found: Row[] = []
    let isLast = false
    for (let page = 0; page < Math.max(1, count); page++) {
      const next = await readPage(page)
      if (!next) return false
      found = appendPage(found, next)
      isLast = next.length < pageSize
    }
    changeQuietly(() => {
      const { current } = pages
      if (!isNewest() || current.isBusy || current.round !== round || current.read !== count) return
      pages.current = { ...current, read: Math.max(1, count), isLast }
      setRows(found)
      setHasFailed(false)
    })
  }
  useReloadOnReturn(reload, { maxAgeMs: rows.some(isChanging) ? 0 : undefined, reloadsOnOrderChange: true })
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

/** Reviews have no id. */
const keyOf = (row: { id?: Loose }): string => String(row.id ?? JSON.stringify(row))

/** If new rows have come in since, the page begins with rows that are already known. */
function appendPage<Row extends object>(known: Row[], page: Row[]): Row[] {
  const keys = new Set(known.map(keyOf))
  return [...known, ...page.filter(row => !keys.has(keyOf(row)))]
}
