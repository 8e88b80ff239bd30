import { MENU_LIST_VIEW_TYPES } from '../../config/brand'
import type { MenuItem, MenuSection } from '../../records/menu'
import type { MenuLayout } from './useMenuLayout'

/** One line of a section: the name of a dish over its sizes, one or two cards beside one another, or the banner. */
export type CategoryRow = { key: string } & ({ name?: string } | { items: MenuItem[] } | { isBanner: true })

/** Whole dishes, line by line in the chosen layout: their sizes are asked for when one is added. */
export const itemRows = (sections: MenuSection[], layout: MenuLayout): CategoryRow[] =>
  sections.flatMap(({ items = [] }) => toRows(items, layout))

/** The dishes of a section, line by line, in the chosen layout. */
export const categoryRows = (sections: MenuSection[], layout: MenuLayout, hasBanner: boolean): CategoryRow[] =>
  sections.flatMap(({ items = [] }) =>
    layout === MENU_LIST_VIEW_TYPES.GRID && !items.some(item => item.variants?.length)
      ? toRows(items, layout)
      : items.flatMap(item => toBlock(item, layout, { isNamed: items.length > 1, hasBanner })),
  )

/** A dish in several sizes is a block of its own under its name. */
function toBlock(item: MenuItem, layout: MenuLayout, { isNamed, hasBanner }: { isNamed: boolean; hasBanner: boolean }) {
  const { id, itemName, variants = [] } = item
  const rows: CategoryRow[] = toRows(variants.length > 0 ? variants : [item], layout)
  if (isNamed && variants.length > 0) rows.unshift({ key: `name ${id}`, name: itemName })
  // Long blocks do without, and so do items that came without any list of variants.
  const endsInBanner = hasBanner && layout !== MENU_LIST_VIEW_TYPES.GRID && item.variants && variants.length < 3
  if (endsInBanner) rows.push({ key: `banner ${id}`, isBanner: true })
  return rows
}

function toRows(items: MenuItem[], layout: MenuLayout): CategoryRow[] {
  const perRow = layout === MENU_LIST_VIEW_TYPES.GRID ? 2 : 1
  return items.flatMap((item, index) =>
    index % perRow === 0 ? { key: `${layout} ${item.id}`, items: items.slice(index, index + perRow) } : [],
  )
}
