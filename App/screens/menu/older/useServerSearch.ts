import { useEffect, useState } from 'react'
import type { MenuItem } from '../../../records/menu'
import type { Loose } from '../../../records/readers'
import { newestOnly } from '../../../services/api/replyGuards'
import { requestItems, requestSection } from '../sectionRequests'

/** Shorter texts match half of the menu. */
const MIN_QUERY_LENGTH = 3

type Found = { menuItem: MenuItem; /** The parent's name, which its variants leave out */ variantOf?: string }

/** Returns an entry for each variant, or one for an item without variants. */
const toEntries = (groups: { items?: MenuItem[] }[]): Found[] =>
  groups
    .flatMap(({ items = [] }) => items)
    .flatMap((menuItem): Found[] =>
      menuItem.variants?.length
        ? menuItem.variants.map(variant => ({ menuItem: variant, variantOf: menuItem.itemName }))
        : [{ menuItem }],
    )

/** Finds items on the server. If the text is too short, it shows the opened section again. */
export function useServerSearch(keyword = '', sectionId?: Loose) {
  const [text, setText] = useState(keyword)
  const [isInSection, setIsInSection] = useState(sectionId != null)
  const [section, setSection] = useState<Found[]>([])
  const [found, setFound] = useState<Found[] | null>()
  const [isLoading, setIsLoading] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)
  const [startRequest] = useState(newestOnly)
  const isLongEnough = text.length >= MIN_QUERY_LENGTH

  async function type(typed: string) {
    const query = typed === '$' ? '' : typed
    setText(query)
    const isNewest = startRequest()
    const isEnough = query.length >= MIN_QUERY_LENGTH
    setIsLoading(isEnough)
    setHasFailed(false)
    if (!isEnough) return setFound(undefined)
    const reply = await requestItems(query)
    if (!isNewest()) return
    setIsLoading(false)
    setHasFailed(!reply)
    // Removes the previous results, which don't belong to this text.
    if (!reply) return setFound([])
    const entries = toEntries(reply.items ?? [])
    setFound(entries.length ? entries : null)
  }
  async function loadSection() {
    const isNewest = startRequest()
    setIsLoading(true)
    setHasFailed(false)
    const menu = (await requestSection(sectionId))?.menu
    if (menu) setSection(toEntries(menu))
    if (!isNewest()) return
    setIsLoading(false)
    setHasFailed(!menu)
  }
  const load = () => (isLongEnough ? type(text) : loadSection())
  useEffect(() => {
    if (sectionId != null) void loadSection()
    if (keyword) void type(keyword)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])

  return {
    text,
    type: (typed: string) => void type(typed),
    entries: found ?? (isInSection && !isLongEnough ? section : []),
    isNothingFound: isLongEnough && found === null,
    isLoading,
    hasFailed,
    load,
    isInSection,
    leaveSection: () => setIsInSection(false),
  }
}
