import { resettable } from './resettable'
import { refuse } from './replies'
import type { SandboxRequest } from './request'

/** What a test wants of the next answers to a path. */
export type StubbedReply = {
  /** How the path begins; it may go on into the query. */
  path: string
  times: number
  delay?: number
  msg?: string
  body?: unknown
  status?: number
  lost?: 'before' | 'after'
}

const plans = resettable(() => ({ list: [] as StubbedReply[] }))

export const stubReply = (plan: StubbedReply) => void plans.list.push(plan)

export function takeStub({ path, query }: SandboxRequest): StubbedReply | undefined {
  const plan = plans.list.find(({ path: start, times }) => times > 0 && `${path}?${query}`.startsWith(start))
  if (plan) plan.times--
  return plan
}

/** A refusal, another body or a failure stands in for the work: nothing is changed by the request. */
export const standsIn = ({ msg, body, status }: StubbedReply) =>
  msg !== undefined || body !== undefined || status !== undefined

export const standIn = ({ msg, body }: StubbedReply) => body ?? (msg === undefined ? { status: 0 } : refuse(msg))
