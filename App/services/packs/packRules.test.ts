import type { StoreData } from '../../records/outlet'
import type { PackOption, PackRecord } from '../../records/pack'
import {
  findCartAddedPack,
  getBestValueOption,
  getCheapestOption,
  getPackExpiry,
  hasUnitLeft,
  packState,
  packsToOffer,
  packUse,
} from './packRules'

const DAY = 24 * 60 * 60_000
const end = '2026-12-23 09:00:00'
const before = (ms: number) => new Date(2026, 11, 23, 9).getTime() - ms

test.each([
  [0, 'Expired'],
  [1, 'Expiring Today'],
  [DAY, 'Expiring Today'],
  [DAY + 1, 'Expires in 1 day'],
  [2 * DAY, 'Expires in 2 days'],
])('getPackExpiry: %i ms before its end a pack reads "%s"', (rest, text) => {
  expect(getPackExpiry({ validTill: end }, before(rest))).toEqual({ isExpired: rest === 0, expiryTime: text })
})

test('the cheapest and the best option are the first of equal ones', () => {
  const items: PackOption[] = [
    { id: 1, total: '1500', save: 9.5 },
    { id: 2, total: 120, save: '20' },
    { id: 3, total: '120', save: 20 },
  ]
  expect([getCheapestOption(items)?.id, getBestValueOption(items)?.id]).toEqual([2, 2])
  expect([getCheapestOption([]), getBestValueOption(undefined)]).toEqual([undefined, undefined])
})

test('findCartAddedPack separates the units of two packs for the same item', () => {
  const gift: PackRecord = { itemId: 3, mapId: 'B', totalQty: '5', redeeemQty: '3', availableQty: '2' }
  const inCart = [
    { id: '3', packageId: 'A', totalQty: '10', redeemQty: '0', qty: '4' },
    { id: '3', packageId: 'B', totalQty: '5', redeemQty: '3', qty: '1' },
  ]
  expect(findCartAddedPack(inCart, gift)).toBe(inCart[1])
  expect(findCartAddedPack(inCart.slice(0, 1), gift)).toMatchObject({ id: 3, packageId: 'B', redeemQty: '3', qty: '0' })
  expect([hasUnitLeft(inCart[1]), hasUnitLeft({ ...inCart[1], qty: 2 })]).toEqual([true, false])
  expect(packUse({ totalQty: '10', redeemQty: '9', qty: '2' })).toEqual({ text: '10/10', share: 1 })
})

test('packsToOffer leaves out packs that the customer owns', () => {
  expect(packsToOffer([{ id: 12 }, { id: 13 }], [{ parentId: '12' }])).toEqual([{ id: 13 }])
  expect(packsToOffer([{ id: 12 }], undefined)).toEqual([{ id: 12 }])
})

const own: PackRecord = { id: 1, itemId: '3', isStock: 1, validTill: end, availableQty: '4' }
const closed: Partial<StoreData> = { outlet_closed: '1', onlineOrdersStartHours: '9', onlineOrdersStartMins: '5' }
const late = 'Next available at 9:05 AM'
const noItem = 'Item not Available'

test.each<[string, PackRecord, Partial<StoreData>, string, string, string]>([
  ['that can be used', own, {}, 'Redeem', '', ''],
  ['at a closed outlet', own, closed, '', late, 'Not available right now'],
  ['at an outlet without hours', own, { outlet_closed: 1 }, '', 'Not available', 'Not available right now'],
  ['whose item is no longer on the menu', { ...own, itemId: '' }, {}, '', noItem, noItem],
  ['out of stock', { ...own, isStock: 0 }, {}, '', 'Out of Stock', 'Out of Stock'],
  ['that is over, at a closed outlet', { ...own, isExpired: '1' }, closed, 'Expired', '', ''],
  ['whose time has come', { ...own, validTill: '2026-12-22 08:59:59' }, {}, 'Expired', '', ''],
  ['that is used up, and out of stock', { ...own, availableQty: '0', isStock: 0 }, {}, 'Redeemed', 'Out of Stock', ''],
  ['used up before it was over', { ...own, isRedeem: 1, isExpired: 1 }, {}, 'Redeemed', '', ''],
  ['whose count is a number', { ...own, availableQty: 0 }, {}, 'Redeem', '', ''],
])('packState of a pack that %s', (_, pack, outlet, action, notice, refusal) => {
  const state = packState(pack, { purchased: true, outlet, addedPacks: [], now: before(DAY) })
  expect(state).toMatchObject({ action, notice, refusal })
})

test('a pack on offer can be viewed, and removed once it is in the cart', () => {
  const offer: PackRecord = { id: '71', isStock: '1' }
  const actionWith = (addedPacks: { id: number }[]) =>
    packState(offer, { purchased: false, outlet: {}, addedPacks }).action
  expect([actionWith([]), actionWith([{ id: 71 }])]).toEqual(['View', 'Remove'])
})
