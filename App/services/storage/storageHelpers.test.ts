import * as keyValueStore from '../../platform/keyValueStore'
import {
  clearAuth,
  getData,
  getFcmToken,
  getMenuListViewType,
  getOrderType,
  getStoreData,
  getUserData,
  isLoggedIn,
  removeValue,
  saveOrderType,
  saveStoreData,
  saveUserData,
  setFcmToken,
  setIsLoggedIn,
  setMenuListViewType,
  storeData,
} from './storageHelpers'

const mockProtected = new Map<string, string>()
let mockRefuses = false
const mockAccess = <Value>(access: () => Value) =>
  mockRefuses ? Promise.reject(new Error('No key store')) : Promise.resolve(access())
jest.mock('../../platform/protectedStore', () => ({
  protectedStore: {
    getItem: (key: string) => mockAccess(() => mockProtected.get(key) ?? null),
    setItem: (key: string, text: string) => mockAccess(() => void mockProtected.set(key, text)),
    removeItem: (key: string) => mockAccess(() => void mockProtected.delete(key)),
  },
}))

beforeEach(async () => {
  mockRefuses = false
  mockProtected.clear()
  for (const key of ['user_data', 'store_data', 'is_loggedin', 'order_type', 'fcm_token']) await removeValue(key)
})
afterEach(() => jest.restoreAllMocks())

test('a new installation has no stored data', async () => {
  expect(await Promise.all([getUserData(), isLoggedIn(), getStoreData(), getOrderType(), getFcmToken()])).toEqual([
    null,
    false,
    null,
    null,
    null,
  ])
})

test('data that can’t be read counts as missing', async () => {
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValue(new Error('Row too big'))
  expect([await getData('a'), await getUserData(), await isLoggedIn()]).toEqual([null, null, false])
})

test.each(['', 'null', '{"contactMappingId":7,"na', '{"contactMappingId":7}', '[]'])(
  'a customer whose record is %p is signed out',
  async text => {
    await setIsLoggedIn(true)
    await storeData('user_data', text)
    expect(await isLoggedIn()).toBe(false)
  },
)

test.each([
  ['not JSON', null],
  ['null', null],
  ['""', ''],
  ['3', 3],
])('the stored order type %s is read as %p', async (text, type) => {
  await storeData('order_type', text)
  expect(await getOrderType()).toBe(type)
})

test('undefined is not stored', async () => {
  await saveOrderType(2)
  expect(await saveOrderType(undefined)).toBeUndefined()
  expect(await getOrderType()).toBe(2)
})

test('flags and numbers are stored as texts', async () => {
  await saveUserData({ token: 'secret' })
  await setIsLoggedIn('yes')
  expect([await getData('is_loggedin'), await isLoggedIn()]).toEqual(['true', true])
  await storeData('is_loggedin', 'TRUE')
  expect(await isLoggedIn()).toBe(false)
  await setMenuListViewType(2)
  expect(await getMenuListViewType()).toBe('2')
  await setFcmToken('abc')
  await setFcmToken()
  expect(await getFcmToken()).toBeNull()
})

test('clearAuth removes the customer and the outlet, and nothing else', async () => {
  await Promise.all([saveUserData({ name: 'Asha', token: 'secret' }), saveStoreData({ id: 4 }), setIsLoggedIn(true)])
  await saveOrderType(1)
  await clearAuth()
  expect([await getUserData(), await getStoreData(), await isLoggedIn(), await getOrderType()]).toEqual([
    null,
    'null',
    false,
    1,
  ])
  expect(mockProtected.size).toBe(0)
})

describe('the tokens of the customer', () => {
  const user = { contactMappingId: 7, name: 'Asha', token: 'secret', api_token: 'shop secret' }

  test('are not stored in the record', async () => {
    await saveUserData(user)
    expect(await getData('user_data')).toBe('{"contactMappingId":7,"name":"Asha"}')
    expect(await getUserData()).toEqual(user)
  })

  test('in an older record are still read, and removed from it when it is saved', async () => {
    await storeData('user_data', JSON.stringify(user))
    expect(await getUserData()).toEqual(user)
    await saveUserData(user)
    expect(await getData('user_data')).not.toContain('secret')
  })

  test('stay in the record if the protected store fails, so the customer stays signed in', async () => {
    mockRefuses = true
    await saveUserData(user)
    expect(await getUserData()).toEqual(user)
  })

  test('can be lost with the protected store: the customer is signed out then', async () => {
    await saveUserData(user)
    await setIsLoggedIn(true)
    expect(await isLoggedIn()).toBe(true)
    mockProtected.clear()
    expect(await isLoggedIn()).toBe(false)
  })

  test('are never returned with the record of another customer', async () => {
    await saveUserData(user)
    void saveUserData({ contactMappingId: 8, token: 'other' })
    expect(await getUserData()).toEqual({ contactMappingId: 8, token: 'other' })
    const tokens = mockProtected.get('user_data')!
    await saveUserData(user)
    mockProtected.set('user_data', tokens)
    expect((await getUserData())?.token).toBeUndefined()
  })
})
