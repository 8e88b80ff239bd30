import { deletePushToken, onMessage } from './push.web'

class FakeStream {
  static all: FakeStream[] = []
  isClosed = false
  onmessage?: (event: { data: string }) => void
  onerror?: () => void
  constructor() {
    FakeStream.all.push(this)
  }
  close() {
    this.isClosed = true
  }
}
const openStreams = () => FakeStream.all.filter(({ isClosed }) => !isClosed)

test('after an error the stream opens again within 10 to 60 seconds, but not on a hidden page', async () => {
  jest.useFakeTimers()
  const page = Object.assign(new EventTarget(), { hidden: false })
  Object.assign(globalThis, { EventSource: FakeStream, document: page })
  const listener = jest.fn()
  onMessage(listener)
  openStreams()[0].onerror!()
  jest.advanceTimersByTime(9_999)
  expect(openStreams()).toHaveLength(0)
  jest.advanceTimersByTime(50_001)
  expect(openStreams()).toHaveLength(1)

  page.hidden = true
  openStreams()[0].onerror!()
  await deletePushToken() // Opens a stream with a new token.
  jest.advanceTimersByTime(120_000)
  expect(openStreams()).toHaveLength(0)
  page.hidden = false
  page.dispatchEvent(new Event('visibilitychange'))
  expect(openStreams()).toHaveLength(1)
  openStreams()[0].onmessage!({ data: '{"data":{}}' })
  expect(listener).toHaveBeenCalledTimes(1)
})
