/*
 * Offers one search function per kind of record. Menu items go to the word search; the others go
 * through `performFuzzySearch`, which asks Fuse first and then, if one is given, a fallback search
 * that needs no index. The Fuse index is cached per list, so the options must be shared constants
 * and a changed list must be a new array.
 */
import Fuse, { type IFuseOptions } from 'fuse.js'
import {
  type ContactTexts,
  fallbackContactsSearch,
  fallbackMenuSearch,
  fallbackStoreSearch,
  fallbackToppingsSearch,
  type MenuItemTexts,
  type OutletTexts,
  type ToppingTexts,
} from './fallbackSearch'
import { searchByWords } from './wordSearch'

export { defaultFoodItemFallback, defaultStoresFallback } from './fallbackSearch'

type Text = string | null | undefined
type List<Item> = Item[] | null | undefined
type SearchOptions = IFuseOptions<unknown>
type Fallback<Item> = (list: Item[], query: string) => Item[]

/**
 * Used twice: as Fuse's shortest accepted match, and to keep shorter texts away from Fuse. Both
 * must agree.
 */
const MIN_MATCH = 2

/** `weights` say how much each field counts. A `threshold` of 0 accepts only exact matches, 1 accepts everything. */
const options = (weights: Record<string, number>, threshold: number): SearchOptions => ({
  keys: Object.entries(weights).map(([name, weight]) => ({ name, weight })),
  threshold,
  ignoreLocation: true,
  minMatchCharLength: MIN_MATCH,
})

/**
 * Created once, because `getFuse` compares options by identity. An object built for each call
 * would index the list again with every letter.
 */
export const defaultFoodItemOptions = options({ itemName: 0.7, _parentItemName: 0.2, custom_tags: 0.1 }, 0.4)
export const defaultTextSearchOptions = options({ name: 1, title: 1, label: 1, text: 1 }, 0.3)
const addressOptions = options({ address: 0.5, area: 0.3, city: 0.2 }, 0.3)
const categoryOptions = options({ sectionName: 0.8, description: 0.2 }, 0.4)
const outletOptions = options({ name: 0.5, locality: 0.3, city: 0.2 }, 0.3)
const toppingOptions = options({ itemName: 1 }, 0.4)
const contactOptions = options({ displayName: 0.4, givenName: 0.3, familyName: 0.2, middleName: 0.1 }, 0.3)

/** Indexing a list takes longer than searching it, and the customer searches the same list with every letter. */
const fuseCache = new WeakMap<unknown[], { options: SearchOptions; fuse: Fuse<unknown> }>()

/**
 * Keeps one index per list: a search of the same list with other options replaces it. The array is
 * the key, so records added to it in place would be missing from the cached index.
 */
function getFuse<Item>(list: Item[], wanted: SearchOptions): Fuse<Item> {
  const cached = fuseCache.get(list)
  if (cached?.options === wanted) return cached.fuse as Fuse<Item>
  const fuse = new Fuse<unknown>(list, wanted)
  fuseCache.set(list, { options: wanted, fuse })
  return fuse as Fuse<Item>
}

/** Returns the most similar records first, or the whole list without a text. */
export function performFuzzySearch<Item>(
  list: List<Item>,
  query: Text,
  searchOptions = defaultFoodItemOptions,
  fallback?: Fallback<Item>,
): Item[] {
  // An empty list is answered with a new array, any other list without a text with the list
  // itself. Callers must not change the result in place.
  if (!Array.isArray(list) || list.length === 0) return []
  const wanted = query?.trim()
  if (!query || !wanted) return list
  try {
    // A single letter would only match names in which it is doubled, so the fallback searches for it.
    const found = wanted.length < MIN_MATCH ? [] : getFuse(list, searchOptions).search(wanted)
    // Without a fallback, an empty result is final, so a single letter finds nothing in addresses
    // or categories.
    if (found.length || !fallback) return found.map(({ item }) => item)
    console.debug('No fuzzy results found, using fallback search')
  } catch (error) {
    // An error of Fuse isn't passed on; the customer still gets the results of the search below.
    console.debug('Fuzzy search error:', error)
  }
  // Reached if Fuse found nothing and there is a fallback, or if it threw. Only after an error can
  // the fallback be absent, and then the menu search steps in. The text is passed on as typed,
  // with its spaces.
  return (fallback ?? (fallbackMenuSearch as Fallback<Item>))(list, query)
}

/** Not `performFuzzySearch`, which finds half the menu for "fries". */
export function searchMenuItems<Item extends MenuItemTexts & { _sectionName?: Text }>(
  list: List<Item>,
  query: Text,
): Item[] {
  if (!list || !query?.trim()) return list ?? []
  // The order of the texts sets the rank: name, section, tags. Parent and item name form one text,
  // so "large farm" finds the item "Large" of "Farmhouse" with both words in the name. `String`
  // joins an array of tags with commas, at which the word search splits.
  return searchByWords(list, query, ({ itemName, _parentItemName, _sectionName, custom_tags }) => [
    `${_parentItemName ?? ''} ${itemName ?? ''}`,
    _sectionName,
    String(custom_tags ?? ''),
  ])
}

export const searchStores = <Item extends OutletTexts>(list: List<Item>, query: Text) =>
  performFuzzySearch(list, query, outletOptions, fallbackStoreSearch)

export const searchToppings = <Item extends ToppingTexts>(list: List<Item>, query: Text) =>
  performFuzzySearch(list, query, toppingOptions, fallbackToppingsSearch)

export const searchContacts = <Item extends ContactTexts>(list: List<Item>, query: Text) =>
  performFuzzySearch(list, query, contactOptions, fallbackContactsSearch)

export const searchAddresses = <Item>(list: List<Item>, query: Text) => performFuzzySearch(list, query, addressOptions)

export const searchCategories = <Item>(list: List<Item>, query: Text) =>
  performFuzzySearch(list, query, categoryOptions)
