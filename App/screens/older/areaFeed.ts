import { Config } from '../../config/serviceUrls'
import type { LegacyFeedRow } from '../../records/legacy'

/** Puts the server's URL, or that of a folder, in front of a path. URLs of the server stay unchanged. */
export const toAbsoluteUrl = (path = '', folder: string = Config.API_URL) =>
  path.startsWith(Config.API_URL) ? path : folder + path

/**
 * Returns the entries of a row, which are in a field of their own for each type. Merchants are listed only if
 * `asset_value` is "2".
 */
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
