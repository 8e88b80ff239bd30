import type { PackRecord } from '../../App/records/pack'
import { type Loose, sameId, wholeNumber } from '../../App/records/readers'
import { dateText, dateTimeText, now } from '../shared/clock'
import { kept } from '../shared/kept'
import { allOrders, type Order } from './orders'
import { hasFallenThrough } from './placed'

/** A pack that a customer has paid for: its units are ordered like dishes, and cost nothing any more. */
export type BoughtPack = PackRecord & { customer: string; validTill: string }

const DAY = 24 * 60 * 60_000
const endOfDay = (daysAhead: number) => `${dateText(new Date(now().getTime() + daysAhead * DAY))} 23:59:59`

const locker = kept<{ packs: BoughtPack[] }>(() => ({
  packs: [
    {
      customer: '50001',
      mapId: '7301',
      parentId: '71',
      title: 'Ten Margheritas for One',
      itemId: '1601',
      totalQty: '10',
      redeeemQty: '6',
      validTill: endOfDay(40),
    },
    {
      customer: '50001',
      mapId: '7302',
      parentId: '72',
      title: 'Twelve Bottles of Cola',
      itemId: '2101',
      variantId: '21012',
      totalQty: '12',
      redeeemQty: '10',
      validTill: endOfDay(0),
    },
    {
      customer: '50001',
      mapId: '7303',
      parentId: '73',
      title: 'Five Cappuccinos',
      itemId: '2107',
      totalQty: '5',
      redeeemQty: '5',
      validTill: endOfDay(12),
    },
  ],
}))

export const findPack = (customer: string, mapId: Loose): BoughtPack | undefined =>
  locker.packs.find(pack => pack.customer === customer && sameId(pack.mapId, mapId))

export const unitsOfPack = ({ units }: Order, mapId: Loose) =>
  units.filter(({ line }) => sameId(line.packageId, mapId)).length

/** Units that have been eaten: before the sandbox opened, and with the orders since. */
export const usedUnits = (pack: BoughtPack): number =>
  allOrders()
    .filter(order => order.customer === pack.customer && order.isPlaced && !hasFallenThrough(order))
    .reduce((used, order) => used + unitsOfPack(order, pack.mapId), wholeNumber(pack.redeeemQty))

/** Units that can still be ordered; what lies in a cart is not eaten yet. */
export const unitsLeft = (pack: BoughtPack): number =>
  pack.validTill < dateTimeText(now()) ? 0 : Math.max(0, wholeNumber(pack.totalQty) - usedUnits(pack))
