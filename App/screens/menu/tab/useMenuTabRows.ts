import { useCallback, useEffect, useMemo, useState } from 'react'
import { useAppState } from '../../../core/AppContext'
import { useStore } from '../../../core/store'
import type { MenuFeedResponse } from '../../../records/menu'
import { sameId } from '../../../records/readers'
import { newestOnly } from '../../../services/api/replyGuards'
import { currentMenuFeed, loadMenuFeed } from '../../../services/menu/menuFeed'
import { filterMenuSections, type MenuFilterSelection } from '../../../services/menu/menuFilters'
import { popularItems } from './menuTabRows'

const noFeed: MenuFeedResponse = {}

/** Returns the rows of the current outlet's menu, and loads it when the tab opens. */
export function useMenuTabRows(selection: MenuFilterSelection) {
  const outletId = useAppState(({ currentStoreData: outlet }) => outlet && outlet.id)
  const version = useAppState(({ currentStoreData: outlet }) => outlet && outlet.businessFeedVer)
  const latest = useStore(currentMenuFeed, state => state)
  // Items of the previous outlet can't be ordered here.
  const feed = sameId(latest.outletId, outletId) ? latest.feed : noFeed
  const [isLoading, setIsLoading] = useState(true)
  const [hasFailed, setHasFailed] = useState(false)
  const [startLoad] = useState(newestOnly)

  const load = useCallback(async () => {
    if (!outletId) return
    const isNewest = startLoad()
    setIsLoading(true)
    setHasFailed(false)
    const isLoaded = await loadMenuFeed({ id: outletId, businessFeedVer: version || undefined }).then(
      () => true,
      () => false,
    )
    if (!isNewest()) return
    setHasFailed(!isLoaded)
    setIsLoading(false)
  }, [outletId, version, startLoad])
  useEffect(() => void load(), [load])

  const { menu, popular_title, promos, reviews, business } = feed.rows ?? {}
  return {
    rows: useMemo(() => filterMenuSections(menu ?? [], selection), [menu, selection]),
    popular: useMemo(() => popularItems(feed, selection), [feed, selection]),
    popularTitle: popular_title,
    promos,
    reviews,
    business,
    isEmpty: menu?.length === 0,
    // The items stay visible while the menu is loaded again, and if that fails.
    isLoading: isLoading && !menu,
    hasFailed: hasFailed && !menu,
    load,
  }
}
