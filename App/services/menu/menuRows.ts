import { ViewTypes } from '../../config/brand'
import type { MenuItem, MenuSection } from '../../records/menu'
import type { Loose } from '../../records/readers'

export type MenuSectionRow = Pick<MenuSection, 'sectionId' | 'sectionName' | 'image'> & {
  recyclerListViewType: typeof ViewTypes.MENU_SECTION
}

export type MenuItemRow = {
  id?: Loose
  /** The menu's own record. */
  menuDetails: MenuItem
  /** `MENU_ITEM` is a dish; the others are the names above the variants that follow, `MENU_NONE` an unseen one. */
  recyclerListViewType: typeof ViewTypes.MENU_ITEM | typeof ViewTypes.MENU_SUBSECTION | typeof ViewTypes.MENU_NONE
  /** The dish of a variant that stands without that dish's name above it */
  _parentItemName?: string
  /** The dish whose name stands above a variant: who hears a card alone doesn't know it. */
  parentName?: string
}

export type MenuRecyclerRow = MenuSectionRow | MenuItemRow

/** The menu as one flat list, which long lists draw faster than lists within lists. */
export const manipulateMenuData = (sections: MenuSection[]): MenuRecyclerRow[] =>
  sections.flatMap(({ sectionId, sectionName, image, items = [] }): MenuRecyclerRow[] => {
    const heading = items.length > 1 ? ViewTypes.MENU_SUBSECTION : ViewTypes.MENU_NONE
    return [
      { sectionId, sectionName, image, recyclerListViewType: ViewTypes.MENU_SECTION },
      ...items.flatMap(item =>
        item.variants?.length
          ? [toRow(item, heading), ...item.variants.map(variant => toRow(variant, ViewTypes.MENU_ITEM, item.itemName))]
          : toRow(item, ViewTypes.MENU_ITEM),
      ),
    ]
  })

const toRow = (
  item: MenuItem,
  recyclerListViewType: MenuItemRow['recyclerListViewType'],
  parentName?: string,
): MenuItemRow => ({ id: item.id, menuDetails: item, recyclerListViewType, parentName })
