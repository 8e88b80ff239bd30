import { Config } from '../../config/serviceUrls'
import type { LegacyFeedRow } from '../../records/legacy'

/** A path on the platform's host, or in one of its folders, as an address; one that is whole already stays. */
export const toAbsoluteUrl = (path = '', folder: string = Config.API_URL) =>
  path.startsWith(Config.API_URL) ? path : folder + path

/** What a row holds, by its kind. Merchants are listed in one kind of row only. */
export function rowEntries(row: LegacyFeedRow): object[] {
  const lists = new Map<string, object[] | undefined>([
    ['1', row.items_articles],
    ['4', row.items_events],
    ['5', row.items_posts],
    ['6', String(row.asset_value) === '2' ? row.items_merchants : []],
    ['7', row.items_product],
    ['11', row.items_category],
  ])
  return lists.get(String(row.asset_type)) ?? []
}
