import { useEffect, useState } from 'react'
import { UPDATE_POPULAR_ITEMS } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { MenuSection } from '../../records/menu'
import type { Loose } from '../../records/readers'
import { newestOnly } from '../../services/api/replyGuards'
import { useAsyncData } from '../../services/api/useAsyncData'
import { isValidVal } from '../../services/texts/commonUtils'
import { requestSection, requestSections } from './sectionRequests'

/** Loads the items of one section at an outlet that shows its menu by category. */
export function useMenuCategory(name: Loose) {
  const [sections, setSections] = useState<MenuSection[]>([])
  const [banner, setBanner] = useState<string>()
  const [isLoading, setIsLoading] = useState(true)
  const [hasFailed, setHasFailed] = useState(false)
  const [startRequest] = useState(newestOnly)

  async function load() {
    if (!isValidVal(name)) return setIsLoading(false)
    const isNewest = startRequest()
    setHasFailed(false)
    setIsLoading(true)
    const { menu, popular } = (await requestSection(name)) ?? {}
    if (!isNewest()) return
    if (popular) dispatchAction({ type: UPDATE_POPULAR_ITEMS, popularItems: popular })
    setSections(menu ?? [])
    if (menu?.[0]?.banner) setBanner(menu[0].banner)
    setHasFailed(!menu)
    setIsLoading(false)
  }
  // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each section
  useEffect(() => void load(), [name])
  return { sections, banner, isLoading, hasFailed, load }
}

export function useSectionList() {
  const { content: list, ...loadState } = useAsyncData(requestSections)
  return { list, ...loadState }
}
