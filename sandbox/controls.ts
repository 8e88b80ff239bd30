// Makes outlets, customers and items available to the control "record".
import './data/state'
import { malformedRequests } from './shared/malformedRequests'
import { dateTimeText, moveClock, now, stopClock } from './shared/clock'
import { resetAll } from './shared/resettable'
import { lastCode } from './shared/messages'
import { findRecord } from './shared/recordFinders'
import { releaseRequests, type StubbedReply, stubReply } from './shared/stubbedReplies'
import { openPushStream, sendPush } from './shared/push'
import { done, refuse } from './shared/replies'
import type { SandboxRequest } from './shared/request'
import { requestsTo } from './shared/requestLog'
import { get, post, type Route } from './shared/router'

/** Tests and developers control the sandbox with these endpoints. The app uses only `push`. */
export const controls: Route[] = [
  post('sandbox/reset', () => {
    resetAll()
    return done()
  }),
  post('sandbox/clock', request => {
    const { at, minutes } = readInstructions(request)
    // Without "at", "minutes" is the amount to move the clock by; with it, the date becomes a time
    // in milliseconds. If both are missing, `Number(undefined)` gives NaN, as an unreadable date
    // does, so the one check below covers both cases.
    const time = at === undefined ? Number(minutes) : new Date(String(at)).getTime()
    if (Number.isNaN(time)) return refuse('Send a date-time as "at", or a number as "minutes".')
    if (at === undefined) moveClock(time)
    else stopClock(new Date(time))
    return done({ now: dateTimeText(now()) })
  }),
  // Delays, refuses or loses the next requests to a path: `StubbedReply` lists the fields.
  post('sandbox/answer', request => {
    const stub = readInstructions(request) as Partial<StubbedReply>
    if (!stub.path) return refuse('Send the "path" of the replies to stub.')
    // Leading slashes are cut off, so "/a/b" and "a/b" name the same path, as in `sandbox/sent`.
    // Without "times" the stub is made for one reply.
    stubReply({ ...stub, path: stub.path.replace(/^\/+/, ''), times: stub.times ?? 1 })
    return done()
  }),
  post('sandbox/release', () => {
    releaseRequests()
    return done()
  }),
  post('sandbox/record', request => {
    const named = readInstructions(request)
    const record = findRecord(named)
    // `Object.assign` changes the found record itself and returns it, so the reply shows the
    // record after the change. Without "set" it comes back as it was.
    return record ? Object.assign(record, named.set) : refuse('There is no such record.')
  }),
  post('sandbox/push', request => {
    const { data, customer } = readInstructions(request)
    if (typeof data !== 'object' || data === null) return refuse('Send the push message as "data".')
    // A missing customer has to stay undefined, because `String` would turn it into the text
    // "undefined".
    return done({ reached: sendPush(data, customer === undefined ? undefined : String(customer)) })
  }),
  get('sandbox/push', ({ fields, origin }) => openPushStream(fields.token ?? '', origin)),
  get('sandbox/sent', ({ fields }) => requestsTo((fields.path ?? '').replace(/^\/+/, ''))),
  get('sandbox/careless', malformedRequests),
  get('sandbox/code', ({ fields }) => ({ code: lastCode(fields.mobile ?? '') ?? '' })),
]

/**
 * A request without a body counts as an empty object, so taking fields from it doesn't throw. The
 * cast checks nothing, so values need a test or a conversion before use.
 */
const readInstructions = ({ json }: SandboxRequest) => (json ?? {}) as Record<string, unknown>
