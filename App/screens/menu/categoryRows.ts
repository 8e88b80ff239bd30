import { MENU_LIST_VIEW_TYPES } from '../../config/brand'
import type { MenuItem, MenuSection } from '../../records/menu'
import type { MenuLayout } from './useMenuLayout'

/** A row of a section: the name above an item's sizes, one or two cards, or the banner. */
export type CategoryRow = { key: string } & ({ name?: string } | { items: MenuItem[] } | { isBanner: true })

/** Returns rows of whole items. The customer chooses a size when adding one. */
export const itemRows = (sections: MenuSection[], layout: MenuLayout): CategoryRow[] =>
  sections.flatMap(({ items = [] }) => toRows(items, layout))

/** Returns the rows of a section's items, sizes included. */
export const categoryRows = (sections: MenuSection[], layout: MenuLayout, hasBanner: boolean): CategoryRow[] =>
  sections.flatMap(({ items = [] }) =>
    layout === MENU_LIST_VIEW_TYPES.GRID && !items.some(item => item.variants?.length)
      ? toRows(items, layout)
      : items.flatMap(item => toBlock(item, layout, { isNamed: items.length > 1, hasBanner })),
  )

/** An item with several sizes has its own block below its name. */
function toBlock(item: MenuItem, layout: MenuLayout, { isNamed, hasBanner }: { isNamed: boolean; hasBanner: boolean }) {
  const { id, itemName, variants = [] } = item
  const rows: CategoryRow[] = toRows(variants.length > 0 ? variants : [item], layout)
  if (isNamed && variants.length > 0) rows.unshift({ key: `name ${id}`, name: itemName })
  // Long blocks have no banner, and neither have items without a list of variants.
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
