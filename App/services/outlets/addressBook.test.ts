/*
 * Checks how saved addresses are loaded, shown and judged for delivery. The fake server holds each
 * request until the test replies, so replies can arrive in any order or after a change of outlet.
 * What counts is both the returned value and the address book in the app state.
 */
import { waitFor } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import type { AddressListReply } from '../../records/address'
import { fakeServer } from '../api/fakeServer'
import { saveUserData } from '../storage/storageHelpers'
import { formatDeliveryAddress, isDelivered, loadAddressBook, mayBePicked } from './addressBook'

jest.mock('../api/makeApiCall', () => jest.requireActual('../api/fakeServer'))

const bookOf = (id: string): AddressListReply => ({ rows: [{ deliveryAddressId: id }] })
/**
 * Requests leave only after the stored login has been read, so the tests must wait for them before
 * they reply.
 */
const hasSent = (count: number) => waitFor(() => expect(fakeServer.sent()).toHaveLength(count))

beforeEach(async () => {
  resetAppState({ currentStoreData: { id: 421 } })
  // Without a stored login, `loadAddressBook` would return before it sends anything.
  await saveUserData({ contactMappingId: '50001', token: 'secret' })
})

test.each([
  [
    { addressLine1: 'B-204', addressLine2: 'Blue gate', locality: 'Mill Road', city: 'Pune' },
    'B-204, Blue gate, Mill Road, Pune',
  ],
  [{ addressLine1: 'B-204', addressLine2: '', locality: 'Mill Road', city: 'Pune' }, 'B-204, Mill Road, Pune'],
])('formatDeliveryAddress joins the parts of %j', (address, text) => {
  expect(formatDeliveryAddress({ deliveryAddressId: 1, ...address })).toBe(text)
  // Without an id the address counts as not chosen, even though all its parts are filled in.
  expect(formatDeliveryAddress(address)).toBe('No Address Selected')
})

test('loadAddressBook ignores an older reply, and one for another outlet', async () => {
  const books = [loadAddressBook(), loadAddressBook()]
  await hasSent(2)
  const [first, second] = fakeServer.sent()
  // The newer request is answered first. The older reply then comes last and must not overwrite
  // it, and its own call returns undefined.
  await second.reply(bookOf('new'))
  await first.reply(bookOf('old'))
  expect(await Promise.all(books)).toEqual([undefined, bookOf('new')])
  expect(getAppState().addressesListResponse).toEqual(bookOf('new'))

  const book = loadAddressBook()
  await hasSent(3)
  // The outlet changes while the request for 421 is under way. This also empties the address book,
  // so null below proves that the late reply wasn't stored.
  resetAppState({ currentStoreData: { id: 422 } })
  await fakeServer.reply('getDeliveryAddress', bookOf('of 421'))
  expect([await book, getAppState().addressesListResponse]).toEqual([undefined, null])
})

test('loadAddressBook keeps the address book after a refusal and if nobody is signed in', async () => {
  fakeServer.planReply('getDeliveryAddress', { status: 0 })
  expect(await loadAddressBook()).toBeUndefined()
  await saveUserData(null)
  expect(await loadAddressBook()).toBeUndefined()
  // One request in total: the refused one. The signed-out call never reached the server.
  expect([getAppState().addressesListResponse, fakeServer.sent().length]).toEqual([null, 1])
})

// The two checks differ only for a missing flag: such an address may be picked, but isn't known to
// be delivered to.
test.each([
  ['1', true, true],
  [0, false, false],
  [undefined, false, true],
])('deliveryAvailable %j: isDelivered is %s, mayBePicked is %s', (deliveryAvailable, delivered, picked) => {
  expect([isDelivered({ deliveryAvailable }), mayBePicked({ deliveryAvailable })]).toEqual([delivered, picked])
})
