import type { FeedRow } from '../../../records/feed'
import { isOn, type Loose, sameId, wholeNumber } from '../../../records/readers'
import { nextValidMultiple } from '../../../services/texts/commonUtils'

/** Returns the records of a row's list. The server may send other entries, or no list at all: they are left out. */
export const entriesOf = <Entry extends object>(list: Entry[] | null | undefined): Entry[] =>
  Array.isArray(list) ? list.filter(entry => entry !== null && typeof entry === 'object') : []

export type KeyedRow = { key: string; row: FeedRow }

/** Rows keep their keys when the feed reloads, and rows with the same id get different ones. */
export function withKeys(rows: FeedRow[]): KeyedRow[] {
  const seen = new Map<string, number>()
  return entriesOf(rows).map(row => {
    const id = String(row.id ?? row.action_type)
    const count = (seen.get(id) ?? 0) + 1
    seen.set(id, count)
    return { key: count === 1 ? id : `${id} (${count})`, row }
  })
}

export function columnsOf(rowElements: Loose): number {
  const count = wholeNumber(rowElements)
  return count === 3 || count === 4 ? count : 2
}

const defaultSectionLimits = new Map([
  [3, 9],
  [4, 12],
])

/** Returns how many sections a grid shows before "View all": full lines, and one line more than the row asks for. */
export function sectionGridLimit({ limits, rowElements }: FeedRow): number {
  const limit = wholeNumber(limits)
  if (limit <= 0) return defaultSectionLimits.get(wholeNumber(rowElements)) ?? 6
  const perLine = wholeNumber(rowElements) || 2
  return nextValidMultiple(limit, perLine) + perLine
}

/** A row without a valid `rowElements` gets no "View all" button, although its sections are limited too. */
export const needsViewAllButton = (row: FeedRow, count: number) =>
  ['2', '3', '4'].includes(String(row.rowElements)) && count > sectionGridLimit(row)

/** Returns true if the tiles go into two lines that scroll sideways together. */
export const isTwoRowStrip = (row: FeedRow, count: number) => isOn(row.explore_menu_view_type) && count > 6

/** If the number is odd, the first half is longer. */
export function halves<Entry>(entries: Entry[]): [Entry[], Entry[]] {
  const middle = Math.ceil(entries.length / 2)
  return [entries.slice(0, middle), entries.slice(middle)]
}

type BannerLayout = 'grid' | 'singleItemGrid' | undefined

export function bannerLayout(row: FeedRow, count: number): BannerLayout {
  if (count === 1) return 'singleItemGrid'
  return sameId(row.viewType, 2) ? 'grid' : undefined
}
