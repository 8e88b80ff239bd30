import { MENU_LIST_VIEW_TYPES } from '../../config/brand'
import type { MenuItem } from '../../records/menu'
import { categoryRows } from './categoryRows'

const { GRID, LIST } = MENU_LIST_VIEW_TYPES
const plain = (id: string): MenuItem => ({ id, variants: [] })
const inSizes = (id: string, ...sizes: string[]): MenuItem => ({ id, itemName: id, variants: sizes.map(plain) })
const fries = { id: 'fries' }

test.each([
  ['a grid shows two items without sizes in a row', GRID, [plain('a'), plain('b'), plain('c')], ['a b', 'c']],
  [
    'if an item has sizes, each item starts a new row',
    GRID,
    [plain('a'), inSizes('pizza', 's', 'm', 'l'), plain('b')],
    ['a', '(pizza)', 's m', 'l', 'b'],
  ],
  ['the only item of a section has no heading', GRID, [inSizes('pizza', 's', 'm')], ['s m']],
  [
    'the banner follows items with fewer than three sizes',
    LIST,
    [plain('a'), inSizes('pizza', 's', 'm', 'l'), inSizes('cola', 'can', 'bottle'), fries],
    ['a', '=', '(pizza)', 's', 'm', 'l', '(cola)', 'can', 'bottle', '=', 'fries'],
  ],
])('categoryRows: %s', (_, layout, items, lines) => {
  const rows = categoryRows([{ items }], layout, true)
  expect(
    rows.map(row =>
      'items' in row ? row.items.map(({ id }) => id).join(' ') : 'isBanner' in row ? '=' : `(${row.name})`,
    ),
  ).toEqual(lines)
  expect(new Set(rows.map(({ key }) => key)).size).toBe(rows.length)
})
