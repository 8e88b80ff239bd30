import { resettable } from './resettable'
import { refuse } from './replies'
import type { SandboxRequest } from './request'

/** What a test plans for the next requests to a path, with POST sandbox/answer. */
export type StubbedReply = {
  /** Start of the path. It may include the query. */
  path: string
  /** How many requests this applies to: 1 unless given. */
  times: number
  /** Milliseconds before the request is carried out, even if the app has given up on it by then. */
  hold?: number
  /** Replies with success at once and carries out the request after this time (ms), like a bank that confirms late. */
  later?: number
  /** Milliseconds between carrying it out and sending the reply. */
  delay?: number
  /** Refuses the request with this text. */
  msg?: string
  /** Sent in place of the reply. */
  body?: unknown
  /** HTTP status of the reply. */
  status?: number
  /** Breaks the connection before or after the request is carried out. */
  lost?: 'before' | 'after'
  /** Never replies and leaves the connection open. A browser opens only six of them to a server. */
  unanswered?: 'before' | 'after'
}

const stubs = resettable(() => ({ list: [] as StubbedReply[] }))

export const stubReply = (stub: StubbedReply) => void stubs.list.push(stub)

export function takeStub({ path, query }: SandboxRequest): StubbedReply | undefined {
  const stub = stubs.list.find(({ path: start, times }) => times > 0 && `${path}?${query}`.startsWith(start))
  if (stub) stub.times--
  return stub
}

/** Returns false after a reset: a request that was held back must not change the data of the next test. */
export const isStubValid = (stub: StubbedReply) => stubs.list.includes(stub)

/** Returns true if the stub replaces the reply. The request is then not carried out. */
export const hasStubbedReply = ({ msg, body, status }: StubbedReply) =>
  msg !== undefined || body !== undefined || status !== undefined

export const stubbedReply = ({ msg, body }: StubbedReply) => body ?? (msg === undefined ? { status: 0 } : refuse(msg))
