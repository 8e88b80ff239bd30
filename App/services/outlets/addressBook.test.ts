import { getAppState, startAppState } from '../../core/AppContext'
import type { AddressListReply } from '../../records/address'
import { makeApiCall } from '../api/makeApiCall'
import { saveUserData } from '../storage/storageHelpers'
import { formatDeliveryAddress, loadAddressBook } from './addressBook'

jest.mock('../api/makeApiCall', () => ({ makeApiCall: jest.fn() }))

const bookOf = (id: string): AddressListReply => ({ rows: [{ deliveryAddressId: id }] })
/** Answers the request that was sent first, second … */
const answer = (index: number, reply: AddressListReply) => jest.mocked(makeApiCall).mock.calls[index][2]?.(reply)

beforeEach(async () => {
  jest.mocked(makeApiCall).mockClear()
  startAppState({ currentStoreData: { id: 421 } })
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
  const [onBook, onFailure] = [jest.fn(), jest.fn()]
  await loadAddressBook(onBook, onFailure)
  await loadAddressBook(onBook, onFailure)
  answer(1, bookOf('new'))
  answer(0, bookOf('old'))
  expect(getAppState().addressesListResponse).toEqual(bookOf('new'))
  expect([onBook, onFailure].map(call => call.mock.calls.length)).toEqual([1, 1])

  await loadAddressBook(onBook, onFailure)
  startAppState({ currentStoreData: { id: 422 } })
  answer(2, bookOf('of 421'))
  expect(getAppState().addressesListResponse).toBeNull()
})

test('a refusal and a signed-out customer leave the book as it was', async () => {
  const onFailure = jest.fn()
  await loadAddressBook(jest.fn(), onFailure)
  answer(0, { status: 0 })
  await saveUserData(null)
  await loadAddressBook(jest.fn(), onFailure)
  expect(onFailure).toHaveBeenCalledTimes(2)
  expect(makeApiCall).toHaveBeenCalledTimes(1)
})
