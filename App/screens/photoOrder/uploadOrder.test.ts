import type { UploadReply } from '../../records/legacy'
import { extensionOf } from './uploadList'
import { firstSlotOf, type ListSlot, nextStep } from './uploadOrder'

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
