import type { Loose } from '../../records/readers'

/** Cuts missing values off the end of path and query. A missing one in the middle travels as the text "undefined". */
export function cleanApiUrl(url: string): string {
  const start = url.indexOf('?')
  const path = start < 0 ? url : url.slice(0, start)
  const query = start < 0 ? '' : url.slice(start)
  const whole = path.replace(/\/$/, '').replace(/(\/undefined)+$/, '') + query
  return whole.replace(/([?&][^?&]*=undefined)+$/, '')
}

/**
 * The address of an endpoint, its query in the order given. Values go in as they are: whoever has a free text
 * percent-encodes it first.
 */
export function buildApiUrl(base: string, path: string, query: Record<string, Loose> = {}): string {
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${value}`)
  return cleanApiUrl(base + path + (pairs.length > 0 ? `?${pairs.join('&')}` : ''))
}

/** Only those parameters that have a value. */
export const omitEmpty = (query: Record<string, Loose>): Record<string, Loose> =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value))
