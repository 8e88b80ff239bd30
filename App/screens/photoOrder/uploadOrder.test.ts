import { isOffline } from '../../platform/connection'
import type { UploadReply } from '../../records/legacy'
import { fakeServer, LOST } from '../../services/api/fakeServer'
import { extensionOf } from './uploadList'
import { firstSlotOf, type ListSlot, nextStep, placeListOrder } from './uploadOrder'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
jest.mock('../../platform/connection', () => ({ isOffline: jest.fn() }))

const day = { date: '2026-12-24', slots: [{ id: '110' }] }
const days: UploadReply = { slotAvailable: [day] }
const slot: ListSlot = firstSlotOf(day)

test.each([
  ['a delivery needs a slot first', days, 1, '', undefined, 'slot'],
  ['then an address', days, 1, '', slot, 'address'],
  ['with both it can be placed', days, 1, '7', slot, 'place'],
  ['a chosen day without slots is not enough', days, 1, '7', firstSlotOf({ date: '2026-12-25', slots: [] }), 'slot'],
  ['without a list of slots, the address is enough', {}, 1, '7', undefined, 'place'],
  ['an empty list is like none', { slotAvailable: [] }, 1, '7', undefined, 'place'],
  [
    'a list of days without slots is like none',
    { slotAvailable: [{ date: '2026-12-24', slots: [] }] },
    1,
    '',
    undefined,
    'address',
  ],
  ['a pickup can be placed at once', days, 2, '', undefined, 'place'],
])('nextStep: %s', (_, upload, orderType, addressId, chosen, step) => {
  expect(nextStep(upload, { orderType, addressId, slot: chosen })).toBe(step)
})

test.each([
  ['/storage/list.jpeg', 'file:///list.jpeg', 'jpeg'],
  ['IMG_1.PNG', 'blob:1', 'PNG'],
  ['data:image/webp;base64,AA', 'data:image/webp;base64,AA', 'webp'],
  ['content://media/17', 'content://media/17', 'jpg'],
])('extensionOf finds the extension of %s', (path, uri, extension) => {
  expect(extensionOf({ path, uri })).toBe(extension)
})

test.each([
  [{ status: 1 }, false, { isPlaced: true }],
  [{ msg: 'We will call you back.' }, false, { isPlaced: true, msg: 'We will call you back.' }],
  [{ status: 0, msg: 'Closed' }, false, { isPlaced: false, msg: 'Closed' }],
  [LOST, false, { isPlaced: false, mayHaveArrived: true }],
  [LOST, true, { isPlaced: false, mayHaveArrived: false }],
])('placeListOrder with the reply %p, offline: %s', async (reply, offline, result) => {
  jest.mocked(isOffline).mockReturnValue(offline)
  fakeServer.planReply('createUploadedListOrder', reply)
  expect(await placeListOrder({ fileName: 'list.png', orderType: 2, addressId: '' })).toEqual(result)
})
