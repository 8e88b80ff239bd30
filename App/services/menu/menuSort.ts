import type { MenuItem, MenuSortOption } from '../../records/menu'
import type { Loose } from '../../records/readers'

type Priced = { sp?: Loose; price?: Loose; itemPrice?: Loose; mrp?: Loose; variants?: MenuItem[] }
type Sortable = Priced & { itemName?: string; avgRating?: Loose }

const parseNumber = (value: Loose) => Number.parseFloat(String(value))

/** Returns the first valid price, or 0. */
const ownPrice = ({ sp, price, itemPrice, mrp }: Priced): number =>
  [sp, price, itemPrice, mrp]
    .map(value => (value ? parseNumber(value) : Number.NaN))
    .find(value => !Number.isNaN(value)) ?? 0

const lowest = (prices: number[]) => Math.min(...prices.filter(price => price > 0))

/** Returns the lowest price of an item, or 0 if it has none. */
export function menuEntryPrice(entry: Priced): number {
  // With the text "0", the prices are those of the variants, or of their variants.
  if (entry.sp !== '0' || !entry.variants?.length) return ownPrice(entry)
  const cheapest = lowest(
    entry.variants.map(variant =>
      variant.variants?.length ? lowest(variant.variants.map(({ sp }) => parseNumber(sp))) : ownPrice(variant),
    ),
  )
  return Number.isFinite(cheapest) ? cheapest : ownPrice(entry)
}

/** Equal values are sorted by name. Entries without a value come last, in their original order. */
export function sortMenuEntries<Entry extends Sortable>(entries: Entry[], option: MenuSortOption): Entry[] {
  const rule = sortRules.get(option)
  if (!rule) return entries
  const { valueOf, direction } = rule
  return entries
    .map(entry => ({ entry, value: valueOf(entry) }))
    .sort((a, b) => {
      if (a.value === null || b.value === null) return Number(a.value === null) - Number(b.value === null)
      return (a.value - b.value) * direction || (a.entry.itemName ?? '').localeCompare(b.entry.itemName ?? '')
    })
    .map(({ entry }) => entry)
}

const priceOf = (entry: Sortable) => menuEntryPrice(entry) || null
function ratingOf({ avgRating }: Sortable) {
  const rating = parseNumber(avgRating || 0)
  return Number.isNaN(rating) ? null : rating
}

type SortRule = { valueOf: (entry: Sortable) => number | null; direction: 1 | -1 }
const sortRules = new Map<MenuSortOption, SortRule>([
  ['price_low_high', { valueOf: priceOf, direction: 1 }],
  ['price_high_low', { valueOf: priceOf, direction: -1 }],
  ['rating_high_low', { valueOf: ratingOf, direction: -1 }],
])
