import { useCallback, useEffect, useMemo, useState } from 'react'
import { useAppState } from '../../../core/AppContext'
import type { MenuFeedResponse } from '../../../records/menu'
import { type Loose, sameId } from '../../../records/readers'
import { newestOnly } from '../../../services/api/replyGuards'
import { loadMenuFeed } from '../../../services/menu/menuFeed'
import type { MenuFilterSelection } from '../../../services/menu/menuFilters'
import { menuRows, popularItems } from './menuTabRows'

const noFeed: MenuFeedResponse = {}

/** Returns the rows of the current outlet's menu. It is loaded again for each new outlet record. */
export function useMenuTabRows(selection: MenuFilterSelection) {
  const outlet = useAppState(state => state.currentStoreData)
  const [loaded, setLoaded] = useState<{ outletId?: Loose; feed: MenuFeedResponse }>({ feed: noFeed })
  // Items of the previous outlet can't be ordered here.
  const feed = outlet && sameId(loaded.outletId, outlet.id) ? loaded.feed : noFeed
  const [isLoading, setIsLoading] = useState(true)
  const [hasFailed, setHasFailed] = useState(false)
  const [startLoad] = useState(newestOnly)

  const load = useCallback(async () => {
    if (!outlet) return
    const outletId = outlet.id
    const isNewest = startLoad()
    setIsLoading(true)
    setHasFailed(false)
    try {
      const reply = await loadMenuFeed(outlet)
      if (isNewest())
        setLoaded(previous => {
          const kept = sameId(previous.outletId, outletId) ? headerRows(previous.feed) : {}
          return { outletId, feed: { rows: { ...kept, ...reply.rows } } }
        })
    } catch {
      if (!isNewest()) return
      // The items disappear, but the outlet's header stays.
      setLoaded(previous => ({ ...previous, feed: { rows: headerRows(previous.feed) } }))
      setHasFailed(true)
    }
    if (isNewest()) setIsLoading(false)
  }, [outlet, startLoad])
  useEffect(() => void load(), [load])

  const { menu, popular_title, promos, reviews, business } = feed.rows ?? {}
  return {
    rows: useMemo(() => menuRows(menu ?? [], selection), [menu, selection]),
    popular: useMemo(() => popularItems(feed, selection), [feed, selection]),
    popularTitle: popular_title,
    promos,
    reviews,
    business,
    isEmpty: menu?.length === 0,
    /** The items stay visible while the same menu is loaded again. */
    isLoading: isLoading && !menu,
    hasFailed,
    load,
  }
}

/** If a new feed has no such fields, the previous ones are kept. */
const headerRows = ({ rows: { promos, business } = {} }: MenuFeedResponse) => ({ promos, business })
