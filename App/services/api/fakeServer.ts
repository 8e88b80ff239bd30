import { act } from 'react'
import type { makeApiCall as realMakeApiCall, RequestBody } from './makeApiCall'

/** In place of a reply: the request fails at once, or when its time is up. */
export const LOST = Symbol('lost')
export const NEVER = Symbol('never')

type SentRequest = {
  url: string
  /** The parameters of the URL, and the fields of the body */
  fields: Record<string, unknown>
  isPending: boolean
  /** Resolves when the app has rendered the result. */
  reply: (reply: unknown) => Promise<void>
}

let requests: SentRequest[] = []
let plans: { path: string; replies: unknown[] }[] = []
let timeouts: ReturnType<typeof setTimeout>[] = []

/**
 * Replaces the server in a test that has this line:
 *
 *     jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
 *
 * A request without a planned reply stays pending until the test replies to it, or until its timeout. Each test starts
 * without requests and plans. A `path` can be any part of a URL.
 */
export const fakeServer = {
  /** Replies to all requests to `path` from now on. Of several replies, the last one is repeated. */
  planReply: (path: string, ...replies: unknown[]) => void plans.unshift({ path, replies }),

  /** Returns the oldest pending request to `path`, and waits for it if the app is about to send it. */
  async receive(path: string): Promise<SentRequest> {
    for (let turn = 0; turn < 50 && !fakeServer.pending(path).length; turn++) await act(async () => {})
    const [request] = fakeServer.pending(path)
    if (!request) throw new Error(`No pending request to "${path}" among: ${requests.map(({ url }) => url).join(', ')}`)
    return request
  },

  /** Receives a request to `path` and replies to it. */
  reply: async (path: string, reply: unknown) => (await fakeServer.receive(path)).reply(reply),

  /** Returns the requests to `path`, the oldest first. */
  sent: (path = '') => requests.filter(({ url }) => url.includes(path)),
  pending: (path = '') => fakeServer.sent(path).filter(({ isPending }) => isPending),
}

beforeEach(() => {
  requests = []
  plans = []
  timeouts = []
})
// A request that is still pending must not fail during the next test.
afterEach(() => timeouts.forEach(clearTimeout))

export const LONG_TIMEOUT_MS = 60_000

export const makeApiCall: typeof realMakeApiCall = (_type, url = '', onSuccess, onFailure, body, altBody, ...rest) =>
  new Promise(resolve => {
    const [, useAltBody, , , , timeout = LONG_TIMEOUT_MS] = rest
    const timer = setTimeout(() => finish(LOST), timeout)
    timeouts.push(timer)
    function finish(reply: unknown) {
      clearTimeout(timer)
      request.isPending = false
      if (reply === LOST) onFailure?.(new Error('Network Error'))
      else onSuccess?.(reply as never)
      resolve()
    }
    const request: SentRequest = {
      url,
      fields: { ...fieldsOf(new URL(url).searchParams), ...fieldsOf(useAltBody ? altBody : body) },
      isPending: true,
      reply: reply => act(async () => finish(reply)),
    }
    requests.push(request)
    const replies = plans.find(({ path }) => url.includes(path))?.replies
    const reply = replies && replies.length > 1 ? replies.shift() : replies?.[0]
    if (replies && reply !== NEVER) void Promise.resolve().then(() => finish(reply))
  })

/** A field that was sent several times is a list. */
function fieldsOf(body: RequestBody | undefined): object {
  if (body instanceof FormData || body instanceof URLSearchParams) {
    const form = body as URLSearchParams
    const valueOf = (name: string) => (form.getAll(name).length > 1 ? form.getAll(name) : form.get(name))
    return Object.fromEntries([...form.keys()].map(name => [name, valueOf(name)]))
  }
  return typeof body === 'string' ? JSON.parse(body) : (body ?? {})
}
