/*
 * Builds the addresses of the static menu and home feeds. The current time in `v` makes each
 * address new, so a cache that goes by the full URL can't answer with an old copy.
 */
import { Config } from '../../config/serviceUrls'
import type { Loose } from '../../records/readers'
import { cleanApiUrl } from './cleanApiUrl'

const folders = new Map<Loose, string>([
  ['', ''],
  [null, ''],
  [undefined, ''],
  ['v1', ''],
  ['v2', 'v2/'],
])

/** Returns the URL of an outlet's menu. Undefined if the app doesn't know the feed version. */
export function getFeedApiUrl(businessFeedVer: Loose, businessId: Loose, vegOnly = false): string | undefined {
  // The match is exact: 'v2' gives the folder `v2/`, but the number 2 finds nothing and ends in
  // undefined.
  const folder = folders.get(businessFeedVer)
  if (folder === undefined) return undefined
  return `${Config.STATIC_FEED_API_URL}${folder}${vegOnly ? 'veg/' : ''}feed_${businessId}.json?v=${Date.now()}`
}

export function GET_MENU_API(businessFeedVer: Loose, businessId: Loose, vegOnly = false): string | undefined {
  const url = getFeedApiUrl(businessFeedVer, businessId, vegOnly)
  return url && cleanApiUrl(url)
}

export const GET_DISPLAY_FEED_API = (parentId: Loose, businessId: Loose, _phone?: Loose) =>
  cleanApiUrl(`${Config.STATIC_HOME_FEED_API_URL}feed_${parentId}_${businessId}.json?v=${Date.now()}`)
