/*
 * Tests `makeApiCall` against a real HTTP server in the same process, so the headers and bodies
 * compared are those that were really sent. The server chooses its response by path from
 * `responses` and notes each request in `received`. A replaced `fetch` leads requests for any
 * `http` host to it. Before each test the notes are emptied and a customer with a known token is
 * signed in.
 */
import { waitFor } from '@testing-library/react-native'
import { createServer, type IncomingMessage, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { reportError } from '../../platform/crashReports'
import { saveUserData } from '../storage/storageHelpers'
import { API_CALL_TYPE } from './ApiUrls'
import { makeApiCall, type RequestBody } from './makeApiCall'

jest.mock('../../platform/crashReports', () => ({ reportError: jest.fn() }))

const { GET_CALL, POST_CALL, PUT_CALL } = API_CALL_TYPE
const PLATFORM = 'http://sandbox.test/client'
/**
 * Requests to this host end at the same local server, but must arrive without the customer's
 * token.
 */
const OTHER_HOST = 'http://pictures.test'

type Received = { headers: IncomingMessage['headers']; method?: string; body: string }
let server: Server
let received: Received[]
/**
 * Counts closed connections of `/client/silent`. It is never cleared, so the count of 1 holds only
 * while a single test asks for that path.
 */
const onAbort = jest.fn()
/**
 * The keys are paths without a query. A path that isn't listed, such as `/client/cut`, gets its
 * connection cut.
 */
const responses: Record<string, [status: number, text: string]> = {
  '/client/cart': [200, '{"status":1,"rows":{}}'],
  '/client/refused': [200, '{"status":0,"msg":"Closed"}'],
  '/client/text': [200, 'Thank you'],
  '/client/null': [200, 'null'],
  '/client/page': [200, '<!doctype html><p>Down for repairs</p>'],
  '/client/broken': [500, '{"status":1}'],
}

beforeAll(async () => {
  server = createServer(async (request, response) => {
    let body = ''
    // The body is read to its end before the response goes out, so `received` is complete once
    // `makeApiCall` resolves.
    for await (const part of request) body += part
    received.push({ headers: request.headers, method: request.method, body })
    const planned = responses[request.url!.split('?')[0]]
    // This must come before the check of `planned`: the path isn't in `responses`, and a cut
    // connection would also give "Network Error", so the timeout would go untested.
    if (request.url === '/client/silent') return void request.socket.once('close', onAbort)
    if (!planned) return request.socket.destroy()
    response.writeHead(planned[0]).end(planned[1])
  })
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  // Expo replaces `fetch` by one that needs a phone and keeps Node's as `originalfetch`. Requests to any host go to
  // this server.
  const { originalfetch } = globalThis as unknown as { originalfetch: typeof fetch }
  const here = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  globalThis.fetch = (address, init) => originalfetch(String(address).replace(/^http:\/\/[^/]+/, here), init)
})
afterAll(() => new Promise(resolve => server.close(resolve)))
beforeEach(async () => {
  received = []
  jest.mocked(reportError).mockClear()
  // Signing in again before each test undoes the sign-out of an earlier one.
  await saveUserData({ contactMappingId: '7', token: 'customer-token' })
})

const form = (fields: Record<string, string>) => {
  const result = new FormData()
  for (const [name, value] of Object.entries(fields)) result.append(name, value)
  return result
}

type Case = {
  of: string
  type?: string
  url?: string
  body?: RequestBody
  altBody?: RequestBody
  extra?: Record<string, string>
  /** In this order: useAltBody, forceMultipart, minimalHeaders, noDefaultHeaders */
  switches?: boolean[]
  /**
   * The names are in lower case, as Node reports them. Undefined means that the header must not
   * arrive.
   */
  headers: Record<string, unknown>
  sent: unknown
}
/**
 * A case lists what differs from a POST to the cart. In "URL parameters", URLSearchParams writes
 * `M+G+Road` and `1%2B1%262`; `encodeBody` then turns each `+` into `%20`, and the real plus
 * survives because it is already `%2B`. In "a signed read", `Token` replaces `token`, as header
 * names ignore case.
 */
const cases: Case[] = [
  {
    of: 'a read',
    type: GET_CALL,
    headers: {
      accept: 'application/json',
      token: 'customer-token',
      'content-type': undefined,
      'user-agent': expect.stringMatching(/^brivola-android-2\.6\.7\(2\.6\.7\)-.+-.+:/),
    },
    sent: '',
  },
  { of: 'a signed read', type: GET_CALL, extra: { Token: 'digest' }, headers: { token: 'digest' }, sent: '' },
  {
    of: 'a file of another host',
    type: GET_CALL,
    url: `${OTHER_HOST}/client/cart`,
    headers: { token: undefined },
    sent: '',
  },
  {
    of: 'a form',
    body: form({ action: 'add', comments: 'no onions' }),
    altBody: { never: 'sent' },
    headers: { token: 'customer-token', 'content-type': expect.stringMatching(/^multipart\/form-data; boundary=.+/) },
    sent: expect.stringMatching(/name="action"\r\n\r\nadd\r\n[^]*name="comments"\r\n\r\nno onions\r\n/),
  },
  {
    of: 'URL parameters',
    altBody: new URLSearchParams({ name: 'M G Road', amount: '1+1&2' }),
    switches: [true],
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    sent: 'name=M%20G%20Road&amount=1%2B1%262',
  },
  {
    of: 'a JSON text',
    body: '{"reward_id":3}',
    headers: { 'content-type': 'multipart/form-data' },
    sent: '{"reward_id":3}',
  },
  {
    of: 'a record without the customer',
    body: { eventType: 'clicked' },
    switches: [false, false, true],
    headers: { token: undefined, accept: 'application/json', 'content-type': 'application/json;charset=utf-8' },
    sent: '{"eventType":"clicked"}',
  },
  {
    of: 'a call with headers of its own',
    altBody: { token: 'AbC' },
    extra: { 'Content-Type': 'application/json' },
    switches: [true, false, true, true],
    headers: { token: undefined, 'content-type': 'application/json' },
    sent: '{"token":"AbC"}',
  },
]
test.each(cases)(
  '$of is sent with the right body and headers',
  async ({ type = POST_CALL, url, extra, switches = [], ...call }) => {
    const address = url ?? `${PLATFORM}/cart`
    const onSuccess = jest.fn()
    // The switches fill the parameters from `useAltBody` on, and those left out keep their
    // defaults. The cast only satisfies the type checker.
    await makeApiCall(type, address, onSuccess, null, call.body, call.altBody, extra, ...(switches as [boolean?]))
    expect(onSuccess).toHaveBeenCalledWith({ status: 1, rows: {} })
    for (const [name, value] of Object.entries(call.headers))
      expect([name, received[0].headers[name]]).toEqual([name, value])
    expect(received[0].body).toEqual(call.sent)
  },
)

// All requests run in one process, so a token remembered from an earlier request would show up
// here.
test('the token header changes with sign-in and sign-out', async () => {
  await saveUserData({ token: 'next customer' })
  await makeApiCall(GET_CALL, `${PLATFORM}/cart`)
  await saveUserData(null)
  await makeApiCall(GET_CALL, `${PLATFORM}/cart`)
  expect(received.map(({ headers }) => headers.token)).toEqual(['next customer', ''])
})

// Only the HTTP status decides, so a refusal with `status: 0` reaches `onSuccess`. "Thank you"
// isn't JSON, but doesn't begin with `<` either, so it is passed on as a text.
test.each([
  ['refused', { status: 0, msg: 'Closed' }],
  ['text', 'Thank you'],
  ['null', ''],
])('a reply like "%s" counts as success', async (path, reply) => {
  const [onSuccess, onFailure] = [jest.fn(), jest.fn()]
  await makeApiCall(POST_CALL, `${PLATFORM}/${path}`, onSuccess, onFailure)
  expect(onSuccess.mock.calls).toEqual([[reply]])
  expect(onFailure).not.toHaveBeenCalled()
})

// The last column is the endpoint's name in the report, or undefined if nothing may be reported.
// For `/broken?phone=98` the query is cut off first, which leaves `client/broken`.
test.each([
  [
    'an error status, whatever its body says',
    `${PLATFORM}/broken?phone=98`,
    'Request failed with status code 500',
    'client/broken',
  ],
  ['a web page', `${PLATFORM}/page`, 'A web page came in place of an answer', 'client/page'],
  ['a connection cut', `${PLATFORM}/cut`, 'Network Error', undefined],
  ['no address', undefined, 'There is no address to ask', ''],
])('%s counts as failure, and is reported unless the connection failed', async (_, url, message, reported) => {
  const [onSuccess, onFailure] = [jest.fn(), jest.fn()]
  await makeApiCall(GET_CALL, url, onSuccess, onFailure)
  expect(onSuccess).not.toHaveBeenCalled()
  expect(onFailure.mock.calls).toEqual([[expect.objectContaining({ message })]])
  const notes = jest.mocked(reportError).mock.calls.map(([, note]) => note)
  expect(notes).toEqual(reported === undefined ? [] : [`The request to ${reported} failed`])
})

test('a request without a reply is aborted when its time is up', async () => {
  const onFailure = jest.fn()
  // The four flags are spelled out only to reach the last parameter, a timeout of 1000 ms.
  await makeApiCall(GET_CALL, `${PLATFORM}/silent`, null, onFailure, null, null, null, false, false, false, false, 1000)
  expect(onFailure.mock.calls).toEqual([[expect.objectContaining({ message: 'Network Error' })]])
  // The server notices the closed connection a little later than the caller gets its error, hence
  // the wait.
  await waitFor(() => expect(onAbort).toHaveBeenCalledTimes(1))
})

test('an error thrown by onSuccess counts as failure, and is reported without the URL', async () => {
  const onFailure = jest.fn()
  const fault = new Error('rows is undefined')
  // The phone number is part of the path here, so cutting off the query wouldn't hide it:
  // `endpointName` keeps only `client/login_v2`.
  responses['/client/login_v2/9876543210/5'] = [200, '{}']
  const apply = () => {
    throw fault
  }
  await makeApiCall(GET_CALL, `${PLATFORM}/login_v2/9876543210/5`, apply, onFailure)
  expect(onFailure.mock.calls).toEqual([[fault]])
  expect(reportError).toHaveBeenCalledWith(fault, expect.not.stringContaining('9876543210'))
})

// The promise resolves all the same, so a caller that relies on a callback would get no sign of
// the mistake.
test('other HTTP methods send nothing and call neither callback', async () => {
  const callback = jest.fn()
  await makeApiCall(PUT_CALL, `${PLATFORM}/cart`, callback, callback)
  expect(received).toEqual([])
  expect(callback).not.toHaveBeenCalled()
})
