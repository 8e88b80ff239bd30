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
  ['a delivery needs its hour first', days, 1, '', undefined, 'slot'],
  ['then its address', days, 1, '', slot, 'address'],
  ['and is placed with both', days, 1, '7', slot, 'place'],
  ['a day without hours is none', days, 1, '7', firstSlotOf({ date: '2026-12-25', slots: [] }), 'slot'],
  ['where no hours are offered, the address will do', {}, 1, '7', undefined, 'place'],
  ['an empty list offers none', { slotAvailable: [] }, 1, '7', undefined, 'place'],
  ['nor do days without hours', { slotAvailable: [{ date: '2026-12-24', slots: [] }] }, 1, '', undefined, 'address'],
  ['a pick-up needs neither', days, 2, '', undefined, 'place'],
])('%s', (_, upload, orderType, addressId, chosen, step) => {
  expect(nextStep(upload, { orderType, addressId, slot: chosen })).toBe(step)
})

test.each([
  ['/storage/list.jpeg', 'file:///list.jpeg', 'jpeg'],
  ['IMG_1.PNG', 'blob:1', 'PNG'],
  ['data:image/webp;base64,AA', 'data:image/webp;base64,AA', 'webp'],
  ['content://media/17', 'content://media/17', 'jpg'],
])('the picture %s is sent as a file of its kind', (path, uri, extension) => {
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
