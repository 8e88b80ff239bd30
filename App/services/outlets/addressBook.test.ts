import { waitFor } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import type { AddressListReply } from '../../records/address'
import { makeApiCall } from '../api/makeApiCall'
import { saveUserData } from '../storage/storageHelpers'
import { formatDeliveryAddress, isDelivered, loadAddressBook, mayBePicked } from './addressBook'

jest.mock('../api/makeApiCall', () => ({ makeApiCall: jest.fn() }))

const bookOf = (id: string): AddressListReply => ({ rows: [{ deliveryAddressId: id }] })
/** Answers the request that was sent first, second … */
const replyTo = (index: number, reply: AddressListReply) => jest.mocked(makeApiCall).mock.calls[index][2]?.(reply)
const sent = (count: number) => waitFor(() => expect(makeApiCall).toHaveBeenCalledTimes(count))

beforeEach(async () => {
  jest.mocked(makeApiCall).mockClear()
  resetAppState({ currentStoreData: { id: 421 } })
  await saveUserData({ contactMappingId: '50001', token: 'secret' })
})

test.each([
  [
    { addressLine1: 'B-204', addressLine2: 'Blue gate', locality: 'Mill Road', city: 'Pune' },
    'B-204, Blue gate, Mill Road, Pune',
  ],
  [{ addressLine1: 'B-204', addressLine2: '', locality: 'Mill Road', city: 'Pune' }, 'B-204, Mill Road, Pune'],
])('an address reads in one line: %j', (address, text) => {
  expect(formatDeliveryAddress({ deliveryAddressId: 1, ...address })).toBe(text)
  expect(formatDeliveryAddress(address)).toBe('No Address Selected')
})

test('the newest answer counts, and only for the outlet that was asked about', async () => {
  const books = [loadAddressBook(), loadAddressBook()]
  await sent(2)
  replyTo(1, bookOf('new'))
  replyTo(0, bookOf('old'))
  expect(await Promise.all(books)).toEqual([undefined, bookOf('new')])
  expect(getAppState().addressesListResponse).toEqual(bookOf('new'))

  const book = loadAddressBook()
  await sent(3)
  resetAppState({ currentStoreData: { id: 422 } })
  replyTo(2, bookOf('of 421'))
  expect([await book, getAppState().addressesListResponse]).toEqual([undefined, null])
})

test('a refusal and a signed-out customer leave the book as it was', async () => {
  const refused = loadAddressBook()
  await sent(1)
  replyTo(0, { status: 0 })
  expect(await refused).toBeUndefined()
  await saveUserData(null)
  expect(await loadAddressBook()).toBeUndefined()
  expect([getAppState().addressesListResponse, jest.mocked(makeApiCall).mock.calls.length]).toEqual([null, 1])
})

test.each([
  ['1', true, true],
  [0, false, false],
  [undefined, false, true],
])('an address with the flag %j: delivered to %s, may be picked %s', (deliveryAvailable, delivered, picked) => {
  expect([isDelivered({ deliveryAvailable }), mayBePicked({ deliveryAvailable })]).toEqual([delivered, picked])
})
