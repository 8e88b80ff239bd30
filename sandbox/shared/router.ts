import type { SandboxRequest } from './request'

export type Route = {
  method: 'GET' | 'POST'
  /** Like client/login_v2/:mobile/:parent. A parameter can be part of a name: feed/feed_:outlet.json */
  path: string
  /** Returns a record, `Content` or a `Stream`. */
  handle: (request: SandboxRequest) => unknown
}

export const get = (path: string, handle: Route['handle']): Route => ({ method: 'GET', path, handle })
export const post = (path: string, handle: Route['handle']): Route => ({ method: 'POST', path, handle })

type Match = { route: Route; params: Record<string, string> }

/** Returns a function that finds the route of a request. If several match, the one with the most fixed parts wins. */
export function createRouter(routes: Route[]): (method: string, path: string) => Match | undefined {
  const table = routes
    .map(route => ({ route, parts: route.path.split('/').map(compilePart) }))
    .sort((a, b) => countFixedParts(b.parts) - countFixedParts(a.parts))

  return (method, path) => {
    const segments = path.split('/').filter(Boolean).map(decode)
    for (const { route, parts } of table) {
      const params = route.method === (method === 'HEAD' ? 'GET' : method) && matchParts(parts, segments)
      if (params) return { route, params }
    }
    return undefined
  }
}

type Part = { pattern: RegExp; isFixed: boolean; isOptional: boolean }

function compilePart(part: string): Part {
  const pattern = part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replace(/:([a-z]+)/gi, '(?<$1>.+?)')
  return { pattern: new RegExp(`^${pattern}$`, 's'), isFixed: !part.includes(':'), isOptional: /^:[a-z]+$/i.test(part) }
}

const countFixedParts = (parts: Part[]) => parts.filter(part => part.isFixed).length

/** The app omits missing values at the end of a URL, so the path may be shorter than its route. */
function matchParts(parts: Part[], segments: string[]): Record<string, string> | undefined {
  if (segments.length > parts.length) return undefined
  const params: Record<string, string> = {}
  for (const [index, { pattern, isOptional }] of parts.entries()) {
    const text = segments[index]
    if (text === undefined && isOptional) continue
    const found = text === undefined ? null : pattern.exec(text)
    if (!found) return undefined
    Object.assign(params, found.groups)
  }
  return params
}

export function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
