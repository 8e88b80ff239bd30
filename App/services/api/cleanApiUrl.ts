import type { Loose } from '../../records/readers'

/**
 * Removes missing values from the end of path and query. A missing value in the middle is sent as the text "undefined".
 */
export function cleanApiUrl(url: string): string {
  const start = url.indexOf('?')
  const path = start < 0 ? url : url.slice(0, start)
  const query = start < 0 ? '' : url.slice(start)
  const whole = path.replace(/\/$/, '').replace(/(\/undefined)+$/, '') + query
  return whole.replace(/([?&][^?&]*=undefined)+$/, '')
}

/** Builds an endpoint's URL with the query in the given order. Callers encode free text themselves. */
export function buildApiUrl(base: string, path: string, query: Record<string, Loose> = {}): string {
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${value}`)
  return cleanApiUrl(base + path + (pairs.length > 0 ? `?${pairs.join('&')}` : ''))
}

/** Returns only the parameters that have a value. */
export const omitEmpty = (query: Record<string, Loose>): Record<string, Loose> =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value))
