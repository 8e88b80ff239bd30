/*
 * Hooks that compare a customer's earlier choices with the menu in the app state, so that the home
 * screen offers what can still be ordered. Both work out their result again when the menu changes.
 */
import { useEffect, useMemo, useState } from 'react'
import { useAppState } from '../../core/AppContext'
import type { FavouriteItemRef } from '../../records/feed'
import type { OrderRecord } from '../../records/order'
import { sameId } from '../../records/readers'
import { getMenuItemBySlug } from '../../services/menu/menuFeedUtils'
import { checkReorderListInMenu } from '../../services/menu/reorderList'
import { getReorderList } from '../../services/storage/storageHelpers'

const MAX_FAVOURITES = 5

export function useFavouriteItems(favourites: FavouriteItemRef[]): FavouriteItemRef[] {
  const menu = useAppState(state => state.menuFeedResponse)
  // Filtering comes before the cut, so a favourite that has left the menu doesn't use up one of
  // the five places.
  return useMemo(
    () => favourites.filter(favourite => getMenuItemBySlug(favourite, menu)).slice(0, MAX_FAVOURITES),
    [favourites, menu],
  )
}

/** Returns true if the last order on the in-app page is still on the menu, and not running any more. */
export function useCanReorder(runningOrders: OrderRecord[]): boolean {
  const menu = useAppState(state => state.menuFeedResponse)
  const [canReorder, setCanReorder] = useState(false)
  useEffect(() => {
    // The cleanup clears this flag, so a slow check for an earlier menu or list of orders can't
    // overwrite a newer result.
    let isLatest = true
    void Promise.all([getReorderList(), checkReorderListInMenu(menu)]).then(([last, isOnMenu]) => {
      const isRunning = runningOrders.some(({ orderId }) => sameId(orderId, last?.orderId))
      if (isLatest) setCanReorder(isOnMenu && !isRunning)
    })
    return () => void (isLatest = false)
  }, [menu, runningOrders])
  return canReorder
}
