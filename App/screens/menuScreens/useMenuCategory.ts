import { useEffect, useState } from 'react'
import { UPDATE_POPULAR_ITEMS } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { MenuSection, MenuSectionEntry } from '../../records/menu'
import type { Loose } from '../../records/readers'
import { newestOnly } from '../../services/api/replyGuards'
import { requestSection, requestSections } from './sectionRequests'

/** The dishes of one section of an outlet whose menu opens category by category. */
export function useMenuCategory(name: Loose) {
  const [sections, setSections] = useState<MenuSection[]>([])
  const [banner, setBanner] = useState<string>()
  const [isLoading, setIsLoading] = useState(true)
  const [failure, setFailure] = useState<Error | null>(null)
  const [startRequest] = useState(newestOnly)

  async function load() {
    if (name == null || name === '') return
    const isNewest = startRequest()
    setFailure(null)
    setIsLoading(true)
    try {
      const { rows } = await requestSection(name)
      if (!isNewest()) return
      if (rows?.popular) dispatchAction({ type: UPDATE_POPULAR_ITEMS, popularItems: rows.popular })
      setSections(rows?.menu ?? [])
      if (rows?.menu?.[0]?.banner) setBanner(rows.menu[0].banner)
    } catch (error) {
      if (!isNewest()) return
      setSections([])
      setFailure(error as Error)
    }
    setIsLoading(false)
  }
  // eslint-disable-next-line react-hooks/exhaustive-deps -- for each section once
  useEffect(() => void load(), [name])
  return { sections, banner, isLoading, failure, isEmpty: !isLoading && !failure && sections.length === 0, load }
}

/** All sections, for the strip and the panel. Without an answer there are neither. */
export function useSectionList() {
  const [list, setList] = useState<MenuSectionEntry[]>()
  const [isLoading, setIsLoading] = useState(true)
  const [failure, setFailure] = useState<Error | null>(null)
  async function load() {
    setIsLoading(true)
    setFailure(null)
    try {
      setList(await requestSections())
    } catch (error) {
      setFailure(error as Error)
    }
    setIsLoading(false)
  }
  useEffect(() => void load(), [])
  return { list, isLoading, failure, load }
}
