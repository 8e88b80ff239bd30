import { sendRequest } from '../../platform/sendRequest'
import { fetchReply, fetchReplyWithoutTimeout, toFormData, REQUEST_TIMEOUT_MS } from './fetchReply'

jest.mock('../../platform/sendRequest', () => ({ sendRequest: jest.fn() }))

const address = 'https://platform.test/client/cart'
const answer = { status: 200, text: '{"status":1}' }

test('an answer that comes late is lost to a question, but not to a change', async () => {
  jest.useFakeTimers()
  jest
    .mocked(sendRequest)
    .mockImplementation(() => new Promise(resolve => void setTimeout(() => resolve(answer), REQUEST_TIMEOUT_MS + 1000)))
  const replies = Promise.all([fetchReply(address), fetchReplyWithoutTimeout(address)])
  await jest.advanceTimersByTimeAsync(REQUEST_TIMEOUT_MS + 1000)
  jest.useRealTimers()
  expect(await replies).toEqual([undefined, { status: 1 }])
})

test.each([
  ['nothing', undefined, 'GET', null],
  ['a form', toFormData({ name: 'Asha' }), 'POST', null],
  ['fields of an address', new URLSearchParams({ name: 'Asha Rao' }), 'POST', 'application/x-www-form-urlencoded'],
])('%s is sent as what it is', async (_, body, method, label) => {
  jest.mocked(sendRequest).mockReset().mockResolvedValue(answer)
  expect(await fetchReply(address, body)).toEqual({ status: 1 })
  const [sentBy, , headers, sent] = jest.mocked(sendRequest).mock.calls[0]
  expect([sentBy, headers.get('content-type')]).toEqual([method, label])
  expect(sent).toEqual(body instanceof URLSearchParams ? 'name=Asha%20Rao' : (body ?? null))
})
