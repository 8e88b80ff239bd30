import type { MenuSection } from '../../records/menu'
import { flattenMenuForFilter, noFilters } from '../../services/menu/menuFilters'
import { layOutMosaic, runSearch } from './searchRun'

const menu: MenuSection[] = [
  {
    sectionId: '1',
    items: [
      {
        itemName: 'Margherita',
        variants: [
          { itemName: 'Medium', sp: '359', vegNonvegBoth: 'veg', recommended: 1 },
          { itemName: 'Large', sp: '549', vegNonvegBoth: 'veg' },
        ],
      },
      { itemName: 'Chicken Wings', sp: '199', vegNonvegBoth: 'non-veg', custom_tags: 'Spicy, Hot' },
    ],
  },
]
const dishes = flattenMenuForFilter(menu)
const spicy = { custom_tags: { fieldType: 'array', value: 'Spicy' } }
const bestseller = { recommended: { fieldType: 'string', value: '1' } }

test.each([
  ['', {}, ['Medium', 'Large', 'Chicken Wings']],
  ['margarita', {}, ['Medium', 'Large']],
  ['margarita', { sortOption: 'price_high_low' as const }, ['Large', 'Medium']],
  ['wings', { showOnlyVeg: true }, []],
  // One matching tag is enough here.
  ['', { activeDynamicTagFilters: { ...spicy, ...bestseller } }, ['Medium', 'Chicken Wings']],
])('runSearch("%s") with the filters %j finds %j', (text, filters, found) => {
  jest.spyOn(console, 'debug').mockImplementation()
  expect(runSearch(dishes, text, { ...noFilters, ...filters }).map(({ itemName }) => itemName)).toEqual(found)
})

test.each([
  [1, [['300']]],
  [2, [['146', '146']]],
  [3, [['197', '95 95']]],
  [
    5,
    [
      ['197', '95 95'],
      ['146', '146'],
    ],
  ],
  [7, [['197', '95 95'], ['94', '94', '94'], ['95']]],
  [
    9,
    [
      ['197', '95 95'],
      ['94', '94', '94'],
      ['95 95', '197'],
    ],
  ],
])('layOutMosaic of %d items returns columns with the widths %j', (count, widths) => {
  const items = Array.from({ length: count }, (_, id) => ({ id }))
  const rows = layOutMosaic(items, 300)
  expect(rows.map(columns => columns.map(tiles => tiles.map(tile => Math.floor(tile.width)).join(' ')))).toEqual(widths)
  expect(rows.flat(2).map(tile => tile.item)).toEqual(items)
})
