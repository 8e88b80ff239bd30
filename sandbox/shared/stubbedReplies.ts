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

const plans = resettable(() => ({ list: [] as StubbedReply[] }))

export const stubReply = (plan: StubbedReply) => void plans.list.push(plan)

export function takeStub({ path, query }: SandboxRequest): StubbedReply | undefined {
  const plan = plans.list.find(({ path: start, times }) => times > 0 && `${path}?${query}`.startsWith(start))
  if (plan) plan.times--
  return plan
}

/** Returns false after a reset: a request that was held back must not change the data of the next test. */
export const isStubValid = (plan: StubbedReply) => plans.list.includes(plan)

/** A refusal, another body or a failure stands in for the work: nothing is changed by the request. */
export const standsIn = ({ msg, body, status }: StubbedReply) =>
  msg !== undefined || body !== undefined || status !== undefined

export const standIn = ({ msg, body }: StubbedReply) => body ?? (msg === undefined ? { status: 0 } : refuse(msg))
