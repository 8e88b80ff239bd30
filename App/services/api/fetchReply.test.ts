/*
 * Checks `fetchReply` with `sendRequest` mocked, so that nothing is sent while `makeApiCall` still
 * encodes bodies and parses replies in between. Each test resets the mock before it calls, because
 * the assertions read the first recorded call.
 */
import { sendRequest } from '../../platform/sendRequest'
import { fetchReply, toFormData } from './fetchReply'

jest.mock('../../platform/sendRequest', () => ({ sendRequest: jest.fn() }))

const address = 'https://platform.test/client/cart'
const response = { status: 200, text: '{"status":1}' }

test.each([
  ['15 s by default', undefined, 15_000],
  ['as long as the caller says', 40_000, 40_000],
])('a request may take %s', async (_, timeout, expected) => {
  jest.mocked(sendRequest).mockReset().mockRejectedValue(new Error('timeout'))
  expect(await fetchReply(address, undefined, timeout)).toBeUndefined()
  // Argument 4 is the timeout, after the method, address, headers and body.
  expect(jest.mocked(sendRequest).mock.calls[0][4]).toBe(expected)
})

// The cut-off JSON can't be parsed and stays a text, and '1' becomes a number: `fetchReply` lets
// only objects and lists through.
test.each(['', 'null', '1', '{"status":1,"rows":[{"id":'])('the reply "%s" counts as none', async text => {
  jest.mocked(sendRequest).mockReset().mockResolvedValue({ status: 200, text })
  expect(await fetchReply(address)).toBeUndefined()
})

test.each([
  ['nothing', undefined, 'GET', null],
  ['a form', toFormData({ name: 'Asha' }), 'POST', null],
  ['fields of an address', new URLSearchParams({ name: 'Asha Rao' }), 'POST', 'application/x-www-form-urlencoded'],
])('a body of type "%s" is sent unchanged, with the right method and content type', async (_, body, method, label) => {
  jest.mocked(sendRequest).mockReset().mockResolvedValue(response)
  expect(await fetchReply(address, body)).toEqual({ status: 1 })
  const [sentBy, , headers, sent] = jest.mocked(sendRequest).mock.calls[0]
  expect([sentBy, headers.get('content-type')]).toEqual([method, label])
  // URLSearchParams writes `Asha+Rao`; `encodeBody` then turns the plus into `%20`.
  expect(sent).toEqual(body instanceof URLSearchParams ? 'name=Asha%20Rao' : (body ?? null))
})
