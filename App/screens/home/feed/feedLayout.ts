import type { FeedRow } from '../../../records/feed'
import { isOn, type Loose, sameId, wholeNumber } from '../../../records/readers'
import { nextValidMultiple } from '../../../services/texts/commonUtils'

/** The entries of one of a row's lists; whatever the platform has sent in their place counts as none. */
export const entriesOf = <Entry extends object>(list: Entry[] | null | undefined): Entry[] =>
  Array.isArray(list) ? list.filter(entry => entry !== null && typeof entry === 'object') : []

export type KeyedRow = { key: string; row: FeedRow }

/** Rows keep their key over a reload, and two rows that share an id still have one each. */
export function withKeys(rows: FeedRow[]): KeyedRow[] {
  const seen = new Map<string, number>()
  return entriesOf(rows).map(row => {
    const id = String(row.id ?? row.action_type)
    const count = (seen.get(id) ?? 0) + 1
    seen.set(id, count)
    return { key: count === 1 ? id : `${id} (${count})`, row }
  })
}

/** Tiles beside one another: 2, 3 or 4. */
export function columnsOf(rowElements: Loose): number {
  const count = wholeNumber(rowElements)
  return count === 3 || count === 4 ? count : 2
}

const sectionsAtFirst = new Map([
  [3, 9],
  [4, 12],
])

/** How many sections a grid shows until the customer wants all: whole lines, and one more than the row asks for. */
export function sectionGridLimit({ limits, rowElements }: FeedRow): number {
  const asked = wholeNumber(limits)
  if (asked <= 0) return sectionsAtFirst.get(wholeNumber(rowElements)) ?? 6
  const perLine = wholeNumber(rowElements) || 2
  return nextValidMultiple(asked, perLine) + perLine
}

/** Only a row that says how many tiles stand beside one another hides some of them behind "View all". */
export const hidesSections = (row: FeedRow, count: number) =>
  ['2', '3', '4'].includes(String(row.rowElements)) && count > sectionGridLimit(row)

/** Many tiles in two lines that scroll sideways together */
export const isTwoRowStrip = (row: FeedRow, count: number) => isOn(row.explore_menu_view_type) && count > 6

/** The first half is the longer one. */
export function halves<Entry>(entries: Entry[]): [Entry[], Entry[]] {
  const middle = Math.ceil(entries.length / 2)
  return [entries.slice(0, middle), entries.slice(middle)]
}

type BannerLayout = 'grid' | 'singleItemGrid' | undefined

export function bannerLayout(row: FeedRow, count: number): BannerLayout {
  if (count === 1) return 'singleItemGrid'
  return sameId(row.viewType, 2) ? 'grid' : undefined
}
