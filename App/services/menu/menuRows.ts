import { ViewTypes } from '../../config/brand'
import type { MenuItem, MenuSection } from '../../records/menu'
import type { Loose } from '../../records/readers'

export type MenuSectionRow = Pick<MenuSection, 'sectionId' | 'sectionName' | 'image'> & {
  recyclerListViewType: typeof ViewTypes.MENU_SECTION
}

export type MenuItemRow = {
  id?: Loose
  menuDetails: MenuItem
  /** `MENU_SUBSECTION` is the parent's name above its variants. `MENU_NONE` is one that isn't shown. */
  recyclerListViewType: typeof ViewTypes.MENU_ITEM | typeof ViewTypes.MENU_SUBSECTION | typeof ViewTypes.MENU_NONE
  /** The parent of a variant, if no heading shows it */
  _parentItemName?: string
  /** The parent of a variant, if a heading shows it. Screen readers also say it on the card. */
  parentName?: string
}

export type MenuRecyclerRow = MenuSectionRow | MenuItemRow

/** Returns the menu as one flat list, which renders faster than nested lists. */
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
