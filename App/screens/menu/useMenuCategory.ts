import { useEffect, useState } from 'react'
import { UPDATE_POPULAR_ITEMS } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { MenuSection, PopularItemRef } from '../../records/menu'
import type { Loose } from '../../records/readers'
import { newestOnly } from '../../services/api/replyGuards'
import { useAsyncData } from '../../services/api/useAsyncData'
import { isValidVal } from '../../services/texts/commonUtils'
import { changeQuietly } from '../../services/timing/quietChange'
import { useReloadOnReturn } from '../../services/timing/useReloadOnReturn'
import { requestSection, requestSections } from './sectionRequests'

type SectionReply = { menu: MenuSection[]; popular?: PopularItemRef[] }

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
    const reply = await requestSection(name)
    if (!isNewest()) return
    show(reply ?? { menu: [] })
    setHasFailed(!reply)
    setIsLoading(false)
  }
  function show({ menu, popular }: SectionReply) {
    setHasFailed(false)
    if (popular) dispatchAction({ type: UPDATE_POPULAR_ITEMS, popularItems: popular })
    setSections(menu)
    if (menu[0]?.banner) setBanner(menu[0].banner)
  }
  // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each section
  useEffect(() => void load(), [name])
  async function reload() {
    if (isLoading || !isValidVal(name)) return false
    const isNewest = startRequest()
    const reply = await requestSection(name)
    if (reply) changeQuietly(() => isNewest() && show(reply))
    return Boolean(reply)
  }
  useReloadOnReturn(reload, { whileCovered: true })
  return { sections, banner, isLoading, hasFailed, load }
}

export function useSectionList() {
  const { content: list, ...loadState } = useAsyncData(requestSections)
  return { list, ...loadState }
}
