import { useEffect, useState } from 'react'
import type { MenuItem } from '../../records/menu'
import type { Loose } from '../../records/readers'
import { newestOnly } from '../../services/api/replyGuards'
import { requestItems, requestSection } from './sectionRequests'

/** Fewer letters than these fit half the menu. */
const ENOUGH = 3

type Found = { dish: MenuItem; /** The dish's own name, which its variants leave out */ variantOf?: string }

/** A dish with variants stands in the list once for each. */
const listed = (groups: { items?: MenuItem[] }[]): Found[] =>
  groups
    .flatMap(({ items = [] }) => items)
    .flatMap((dish): Found[] =>
      dish.variants?.length ? dish.variants.map(variant => ({ dish: variant, variantOf: dish.itemName })) : [{ dish }],
    )

/** Dishes as the platform finds them. A section that was opened is there again whenever the text is too short. */
export function useServerSearch(keyword = '', sectionId?: Loose) {
  const [text, setText] = useState(keyword)
  const [isInSection, setIsInSection] = useState(sectionId != null)
  const [section, setSection] = useState<Found[]>([])
  const [found, setFound] = useState<Found[] | null>()
  const [startRequest] = useState(newestOnly)
  const isAsked = text.length >= ENOUGH

  async function type(typed: string) {
    const wanted = typed === '$' ? '' : typed
    setText(wanted)
    const isNewest = startRequest()
    if (wanted.length < ENOUGH) return setFound(undefined)
    try {
      const { items } = await requestItems(wanted)
      if (isNewest()) setFound(items ? listed(items) : null)
    } catch (error) {
      console.warn('The dishes could not be searched:', (error as Error).message)
    }
  }
  async function loadSection() {
    try {
      const { rows } = await requestSection(sectionId)
      setSection(listed(rows?.menu ?? []))
    } catch (error) {
      console.warn('GET_SECTION_VARIANTS_FEED error', (error as Error).message)
    }
  }
  useEffect(() => {
    if (sectionId != null) void loadSection()
    if (keyword) void type(keyword)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  return {
    text,
    type: (typed: string) => void type(typed),
    dishes: found ?? (isInSection && !isAsked ? section : []),
    isNothingFound: isAsked && found === null,
    isInSection,
    leaveSection: () => setIsInSection(false),
  }
}
