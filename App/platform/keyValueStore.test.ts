import { getItem, removeItem, setItem } from './keyValueStore'

const mockStored = new Map<string, string>()
/** Texts longer than this are refused, and removals too if there is no room at all. */
let mockRoom = Infinity
const mockChange = async (size: number, change: () => unknown) => {
  if (size > mockRoom) throw new Error('database or disk is full')
  change()
}
jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async (key: string) => mockStored.get(key) ?? null,
  setItem: (key: string, text: string) => mockChange(text.length, () => mockStored.set(key, text)),
  removeItem: (key: string) => mockChange(0, () => mockStored.delete(key)),
}))
beforeEach(() => void (mockRoom = Infinity))
const settle = () => new Promise(resolve => setTimeout(resolve, 0))

test('a full phone keeps all changes while the app runs, and stores them when there is room again', async () => {
  await Promise.all([setItem('cart', 'old'), setItem('packs', 'old')])
  mockRoom = -1
  await Promise.all([setItem('cart', 'new'), removeItem('packs')])
  expect([await getItem('cart'), await getItem('packs')]).toEqual(['new', null])

  mockRoom = Infinity
  await setItem('order_type', '1')
  await settle()
  expect([...mockStored]).toEqual([
    ['cart', 'new'],
    ['order_type', '1'],
  ])
})

test('after a restart, an older text doesn’t return in place of one that was refused', async () => {
  await setItem('cart', 'old')
  mockRoom = 3
  await setItem('cart', 'newer')
  expect([await getItem('cart'), mockStored.get('cart')]).toEqual(['newer', undefined])
})

test('quick changes of a text end with the last one, although an earlier one is refused', async () => {
  mockRoom = 3
  await Promise.all(['1', 'too long', '2'].map(text => setItem('cart', text)))
  await settle()
  expect([await getItem('cart'), mockStored.get('cart')]).toEqual(['2', '2'])
})
