import { menuFeed } from '../../../../sandbox/data/menuFeed'
import { outlets } from '../../../../sandbox/data/outlets'
import { filterMenuSections, noFilters } from '../../../services/menu/menuFilters'
import { emptyFilterText, popularItems, rowKey } from './menuTabRows'

const feed = menuFeed(outlets[0]!)
const spicy = { custom_tags: { active: true, fieldType: 'array', value: 'Spicy' } }

test('rowKey returns a different key for each row of the menu', () => {
  const keys = filterMenuSections(feed.rows!.menu!, noFilters).map(rowKey)
  expect(new Set(keys).size).toBe(keys.length)
})

test('popularItems applies the filters', () => {
  const names = (selection: object) =>
    popularItems(feed, { ...noFilters, ...selection }).map(({ itemName }) => itemName)
  expect(names({})).toContain('Pepperoni for One')
  expect(names({ showOnlyVeg: true })).not.toContain('Pepperoni for One')
  expect(names({ activeDynamicTagFilters: spicy })).toEqual(['Paneer Tikka for One'])
})

test.each([
  [{}, undefined],
  [{ showOnlyVeg: true }, 'Veg '],
  [{ showOnlyVeg: true, activeDynamicTagFilters: spicy }, ''],
  [{ showOnlyNonVeg: true, showOnlyRated4Plus: true }, 'Non-Veg '],
  [{ showOnlyRated4Plus: true, activeDynamicTagFilters: spicy }, 'Rated 4+ '],
])('emptyFilterText(%j) completes "No %sItems Found!"', (selection, kind) =>
  expect(emptyFilterText({ ...noFilters, ...selection })).toBe(kind),
)
