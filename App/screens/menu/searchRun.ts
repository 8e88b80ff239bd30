import type { MenuItem } from '../../records/menu'
import {
  matchesDiet,
  matchesRatingAndTags,
  type MenuFilterEntry,
  type MenuFilterSelection,
} from '../../services/menu/menuFilters'
import { sortMenuEntries } from '../../services/menu/menuSort'
import { searchMenuItems } from '../../services/texts/fuzzySearch'

/** Returns the matching items that pass the filters, the best match first or in the chosen order. */
export function runSearch(items: MenuFilterEntry[], text: string, selection: MenuFilterSelection): MenuFilterEntry[] {
  try {
    const found = searchMenuItems(items, text).filter(
      item => matchesDiet(item, selection) && matchesRatingAndTags(item, selection, 'some'),
    )
    return sortMenuEntries(found, selection.sortOption)
  } catch (error) {
    console.error('Error in search and filter:', error)
    return items
  }
}

export type Tile = { item: MenuItem; width: number; height: number }
/** Tiles below each other */
type Column = Tile[]

const GAP = 8

/** Arranges items in rows of tiles. The large tile changes sides after every six items. */
export function layOutMosaic(items: MenuItem[], width: number): Column[][] {
  const large = Math.floor(width * 0.6585)
  const sized = (some: MenuItem[], tileWidth: number, height = tileWidth): Column =>
    some.map(item => ({ item, width: tileWidth, height }))
  const beside = (some: MenuItem[], perRow: number): Column[] =>
    sized(some, (width - (perRow - 1) * GAP) / perRow).map(tile => [tile])
  const small = (some: MenuItem[]) => sized(some, width - large - GAP, (large - GAP) / 2)
  const largeLeft = ([first, ...others]: MenuItem[]) => [sized(first ? [first] : [], large), small(others)]
  const largeRight = (three: MenuItem[]) => [small(three.slice(0, 2)), sized(three.slice(2), large)]

  function rows(): Column[][] {
    const count = items.length
    if (count === 1) return [beside(items, 1)]
    if (count === 2 || count === 4) return [beside(items.slice(0, 2), 2), beside(items.slice(2), 2)]
    if (count < 6) return [largeLeft(items.slice(0, 3)), beside(items.slice(3), 2)]
    return items.flatMap((_, index) => {
      if (index % 6 > 0) return []
      const block = index % 12 === 0 ? largeLeft : largeRight
      return [block(items.slice(index, index + 3)), beside(items.slice(index + 3, index + 6), 3)]
    })
  }
  return rows()
    .map(columns => columns.filter(tiles => tiles.length > 0))
    .filter(columns => columns.length > 0)
}
