import { resettable } from './resettable'
import type { SandboxRequest } from './request'

type LoggedRequest = Pick<SandboxRequest, 'method' | 'path' | 'headers' | 'fields'>

const MAX_LOGGED = 5000
const log = resettable(() => ({ requests: [] as LoggedRequest[] }))

/** Keeps a request for tests. It is never printed, since URLs contain tokens and phone numbers. */
export function logRequest({ method, path, headers, fields }: SandboxRequest) {
  log.requests.push({ method, path, headers, fields })
  if (log.requests.length > MAX_LOGGED) log.requests.shift()
}

export const requestsTo = (path: string) => log.requests.filter(request => request.path.startsWith(path))
