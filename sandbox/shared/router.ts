import type { SandboxRequest } from './request'

export type Route = {
  method: 'GET' | 'POST'
  /** client/login_v2/:mobile/:parent, or a name within a part: feed/feed_:outlet.json */
  path: string
  /** Gives a record, `Content` or a `Stream`. */
  handle: (request: SandboxRequest) => unknown
}

type Match = { route: Route; params: Record<string, string> }

/** Finds the route of a request; of several that fit, the one that names most of the path word by word. */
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

/** Values missing at the end of an address are cut off it, so the path may be shorter than its route. */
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
