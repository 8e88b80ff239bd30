import { useEffect, useState } from 'react'
import { MENU_LIST_VIEW_TYPES } from '../../config/brand'
import { getMenuListViewType, setMenuListViewType } from '../../services/storage/storageHelpers'

export type MenuLayout = (typeof MENU_LIST_VIEW_TYPES)[keyof typeof MENU_LIST_VIEW_TYPES]

/** Returns the layout that the customer has chosen last, stored on the device. */
export function useMenuLayout() {
  const [layout, setLayout] = useState<MenuLayout>(MENU_LIST_VIEW_TYPES.GRID)
  useEffect(() => {
    void getMenuListViewType().then(stored => {
      const known = Object.values(MENU_LIST_VIEW_TYPES).find(type => String(type) === stored)
      if (known) setLayout(known)
      else void setMenuListViewType(MENU_LIST_VIEW_TYPES.GRID)
    })
  }, [])
  function choose(next: MenuLayout) {
    setLayout(next)
    void setMenuListViewType(next)
  }
  return { layout, choose }
}
