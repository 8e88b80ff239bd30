import { useEffect, useRef, useState } from 'react'

/**
 * A list that the platform hands out page by page, counted from 0. A page counts once it has arrived, so a lost one
 * leaves no hole; `readPage` answers undefined for it.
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
  /** From the first page on; what is still under way counts no more. */
  function restart() {
    pages.current = { read: 0, isLast: false, isBusy: false, round: pages.current.round + 1 }
    return read()
  }
  function readNext() {
    const { isBusy, isLast } = pages.current
    if (!isBusy && !isLast) void read()
  }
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
    /** For the list's end. It reports itself whenever the page grows, also by word of a lost page: no reason to ask again. */
    loadMore: () => hasFailed || readNext(),
    load: readNext,
  }
}
