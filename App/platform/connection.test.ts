// The implementation for phones, not for browsers
const { isOffline, recordRequestResult, onOnline } =
  jest.requireActual<typeof import('./connection')>('./connection.ts')

// Only failures of the phone's own network count as offline, not a server that refuses or can't be
// reached.
test.each([
  ['The Internet connection appears to be offline.', true],
  ['Unable to resolve host "platform.example": No address associated with hostname', true],
  ['Could not connect to the server.', false],
  ['Failed to connect to platform.example/192.0.2.1:443', false],
  ['', false],
])('after the failure "%s", isOffline returns %s, and the next reply calls the listeners', (reason, offline) => {
  const listener = jest.fn()
  const stop = onOnline(listener)
  // The module keeps its state between cases. A success without a failure before it must not call
  // the listener.
  recordRequestResult()
  expect([isOffline(), listener.mock.calls.length]).toEqual([false, 0])
  // Twice, because a repeated failure must not change the result.
  recordRequestResult(reason)
  recordRequestResult(reason)
  expect([isOffline(), listener.mock.calls.length]).toEqual([offline, 0])
  recordRequestResult()
  // Even after a failure that doesn't count as offline, the first success calls the listener. The
  // second adds no call, so the count stays 1.
  recordRequestResult()
  expect([isOffline(), listener.mock.calls.length]).toEqual([false, 1])
  stop()
})
