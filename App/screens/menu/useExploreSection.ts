import { useEffect, useMemo, useRef, useState } from 'react'
import { getAppState, useAppState } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import type { MenuSection, SubSection } from '../../records/menu'
import { type Loose, sameId } from '../../records/readers'
import { ensureMenu } from '../../services/menu/menuFeed'
import { getSectionById } from '../../services/menu/menuFeedUtils'
import { filterMenuSections, type MenuFilterSelection } from '../../services/menu/menuFilters'
import { requestSection } from './sectionRequests'

type Target = NonNullable<ScreenProps<'ExploreMenuSectionsScreen'>['route']['params']>

/** One section, from the menu at hand or from the platform, with the filters that hold on all menu screens. */
export function useExploreSection(target: Target, selection: MenuFilterSelection) {
  const isFromMenu = !target.isPriceSlashView && !target.apiDriven
  // The menu is at hand as a rule, and then the dishes stand there with the screen's first frame.
  const [sections, setSections] = useState(() => (isFromMenu ? getSectionFromState(target) : []))
  const [isLoading, setIsLoading] = useState(!hasItems(sections))
  const [hasFailed, setHasFailed] = useState(false)
  const isOpen = useRef(true)

  async function load() {
    setIsLoading(true)
    setHasFailed(false)
    const found = await findSection(target)
    if (!isOpen.current) return
    if (found) setSections(found.map(section => moveToFront(section, target.subSection)))
    setHasFailed(!found)
    setIsLoading(false)
  }
  useEffect(() => {
    isOpen.current = true
    if (isLoading) void load()
    return () => void (isOpen.current = false)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the screen shows one section for its whole life
  }, [])

  const id = sections[0]?.sectionId ?? target.sectionId
  const rows = useMemo(() => (hasItems(sections) ? filterMenuSections(sections, selection) : []), [sections, selection])
  return {
    title: target.sectionName || sections[0]?.sectionName || '',
    sectionId: id,
    rows,
    isLoading,
    hasFailed,
    load,
    others: useOtherSections(id, isFromMenu),
  }
}

const hasItems = ([section]: MenuSection[]) => Boolean(section?.items?.length)

const getSectionFromState = ({ sectionId, subSection }: Target) =>
  getSectionById(sectionId, getAppState().menuFeedResponse).map(section => moveToFront(section, subSection))

/** What the app doesn't hold: a section by its slug or with large pictures, or the menu before it has come. */
async function findSection({ isPriceSlashView, apiDriven, slug, sectionId }: Target) {
  if (isPriceSlashView || apiDriven) {
    const reply = await requestSection(isPriceSlashView ? sectionId : slug)
    return reply?.rows?.menu?.slice(0, 1)
  }
  if (!getAppState().currentStoreData) return []
  return (await ensureMenu()) ? getSectionById(sectionId, getAppState().menuFeedResponse) : undefined
}

/** The dish that was picked from the index comes first. The menu itself keeps its order. */
function moveToFront(section: MenuSection, picked: SubSection | SubSection[] | null | undefined): MenuSection {
  const { items = [] } = section
  const first = picked && !Array.isArray(picked) && items.find(item => sameId(item.id, picked.id))
  return first ? { ...section, items: [first, ...items.filter(item => item !== first)] } : section
}

function useOtherSections(sectionId: Loose, isWanted: boolean) {
  const all = useAppState(state => state.menuSectionList)
  return useMemo(
    () => (isWanted && all.length > 1 ? all.filter(section => !sameId(section.sectionId, sectionId)) : []),
    [all, sectionId, isWanted],
  )
}
