/*
 * Searches menu items, outlets, toppings and contacts in two steps, without building an index. A
 * small function per record type lists its texts with weights. The first step scores these texts
 * by similarity and sorts the records by score. If no record reaches the threshold, the second
 * step looks for the typed text or pattern inside the lower-cased texts; it ignores the weights
 * and keeps the order of the list.
 */
import { similarity } from './similarity'

type Text = string | null | undefined

export type MenuItemTexts = { itemName?: Text; _parentItemName?: Text; custom_tags?: string[] | Text }
export type OutletTexts = { name?: Text; locality?: Text; city?: Text }
export type ToppingTexts = { itemName?: Text }
export type ContactTexts = { displayName?: Text; givenName?: Text; familyName?: Text; middleName?: Text }

type List<Item> = Item[] | null | undefined
type WeightedTexts = [text: Text, weight: number][]

/**
 * Without tags, the split yields one empty tag, which scores 0 and so does no harm.
 */
const tagsOf = ({ custom_tags }: MenuItemTexts) =>
  (Array.isArray(custom_tags) ? custom_tags : (custom_tags ?? '').split(',')).map(tag => String(tag).trim())

const menuItemTexts = (item: MenuItemTexts): WeightedTexts => [
  [item.itemName, 0.7],
  [item._parentItemName, 0.2],
  ...tagsOf(item).map((tag): WeightedTexts[number] => [tag, 0.1]),
]
const outletTexts = ({ name, locality, city }: OutletTexts): WeightedTexts => [
  [name, 0.5],
  [locality, 0.3],
  [city, 0.2],
]
const nameOnly = ({ itemName }: ToppingTexts): WeightedTexts => [[itemName, 1]]
const contactTexts = (contact: ContactTexts): WeightedTexts => [
  [contact.displayName, 0.4],
  [contact.givenName, 0.3],
  [contact.familyName, 0.2],
  [contact.middleName, 0.1],
]

/** Creates a search that accepts typing errors. It returns the most similar records first. */
function similaritySearch<Texts>(textsOf: (item: Texts) => WeightedTexts) {
  return <Item extends Texts>(list: List<Item>, query: Text, threshold = 0.3): Item[] => {
    if (!Array.isArray(list) || !query?.trim()) return list ?? []
    const searchText = query.trim()
    // The best single text decides; the scores aren't added up. With the threshold of 0.3, an item
    // name that contains the typed text passes with 0.7 * 0.8 = 0.56, but a parent name (at most
    // 0.2) or a tag (at most 0.1) can't pass alone.
    const score = (item: Item) =>
      Math.max(...textsOf(item).map(([text, weight]) => weight * similarity(text, searchText)))
    return list
      .map(item => ({ item, score: score(item) }))
      .filter(found => found.score >= threshold)
      .sort((a, b) => b.score - a.score)
      .map(({ item }) => item)
  }
}

export const simpleFuzzySearch = similaritySearch(menuItemTexts)
export const simpleStoreSearch = similaritySearch(outletTexts)
export const simpleToppingsSearch = similaritySearch(nameOnly)
export const simpleContactsSearch = similaritySearch(contactTexts)

function filterByText<Item>(
  list: Item[],
  textsOf: (item: Item) => WeightedTexts,
  matches: (text: string) => boolean,
): Item[] {
  return list.filter(item => textsOf(item).some(([text]) => text && matches(text.toLowerCase())))
}

/** Returns the items whose names contain the typed text. */
export function defaultFoodItemFallback<Item extends MenuItemTexts>(list: Item[], query: string): Item[] {
  // The text isn't trimmed, and only `itemName` is read, so parent names and tags can't match
  // here.
  const searchText = query.toLowerCase()
  return filterByText(list, nameOnly, name => name.includes(searchText))
}

export function defaultStoresFallback<Item extends OutletTexts>(list: Item[], query: string): Item[] {
  const searchText = query
    .trim()
    .replace(/[()\\/]/g, ' ')
    .toLowerCase()
  return filterByText(list, outletTexts, text => text.includes(searchText))
}

/** Reads the typed text as a regular expression, or as plain text if it isn't a valid one. */
function patternSearch<Item>(
  list: Item[],
  query: string,
  textsOf: (item: Item) => WeightedTexts,
  listName: string,
): Item[] {
  try {
    // Parentheses become spaces and backslashes stand for themselves, but signs such as `.` keep
    // their meaning: "a.b" finds "a-b". The pattern is lower-cased because `filterByText` passes
    // lower-cased texts. A text such as "[" makes the constructor throw, which leads to the plain
    // search below.
    const pattern = new RegExp(query.replace(/[()]/g, ' ').replaceAll('\\', '\\\\').toLowerCase())
    return filterByText(list, textsOf, text => pattern.test(text))
  } catch (error) {
    console.debug(`${listName} regex fallback error:`, error)
    const searchText = query.toLowerCase()
    return filterByText(list, textsOf, text => text.includes(searchText))
  }
}

/** Uses the second search if the first one finds nothing. Without a list or a text, it returns the list. */
function withFallback<Texts>(
  first: <Item extends Texts>(list: Item[], query: string) => Item[],
  second: <Item extends Texts>(list: Item[], query: string) => Item[],
) {
  return <Item extends Texts>(list: List<Item>, query: Text): Item[] => {
    if (!Array.isArray(list) || !query) return list ?? []
    // No threshold is passed, so the default of 0.3 applies. A text of spaces gets the whole list
    // back from the first search.
    const found = first(list, query)
    return found.length ? found : second(list, query)
  }
}

export const fallbackMenuSearch = withFallback<MenuItemTexts>(simpleFuzzySearch, defaultFoodItemFallback)
export const fallbackStoreSearch = withFallback<OutletTexts>(simpleStoreSearch, defaultStoresFallback)
export const fallbackToppingsSearch = withFallback<ToppingTexts>(simpleToppingsSearch, (list, query) =>
  patternSearch(list, query, nameOnly, 'Toppings'),
)
/**
 * Spaces at the end stay part of the pattern: "  r.o " becomes "r.o ", which matches "Rao of" but
 * not a name that ends in "Rao".
 */
export const fallbackContactsSearch = withFallback<ContactTexts>(simpleContactsSearch, (list, query) =>
  patternSearch(list, query.trimStart(), contactTexts, 'Contacts'),
)
