// Opens outlets, customers and items to the control "record".
import './data/state'
import { malformedRequests } from './shared/malformedRequests'
import { dateTimeText, now, openNow, setClock } from './shared/clock'
import { resetAll } from './shared/resettable'
import { lastCode } from './shared/messages'
import { findOpenRecord } from './shared/openRecords'
import { type StubbedReply, stubReply } from './shared/stubbedReplies'
import { pushStream, sendPush } from './shared/push'
import { done, refuse } from './shared/replies'
import type { SandboxRequest } from './shared/request'
import { requestsTo } from './shared/requestLog'
import type { Route } from './shared/router'

/** With these, tests and people at the console steer the sandbox. The app knows none of them but `push`. */
export const controls: Route[] = [
  {
    method: 'POST',
    path: 'sandbox/reset',
    answer() {
      resetAll()
      return done()
    },
  },
  {
    method: 'POST',
    path: 'sandbox/clock',
    answer(request) {
      const { at, minutes } = instructions(request)
      const time = at === undefined ? now().getTime() + Number(minutes) * 60_000 : new Date(String(at)).getTime()
      if (Number.isNaN(time)) return refuse('Name a date-time in "at", or a number of minutes.')
      setClock(new Date(time))
      if (at !== undefined) openNow()
      return done({ now: dateTimeText(now()) })
    },
  },
  {
    method: 'POST',
    // Delays, refuses or loses the next requests to a path: `StubbedReply` lists the fields.
    path: 'sandbox/answer',
    answer(request) {
      const plan = instructions(request) as Partial<StubbedReply>
      if (!plan.path) return refuse('Name the path whose next answers are planned.')
      stubReply({ ...plan, path: plan.path.replace(/^\/+/, ''), times: plan.times ?? 1 })
      return done()
    },
  },
  {
    method: 'POST',
    path: 'sandbox/record',
    answer(request) {
      const named = instructions(request)
      const record = findOpenRecord(named)
      return record ? Object.assign(record, named.set) : refuse('There is no such record.')
    },
  },
  {
    method: 'POST',
    path: 'sandbox/push',
    answer(request) {
      const { data, customer } = instructions(request)
      if (typeof data !== 'object' || data === null) return refuse('Put the push message into "data".')
      return done({ reached: sendPush(data, customer === undefined ? undefined : String(customer)) })
    },
  },
  {
    method: 'GET',
    path: 'sandbox/push',
    answer: ({ fields, origin }) => pushStream(fields.token ?? '', origin),
  },
  {
    method: 'GET',
    path: 'sandbox/sent',
    answer: ({ fields }) => requestsTo((fields.path ?? '').replace(/^\/+/, '')),
  },
  { method: 'GET', path: 'sandbox/careless', answer: malformedRequests },
  {
    method: 'GET',
    path: 'sandbox/code',
    answer: ({ fields }) => ({ code: lastCode(fields.mobile ?? '') ?? '' }),
  },
]

const instructions = ({ json }: SandboxRequest) => (json ?? {}) as Record<string, unknown>
