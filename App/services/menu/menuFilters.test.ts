import { menuFeed } from '../../../sandbox/data/menuFeed'
import { outlets } from '../../../sandbox/data/outlets'
import { ViewTypes } from '../../config/brand'
import type { FilterTag, MenuItem, MenuSortOption } from '../../records/menu'
import {
  countFilters,
  filterMenuSections,
  flattenMenuForFilter,
  matchesDiet,
  matchesRatingAndTags,
  noFilters,
  pickTagFilterGroup,
  toggleDiet,
  toggleSort,
  toggleTag,
} from './menuFilters'
import { manipulateMenuData, type MenuRecyclerRow } from './menuRows'
import { menuEntryPrice, sortMenuEntries } from './menuSort'

const { menu = [] } = menuFeed(outlets[0]).rows ?? {}
const names = (rows: { itemName?: string }[]) => rows.map(({ itemName }) => itemName)

/** Marks sections with "§", headings with "*" and hidden headings with "–". */
const rowTexts = (rows: MenuRecyclerRow[]) =>
  rows.map(row =>
    row.recyclerListViewType === ViewTypes.MENU_SECTION
      ? `§${row.sectionName}`
      : marks[row.recyclerListViewType] + row.menuDetails.itemName,
  )
const marks = { [ViewTypes.MENU_NONE]: '–', [ViewTypes.MENU_SUBSECTION]: '*', [ViewTypes.MENU_ITEM]: '' }

const small: MenuItem = { itemName: 'Small', sp: '150', vegNonvegBoth: 'veg', avgRating: '4.2' }
const large: MenuItem = { itemName: 'Large', sp: '250', vegNonvegBoth: 'egg', avgRating: '3.9' }
const pizza: MenuItem = { itemName: 'Pizza', sp: '0', vegNonvegBoth: 'non-veg', variants: [small, large] }
const cola: MenuItem = { itemName: 'Cola', sp: '40', vegNonvegBoth: 'veg', avgRating: '', variants: [] }
const sections = [
  { sectionName: 'Pizzas', items: [pizza] },
  { sectionName: 'More', items: [pizza, cola] },
  { sectionName: 'Soon' },
]

test('manipulateMenuData returns the menu as one list', () => {
  const rows = rowTexts(manipulateMenuData(sections)).join(' ')
  expect(rows).toBe('§Pizzas –Pizza Small Large §More *Pizza Small Large Cola §Soon')
})

const veg = toggleDiet(noFilters, 'showOnlyVeg')
test.each([
  [
    'no filter',
    noFilters,
    ['§Pizzas', '–Pizza', 'Small', 'Large', '§More', '*Pizza', 'Small', 'Large', 'Cola', '§Soon'],
  ],
  ['only veg', veg, ['§Pizzas', '–Pizza', 'Small', '§More', '*Pizza', 'Small', 'Cola']],
  ['a diet that only the parent has', toggleDiet(noFilters, 'showOnlyNonVeg'), []],
  [
    'rated 4 and more',
    { ...noFilters, showOnlyRated4Plus: true },
    ['§Pizzas', '–Pizza', 'Small', '§More', '–Pizza', 'Small'],
  ],
  ['sorted', { ...veg, sortOption: 'price_low_high' as const }, ['Cola', 'Small', 'Small']],
])('filterMenuSections with %s', (_, selection, rows) => {
  expect(rowTexts(filterMenuSections(sections, selection))).toEqual(rows)
  expect(pizza.variants).toHaveLength(2)
})

test('the diet filters keep every item of the sandbox’s menu that has a diet', () => {
  const dishes = flattenMenuForFilter(menu)
  const kept = (['showOnlyVeg', 'showOnlyNonVeg', 'showOnlyEgg'] as const).flatMap(flag =>
    dishes.filter(dish => matchesDiet(dish, toggleDiet(noFilters, flag))),
  )
  const combos = dishes.filter(({ vegNonvegBoth }) => vegNonvegBoth === '')
  expect(kept.length + combos.length).toBe(dishes.length)
  expect(filterMenuSections(menu, toggleSort(noFilters, 'rating_high_low'))).toHaveLength(dishes.length)
})

const spicy = { field: 'custom_tags', fieldType: 'array', value: 'Spicy' }
const isNew = { field: 'newItem', fieldType: 'string', value: true }
test.each<[string, FilterTag, MenuItem, boolean]>([
  ['a tag in a text', spicy, { custom_tags: 'Cheesy, Spicy' }, true],
  ['a tag in a list', spicy, { custom_tags: ['Spicy'] }, true],
  ['a tag shown on the card', { ...spicy, value: 'Bestseller' }, { recommended: 1 }, true],
  ['a tag in lower case', spicy, { custom_tags: 'spicy' }, false],
  ['part of a tag', spicy, { custom_tags: 'Spicy Chicken' }, false],
  ['a flag as text', isNew, { newItem: '1' }, true],
  ['a flag as number', isNew, { newItem: 1 }, true],
  ['a flag that is off', isNew, { newItem: 0 }, false],
  ['no flag', isNew, {}, false],
  ['a list of another field', { field: 'itemName', fieldType: 'array', value: 'Cola' }, cola, false],
])('matchesRatingAndTags with %s', (_, tag, item, matches) => {
  expect(matchesRatingAndTags(item, toggleTag(noFilters, tag))).toBe(matches)
})

test('matchesRatingAndTags requires every tag, or one of them with "some"', () => {
  const both = toggleTag(toggleTag(noFilters, spicy), isNew)
  expect(matchesRatingAndTags({ newItem: 1 }, both)).toBe(false)
  expect(matchesRatingAndTags({ newItem: 1 }, both, 'some')).toBe(true)
})

test.each([
  ['4', true],
  ['4.0 stars', true],
  [3.9, false],
  ['', false],
  [undefined, false],
])('matchesRatingAndTags accepts a rating of %j as 4 and more: %s', (avgRating, matches) => {
  expect(matchesRatingAndTags({ avgRating }, { ...noFilters, showOnlyRated4Plus: true })).toBe(matches)
})

test('a second press on a chip removes its filter', () => {
  const nonVeg = toggleDiet(veg, 'showOnlyNonVeg')
  expect(nonVeg).toMatchObject({ showOnlyVeg: false, showOnlyNonVeg: true })
  expect(toggleDiet(nonVeg, 'showOnlyNonVeg')).toEqual(noFilters)
  expect(toggleSort(toggleSort(noFilters, 'price_low_high'), 'price_low_high')).toEqual(noFilters)

  const mild = { ...spicy, value: 'Mild' }
  expect(toggleTag(toggleTag(noFilters, spicy), mild)).toEqual(noFilters)
  expect(countFilters({ ...toggleTag(toggleSort(veg, 'rating_high_low'), spicy), showOnlyRated4Plus: true })).toBe(4)
})

test('pickTagFilterGroup returns the first group that isn’t about diet', () => {
  const diet = { name: 'Diet', list: [{ field: 'vegNonvegBoth', value: 'veg' }] }
  expect(pickTagFilterGroup([diet, { name: 'Taste', list: [spicy] }])).toEqual({ tags: [spicy], title: 'Taste' })
  expect(pickTagFilterGroup([diet])).toEqual({ tags: [], title: 'Top Picks' })
})

const priced = (itemName: string, sp?: string) => ({ itemName, sp })
const unsorted = [
  priced('Soup', '120'),
  priced('Free'),
  priced('Tea', '80'),
  priced('Paneer', '100'),
  priced('Corn', '100.00'),
]
const rated = ['3', 'new', '', '4.5', '4.50'].map((avgRating, index) => ({ itemName: `${index}`, avgRating }))
test.each<[MenuSortOption, { itemName: string }[], string[]]>([
  ['price_low_high', unsorted, ['Tea', 'Corn', 'Paneer', 'Soup', 'Free']],
  ['price_high_low', unsorted, ['Soup', 'Corn', 'Paneer', 'Tea', 'Free']],
  ['rating_high_low', rated, ['3', '4', '0', '2', '1']],
  ['', unsorted, names(unsorted) as string[]],
])('sortMenuEntries by %j', (option, entries, order) => {
  expect(names(sortMenuEntries(entries, option))).toEqual(order)
})

test.each([
  [{ sp: '12.50 off' }, 12.5],
  [{ sp: '', mrp: '99' }, 99],
  [{ sp: '0', variants: [{ sp: '150' }, { sp: '0' }, { sp: '220' }] }, 150],
  [{ sp: '0', variants: [{ sp: '90', variants: [{ sp: '0' }, { sp: '130' }] }] }, 130],
  [{ sp: '0', variants: [{ sp: '0' }] }, 0],
  [{}, 0],
])('menuEntryPrice(%j) returns %d', (entry, price) => {
  expect(menuEntryPrice(entry)).toBe(price)
})
