import { act } from 'react'
import type { makeApiCall as realMakeApiCall, RequestBody } from './makeApiCall'

/** Given in place of a reply, it ends the request with "Network Error". */
export const LOST = Symbol('lost')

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

/**
 * Replaces the server in a test that has this line:
 *
 *     jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
 *
 * A request stays pending until the test replies to it, unless a reply was planned. Each test starts without requests
 * and plans. A `path` can be any part of a URL.
 */
export const fakeServer = {
  /** Replies to all requests to `path` from now on. Of several replies, the last one is repeated. */
  planReply: (path: string, ...replies: unknown[]) => void plans.unshift({ path, replies }),

  /** Returns the oldest pending request to `path`, and waits for it if the app is about to send it. */
  async receive(path: string): Promise<SentRequest> {
    const findPending = () => fakeServer.sent(path).find(({ isPending }) => isPending)
    for (let turn = 0; turn < 50 && !findPending(); turn++) await act(async () => {})
    const request = findPending()
    if (!request) throw new Error(`No pending request to "${path}" among: ${requests.map(({ url }) => url).join(', ')}`)
    return request
  },

  /** Receives a request to `path` and replies to it. */
  reply: async (path: string, reply: unknown) => (await fakeServer.receive(path)).reply(reply),

  /** Returns the requests to `path`, the oldest first. */
  sent: (path = '') => requests.filter(({ url }) => url.includes(path)),
}

beforeEach(() => {
  requests = []
  plans = []
})

export const makeApiCall: typeof realMakeApiCall = (_type, url = '', onSuccess, onFailure, body, altBody, ...rest) =>
  new Promise(resolve => {
    const [, useAltBody] = rest
    function finish(reply: unknown) {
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
    if (replies) queueMicrotask(() => finish(replies.length > 1 ? replies.shift() : replies[0]))
  })

function fieldsOf(body: RequestBody | undefined): object {
  if (body instanceof FormData || body instanceof URLSearchParams) return Object.fromEntries(body as never)
  return typeof body === 'string' ? JSON.parse(body) : (body ?? {})
}
