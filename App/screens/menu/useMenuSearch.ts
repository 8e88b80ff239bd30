import { useMemo, useState } from 'react'
import { useAppState } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import { getMenuItemById, getSectionById } from '../../services/menu/menuFeedUtils'
import { flattenMenuForFilter, type MenuFilterSelection } from '../../services/menu/menuFilters'
import { useMenu } from '../../services/menu/useMenu'
import { runSearch } from './searchRun'

type Target = NonNullable<ScreenProps<'Search'>['route']['params']>

/** Searches the menu, or one section of it, after each letter. */
export function useMenuSearch({ keyword = '', sectionId, sectionName }: Target, selection: MenuFilterSelection) {
  const { menu, ...menuState } = useMenu()
  const [text, setText] = useState(keyword)
  const [searchesSection, setSearchesSection] = useState(Boolean(sectionId))
  /** True after the first letter. The popular items don't return when the text is cleared. */
  const [isListing, setIsListing] = useState(Boolean(keyword || sectionId))

  const section = useMemo(
    () => (searchesSection ? getSectionById(sectionId, menu)[0] : undefined),
    [menu, searchesSection, sectionId],
  )
  const items = useMemo(() => flattenMenuForFilter(section ? [section] : menu), [menu, section])
  const results = useMemo(
    () => (isListing ? runSearch(items, text, selection) : []),
    [isListing, items, text, selection],
  )
  return {
    text,
    results,
    /** True if results are listed, with the filters above them */
    isListing,
    section: section && { name: sectionName || section.sectionName },
    isNothingFound: Boolean(text) && items.length > 0 && results.length === 0,
    isIdle: !text && !section && results.length === 0,
    type(typed: string) {
      setText(typed === '$' ? '' : typed)
      setIsListing(true)
    },
    leaveSection() {
      setSearchesSection(false)
      setText('')
    },
    menuState,
  }
}

/** Returns the popular items that are on the menu. */
export function usePopularItems() {
  const popular = useAppState(state => state.popularItems)
  const menu = useAppState(state => state.menuFeedResponse)
  return useMemo(() => popular.flatMap(ref => getMenuItemById(ref, menu) ?? []), [popular, menu])
}
