import { useEffect, useState } from 'react'
import { getAppState, useAppState } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import type { MenuItemDetailReply } from '../../records/menu'
import { fbContentViewdEvent } from '../../services/analytics/analyticsEvents'
import { stillCurrent } from '../../services/api/replyGuards'
import { requestItemDetail } from '../../services/menu/itemDetail'
import { ensureMenu } from '../../services/menu/menuFeed'
import { getMenuItemById } from '../../services/menu/menuFeedUtils'

type ItemTarget = NonNullable<ScreenProps<'MenuItemDetail'>['route']['params']>

/** Returns an item at once if it comes from a card. If it comes from a link, it is loaded. */
export function useItemDetail({ menuItemData, isApiDriven, sectionId, itemId, slug }: ItemTarget) {
  const menu = useAppState(state => state.menuFeedResponse)
  const [detail, setDetail] = useState<MenuItemDetailReply>()
  const [isLoading, setIsLoading] = useState(true)

  async function load() {
    setIsLoading(true)
    const isCurrent = stillCurrent()
    const target = slug ? { sectionId: '-1', id: slug } : { sectionId, id: itemId }
    // The item's options are in the menu: without it, a pizza would be added without its crust.
    const [reply, hasMenu] = await Promise.all([requestItemDetail(target), ensureMenu()])
    setIsLoading(false)
    if (!isCurrent() || !reply || !hasMenu) return
    setDetail(reply)
    const [item] = reply.rows?.menu ?? []
    const { id, locality, city } = getAppState().currentStoreData || {}
    if (item) fbContentViewdEvent(item.itemName, item.id, item.sp, id, locality, city)
  }
  // eslint-disable-next-line react-hooks/exhaustive-deps -- the screen always shows the same item
  useEffect(() => void load(), [])

  const known = menuItemData && isApiDriven ? getMenuItemById(menuItemData, menu) : menuItemData
  const item = known ?? detail?.rows?.menu?.[0]
  return {
    item,
    similar: (detail?.similar_items ?? []).flatMap(ref => getMenuItemById(ref, menu) ?? []),
    sections: (detail?.similar_sections ?? []).map(section => ({
      ...section,
      sectionId: section.sectionId ?? section.id,
    })),
    sharingUrl: detail?.sharing_url,
    isLoading,
    hasFailed: !isLoading && !item && !detail,
    /** The server's message if it doesn't know the item */
    refusal: detail && !item ? (detail.msg ?? 'Menu is empty!') : undefined,
    load,
  }
}
