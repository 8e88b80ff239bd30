import { isInForeground, onForeground } from './appLifecycle'

jest.mock('./appLifecycle', () => ({ isInForeground: jest.fn(() => true), onForeground: jest.fn(() => () => {}) }))
const { onOnline } = jest.requireActual<typeof import('./connection')>('./connection.web.ts')

test('a hidden page that is back online waits until the customer returns to it', () => {
  const listeners = new Map<string, () => void>()
  Object.assign(globalThis, {
    addEventListener: (name: string, listener: () => void) => listeners.set(name, listener),
    removeEventListener: (name: string) => listeners.delete(name),
  })
  const reload = jest.fn()
  const stop = onOnline(reload)
  const [setForeground] = jest.mocked(onForeground).mock.lastCall!
  listeners.get('online')!()
  setForeground(true)
  expect(reload).toHaveBeenCalledTimes(1)

  jest.mocked(isInForeground).mockReturnValue(false)
  listeners.get('online')!()
  setForeground(false)
  expect(reload).toHaveBeenCalledTimes(1)
  jest.mocked(isInForeground).mockReturnValue(true)
  setForeground(true)
  expect(reload).toHaveBeenCalledTimes(2)
  stop()
  expect(listeners.size).toBe(0)
})
