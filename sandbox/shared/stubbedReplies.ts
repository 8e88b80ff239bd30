import { resettable } from './resettable'
import { refuse } from './replies'
import type { SandboxRequest } from './request'

/** What a test plans for the next requests to a path, with POST sandbox/answer. */
export type StubbedReply = {
  /** Start of the path. It may include the query. */
  path: string
  /** How many requests this applies to: 1 unless given. */
  times: number
  /**
   * Waits for POST sandbox/release before or after the request is carried out. It is carried out even if the app has
   * given up on it by then.
   */
  held?: 'before' | 'after'
  /** Replies with success at once and carries out the request at POST sandbox/release, like a slow bank. */
  later?: true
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

type Stub = StubbedReply & { released: Promise<void>; release: () => void }

// After a reset, held requests are never released: they must not change the data of the next test.
const stubs = resettable(() => ({ list: [] as Stub[] }))

export function stubReply(stub: StubbedReply) {
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  stubs.list.push({ ...stub, released, release })
}

/** Lets all held requests go on, also those that are still to come. */
export const releaseRequests = () => stubs.list.forEach(({ release }) => release())

export function takeStub({ path, query }: SandboxRequest): Stub | undefined {
  const stub = stubs.list.find(({ path: start, times }) => times > 0 && `${path}?${query}`.startsWith(start))
  if (stub) stub.times--
  return stub
}

/** Returns true if the stub replaces the reply. The request is then not carried out. */
export const hasStubbedReply = ({ msg, body, status }: StubbedReply) =>
  msg !== undefined || body !== undefined || status !== undefined

export const stubbedReply = ({ msg, body }: StubbedReply) => body ?? (msg === undefined ? { status: 0 } : refuse(msg))
