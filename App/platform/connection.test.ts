// The phones' own side
const { isOffline, noteExchange, onOnline } = jest.requireActual<typeof import('./connection')>('./connection.ts')

test('a request without an answer tells that there is no connection, and the next answer that it is back', () => {
  const hear = jest.fn()
  const end = onOnline(hear)
  noteExchange(true)
  expect([isOffline(), hear.mock.calls.length]).toEqual([false, 0])
  noteExchange(false)
  noteExchange(false)
  expect([isOffline(), hear.mock.calls.length]).toEqual([true, 0])
  noteExchange(true)
  noteExchange(true)
  expect([isOffline(), hear.mock.calls.length]).toEqual([false, 1])
  end()
})
