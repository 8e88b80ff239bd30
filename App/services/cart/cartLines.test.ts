import { UPDATE_ADDED_MENU_ITEMS, UPDATE_CURRENT_STORE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import { onToast } from '../../platform/toasts'
import type { CartLine } from '../../records/cart'
import type { MenuItem } from '../../records/menu'
import { fbAddToCartEvent } from '../analytics/analyticsEvents'
import { makeApiCall } from '../api/makeApiCall'
import { queueOrderChange } from '../api/replyGuards'
import { getAddedMenuItems, saveUserData } from '../storage/storageHelpers'
import { appendLines, itemLineCount, replaceLines } from './cartLines'
import { addPlainLine, addVariantLine, addWizardLine } from './itemLines'
import { serverCart } from './serverCart'
import { removeOneLine } from './removeServerLine'

jest.mock('../analytics/analyticsEvents', () => ({ fbAddToCartEvent: jest.fn() }))

/** Requests that wait for an answer. */
const mockWaiting: { form: FormData; reply: (body: object) => void; fail: () => void }[] = []
jest.mock('../api/makeApiCall', () => ({ makeApiCall: jest.fn(mockSend) }))
function mockSend(_: string, __: string, onSuccess: (body: object) => void, onFailure: () => void, form: FormData) {
  return new Promise<void>(resolve => {
    const reply = (body: object) => {
      onSuccess(body)
      resolve()
    }
    const fail = () => {
      onFailure()
      resolve()
    }
    mockWaiting.push({ form, reply, fail })
  })
}
const requested = async () => {
  while (mockWaiting.length === 0) await new Promise(resolve => setTimeout(resolve))
  return mockWaiting.shift()!
}

const said: string[] = []
onToast(({ text1 }) => said.push(text1))

const cola: MenuItem = { id: 12, itemName: 'Cola', sp: '45', tax: '5' }
const onPlatform = (itemId: string, orderItemId: string): CartLine => ({
  itemId,
  orderItemId,
  orderId: '900',
  isItemAddedToCart: true,
  subItems: [],
})
const lines = () => getAppState().addedMenuItems
const stored = async () => JSON.parse((await getAddedMenuItems())!)
const ids = () => lines().map(({ orderItemId }) => orderItemId)

beforeEach(async () => {
  jest.clearAllMocks()
  said.length = 0
  serverCart.isKnown = true
  await saveUserData({ contactMappingId: '50001', token: 'secret' })
  resetAppState({ currentStoreData: { id: '421', locality: 'Banyan Park', city: 'Pune' } })
})

test('plain units, options, variants and wizards as lines, kept for a restart and reported', async () => {
  addPlainLine(cola)
  addPlainLine(cola, [{ id: '7', itemName: 'Ice', sp: '5', description: 'cold' }])
  const variant = { itemId: '131', qty: '1', parentItemId: '0', price: '199', itemName: 'Regular', subItems: [] }
  addVariantLine({ id: '13', itemName: 'Margherita', sp: '0' }, variant)
  addWizardLine(
    { id: '11', itemName: 'Two Pizzas' },
    { itemId: '11', subItems: [{ price: '299.50' }, { price: '99' }, {}] },
  )

  const drink = { itemId: 12, itemName: 'Cola', parentItemId: '0', itemPrice: '45', tax: '5' }
  expect(await stored()).toEqual([
    { ...drink, subItems: [] },
    { ...drink, subItems: [{ itemId: '7', parentItemId: '0', qty: '1', price: '5', itemName: 'Ice' }] },
    { itemId: '13', parentItemId: '0', qty: '1', price: '0', itemName: 'Margherita', subItems: [variant] },
    { itemId: '11', subItems: [{ price: '299.50' }, { price: '99' }, {}] },
  ])
  expect(await stored()).toEqual(JSON.parse(JSON.stringify(lines())))
  expect(itemLineCount(lines(), '12')).toBe(2)
  const outlet = ['421', 'Banyan Park', 'Pune']
  expect(jest.mocked(fbAddToCartEvent).mock.calls).toEqual([
    ['Cola', 12, '45', 1, ...outlet],
    ['Cola', 12, '45', 2, ...outlet],
    ['Regular', '131', '199', 1, ...outlet],
    ['Two Pizzas', '11', 398.5, 1, ...outlet],
  ])
})

test('minus takes the first unit, or the one with the same choices', async () => {
  const [plain, iced] = [
    { itemId: '12', subItems: [] },
    { itemId: 12, subItems: [{ itemId: '7' }] },
  ]
  appendLines(plain, iced, plain, iced)
  expect(await removeOneLine(12, '7')).toBe('phone')
  expect(lines()).toEqual([plain, plain, iced])
  expect(await removeOneLine('12')).toBe('phone')
  expect(await stored()).toEqual([plain, iced])
  expect(await removeOneLine('13')).toBeNull()
  expect(makeApiCall).not.toHaveBeenCalled()
})

test('a unit that the platform has goes when it agrees, wherever the line stands by then', async () => {
  appendLines(onPlatform('12', 'a'), onPlatform('12', 'a'), onPlatform('13', 'b'))
  const removed = removeOneLine('12')
  const { form, reply } = await requested()
  expect([...(form as unknown as Map<string, string>).entries()]).toEqual([
    ['businessId', '421'],
    ['token', 'secret'],
    ['contactMappingId', '50001'],
    ['action', 'delete'],
    ['itemId', 'a'],
    ['cart', '{"items":[]}'],
    ['orderId', '900'],
    ['isNew', '1'],
    ['orderType', '1'],
    ['oldOrderId', ''],
    ['latitude', ''],
    ['longitude', ''],
  ])
  // Another card has changed the cart in the meantime.
  dispatchAction({ type: UPDATE_ADDED_MENU_ITEMS, addedMenuItems: [{ itemId: '5' }, ...lines()] })
  reply({
    status: 1,
    rows: {
      orderItemDetails: [
        { itemId: '12', orderItemId: 'c' },
        { itemId: '13', orderItemId: 'b' },
      ],
    },
  })
  expect(await removed).toBe('platform')
  expect(ids()).toEqual([undefined, 'c', 'b'])
  expect(await stored()).toHaveLength(3)
})

test.each([
  ['refused', [onPlatform('12', 'a'), onPlatform('13', 'b')], { status: 0, msg: 'Too late' }, ['a', 'b'], ['Too late']],
  ['the last one, which leaves an empty cart', [onPlatform('12', 'a')], { status: '0', msg: 'No cart' }, [], []],
  [
    'answered by a page that is no answer',
    [onPlatform('12', 'a')],
    '<html>' as unknown as object,
    ['a'],
    ['Something went wrong'],
  ],
])('a removal that is %s', async (_, before, answer, left, toasts) => {
  appendLines(...before)
  const removed = removeOneLine('12')
  ;(await requested()).reply(answer)
  expect(await removed).toBe(left.length === 0 ? 'platform' : null)
  expect(ids()).toEqual(left)
  expect(said).toEqual(toasts)
})

test('two quick presses remove two units, each by the id that it has by then', async () => {
  appendLines(onPlatform('12', 'a'), onPlatform('12', 'a'), onPlatform('12', 'a'))
  const presses = [removeOneLine('12'), removeOneLine('12')]
  ;(await requested()).reply({ status: 1, rows: { orderItemDetails: [{ itemId: '12', orderItemId: 'b', qty: '2' }] } })
  const second = await requested()
  expect((second.form as unknown as Map<string, string>).get('itemId')).toBe('b')
  second.fail()
  expect(await Promise.all(presses)).toEqual(['platform', null])
  expect(ids()).toEqual(['b', 'b'])
  expect(said).toEqual(['Something went wrong'])
})

test('a dish that was free with the removed one goes with it', async () => {
  const free = onPlatform('12', 'free')
  appendLines(onPlatform('12', 'a'), onPlatform('12', 'a'), free, onPlatform('13', 'gift'), { itemId: '5' })
  const removed = removeOneLine('12')
  ;(await requested()).reply({ status: 1, rows: { orderItemDetails: [{ itemId: '12', orderItemId: 'b', qty: '1' }] } })
  await removed
  expect(lines().map(({ itemId }) => itemId)).toEqual(['12', '5'])
})

test('a unit on its way to the platform is taken out there as well', async () => {
  appendLines({ itemId: '12' })
  let arrive = () => {}
  void queueOrderChange(() => new Promise<void>(resolve => (arrive = resolve)))
  const removed = removeOneLine('12')
  await Promise.resolve()
  replaceLines([onPlatform('12', 'a')])
  arrive()
  ;(await requested()).reply({ status: 1, rows: { orderItemDetails: [] } })
  expect(await removed).toBe('platform')
  expect(lines()).toEqual([])
})

test('an answer for the former outlet leaves the new cart alone', async () => {
  appendLines(onPlatform('12', 'a'))
  const removed = removeOneLine('12')
  const { reply } = await requested()
  dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: { id: '422' } })
  reply({ status: 1 })
  expect(await removed).toBeNull()
  expect(ids()).toEqual(['a'])
})
