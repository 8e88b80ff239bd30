import { ViewTypes } from '../../config/brand'
import type { FilterGroup, FilterTag, MenuItem, MenuSection, MenuSortOption } from '../../records/menu'
import { isValidVal } from '../texts/commonUtils'
import { buildTagList } from './itemTagList'
import { manipulateMenuData, type MenuItemRow, type MenuRecyclerRow } from './menuRows'
import { sortMenuEntries } from './menuSort'

export type MenuFilterSelection = {
  /** At most one of these three is true. */
  showOnlyVeg: boolean
  showOnlyNonVeg: boolean
  showOnlyEgg: boolean
  showOnlyRated4Plus: boolean
  sortOption: MenuSortOption
  /** One chosen tag for each field. */
  activeDynamicTagFilters: Record<string, FilterTag>
}
export type DietFlag = 'showOnlyVeg' | 'showOnlyNonVeg' | 'showOnlyEgg'

const anyDiet = { showOnlyVeg: false, showOnlyNonVeg: false, showOnlyEgg: false }
export const noFilters: MenuFilterSelection = {
  ...anyDiet,
  showOnlyRated4Plus: false,
  sortOption: '',
  activeDynamicTagFilters: {},
}

// These functions return the selection after a press.

export const toggleDiet = (selection: MenuFilterSelection, flag: DietFlag): MenuFilterSelection => ({
  ...selection,
  ...anyDiet,
  [flag]: !selection[flag],
})

export const toggleSort = (selection: MenuFilterSelection, option: MenuSortOption): MenuFilterSelection => ({
  ...selection,
  sortOption: selection.sortOption === option ? '' : option,
})

export const toggleRated = (selection: MenuFilterSelection): MenuFilterSelection => ({
  ...selection,
  showOnlyRated4Plus: !selection.showOnlyRated4Plus,
})

/** A field has at most one chosen tag: while it has one, a press on any of its tags removes it. */
export function toggleTag(selection: MenuFilterSelection, { field = '', fieldType, value }: FilterTag) {
  const { [field]: chosen, ...others } = selection.activeDynamicTagFilters
  const activeDynamicTagFilters = chosen ? others : { ...others, [field]: { active: true, fieldType, value } }
  return { ...selection, activeDynamicTagFilters }
}

/** Returns the number on the "Filters" badge. */
export function countFilters(selection: MenuFilterSelection): number {
  const { showOnlyVeg, showOnlyNonVeg, showOnlyEgg, showOnlyRated4Plus, sortOption } = selection
  const flags = [showOnlyVeg, showOnlyNonVeg, showOnlyEgg, showOnlyRated4Plus, sortOption !== '']
  return flags.filter(Boolean).length + Object.keys(selection.activeDynamicTagFilters).length
}

/** Returns the first group that isn't about diet: diets have chips of their own. */
export function pickTagFilterGroup(filterList: FilterGroup[]): { tags: FilterTag[]; title: string } {
  const group = filterList.find(({ list = [] }) => !list.some(({ field }) => field?.toLowerCase() === 'vegnonvegboth'))
  return { tags: group?.list ?? [], title: (isValidVal(group?.name) && group?.name) || 'Top Picks' }
}

// Only these spellings count here, although cards also accept "non veg".
const diets: Record<DietFlag, string> = { showOnlyVeg: 'veg', showOnlyNonVeg: 'non-veg', showOnlyEgg: 'egg' }

export function matchesDiet({ vegNonvegBoth }: MenuItem, selection: MenuFilterSelection): boolean {
  const flags = (Object.keys(diets) as DietFlag[]).filter(flag => selection[flag])
  return flags.length === 0 || flags.some(flag => diets[flag] === vegNonvegBoth)
}

/** `tagRule` says whether an item needs `some` or `every` chosen tag: the search uses `some`, menus use `every`. */
export function matchesRatingAndTags(
  record: MenuItem,
  { showOnlyRated4Plus, activeDynamicTagFilters }: MenuFilterSelection,
  tagRule: 'some' | 'every' = 'every',
): boolean {
  if (showOnlyRated4Plus && !(Number.parseFloat(String(record.avgRating)) >= 4)) return false
  const tags = Object.entries(activeDynamicTagFilters)
  return tags.length === 0 || tags[tagRule](([field, tag]) => matchesTag(record, field, tag))
}

function matchesTag(record: MenuItem, field: string, { fieldType, value }: FilterTag): boolean {
  const fieldValue = (record as Record<string, unknown>)[field]
  if (fieldType === 'string') return isSameValue(fieldValue, value)
  if (fieldType !== 'array' || field !== 'custom_tags') return false
  return buildTagList(record).some(tag => tag === value)
}

/** "1", 1 and true are equal, and so are null and undefined. */
function isSameValue(a: unknown, b: unknown): boolean {
  if (a == null || b == null) return a == null && b == null
  return typeof a === 'string' && typeof b === 'string' ? a === b : Number(a) === Number(b)
}

/** An item outside its section, as a row. The search also reads the names of its parent and section. */
export type MenuFilterEntry = MenuItem & MenuItemRow & { _sectionName?: string }

/** Returns all items that can be ordered: variants in place of their parents. */
export const flattenMenuForFilter = (sections: MenuSection[]): MenuFilterEntry[] =>
  sections.flatMap(({ sectionName, items = [] }) =>
    items.flatMap(item =>
      item.variants?.length
        ? item.variants.map(variant => toFilterEntry(variant, sectionName, item.itemName))
        : toFilterEntry(item, sectionName),
    ),
  )

const toFilterEntry = (item: MenuItem, _sectionName?: string, _parentItemName?: string): MenuFilterEntry => ({
  ...item,
  menuDetails: item,
  _parentItemName,
  _sectionName,
  recyclerListViewType: ViewTypes.MENU_ITEM,
})

/** Returns the rows of a filtered menu: sections with their remaining items or, if sorted, one list of items. */
export function filterMenuSections(sections: MenuSection[], selection: MenuFilterSelection): MenuRecyclerRow[] {
  const passes = (item: MenuItem) => matchesDiet(item, selection) && matchesRatingAndTags(item, selection)
  if (selection.sortOption) return sortMenuEntries(flattenMenuForFilter(sections).filter(passes), selection.sortOption)
  if (countFilters(selection) === 0) return manipulateMenuData(sections)

  function filterItem(item: MenuItem): MenuItem[] {
    if (!item.variants?.length) return passes(item) ? [item] : []
    const variants = item.variants.filter(passes)
    return variants.length > 0 ? [{ ...item, variants }] : []
  }
  const filtered = sections.map(section => ({ ...section, items: (section.items ?? []).flatMap(filterItem) }))
  return manipulateMenuData(filtered.filter(({ items }) => items.length > 0))
}
