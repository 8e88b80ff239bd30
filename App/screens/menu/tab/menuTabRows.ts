import type { MenuFeedResponse, MenuItem, PopularItemRef } from '../../../records/menu'
import { getMenuItemById } from '../../../services/menu/menuFeedUtils'
import {
  countFilters,
  matchesDiet,
  matchesRatingAndTags,
  type MenuFilterSelection,
} from '../../../services/menu/menuFilters'
import type { MenuRecyclerRow } from '../../../services/menu/menuRows'
import { sortMenuEntries } from '../../../services/menu/menuSort'

/** A row keeps its key when the filters change. An item can be in two sections. */
export function rowKey(row: MenuRecyclerRow, index: number): string {
  if (!('menuDetails' in row)) return `section ${row.sectionId}`
  const { id, sectionId } = row.menuDetails
  return id == null ? String(index) : `${sectionId} ${id}`
}

/** Returns the popular items that pass the filters. Diet and order are read from the reference, not from the item. */
export function popularItems({ rows = {} }: MenuFeedResponse, selection: MenuFilterSelection): MenuItem[] {
  const { popular = [], menu = [] } = rows
  const fitting = popular.filter(ref => matchesDiet(ref as MenuItem, selection))
  return sortMenuEntries<PopularItemRef>(fitting, selection.sortOption)
    .flatMap(ref => getMenuItemById(ref, menu) ?? [])
    .filter(item => matchesRatingAndTags(item, selection))
}

/** Returns which items weren't found; undefined without filters. */
export function emptyFilterText(selection: MenuFilterSelection): string | undefined {
  if (countFilters(selection) === 0) return undefined
  const hasTags = Object.keys(selection.activeDynamicTagFilters).length > 0
  if (!hasTags) {
    if (selection.showOnlyEgg) return 'Egg '
    if (selection.showOnlyVeg) return 'Veg '
    if (selection.showOnlyNonVeg) return 'Non-Veg '
  }
  return selection.showOnlyRated4Plus ? 'Rated 4+ ' : ''
}
