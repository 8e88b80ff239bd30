import type { PackCartLine, PackOption, PackRecord } from '../../App/records/pack'
import { isOn, type Loose, sameId, wholeNumber } from '../../App/records/readers'
import { type InitialPack, initialPacks, packOffers, packTerms } from '../data/packs'
import { dateText, dateTimeText, daysFromOpening, now } from '../shared/clock'
import { resettable } from '../shared/resettable'
import { allOrders, type Order, type PackSale } from './orders'
import { isRejectedOrCancelled } from './orderSteps'

/** A pack that a customer has paid for: its units are ordered like dishes, and cost nothing any more. */
type BoughtPack = PackRecord & { customer: string; until: () => Date }

const DAY_MS = 24 * 60 * 60_000

const createBoughtPack = (customer: string, mapId: string, offerId: Loose): Omit<BoughtPack, 'totalQty' | 'until'> => {
  const { items: _sizes, id, ...offer } = packOffers.find(pack => sameId(pack.id, offerId))!
  return { ...offer, customer, id: mapId, mapId, parentId: id, termsCondition: packTerms, redeeemQty: '0' }
}

const createInitialPack = ([customer, mapId, offer, units, used, daysLeft, own]: InitialPack): BoughtPack => ({
  ...createBoughtPack(customer, mapId, offer),
  totalQty: String(units),
  redeeemQty: String(used),
  until: () => daysFromOpening(daysLeft),
  ...own,
})

const store = resettable(() => ({ packs: initialPacks.map(createInitialPack) }))

export const findPack = (customer: string, mapId: Loose): BoughtPack | undefined =>
  store.packs.find(pack => pack.customer === customer && sameId(pack.mapId, mapId))

export const unitsOfPack = ({ units }: Order, mapId: Loose) =>
  units.filter(({ line }) => sameId(line.packageId, mapId)).length

/** Units that have been eaten: before the sandbox opened, and with the orders since. */
export const usedUnits = (pack: BoughtPack): number =>
  allOrders()
    .filter(order => order.customer === pack.customer && order.isPlaced && !isRejectedOrCancelled(order))
    .reduce((used, order) => used + unitsOfPack(order, pack.mapId), wholeNumber(pack.redeeemQty))

/** A pack is good until the last second of its day. */
const validTill = ({ until }: BoughtPack) => `${dateText(until())} 23:59:59`
const isExpired = (pack: BoughtPack) => validTill(pack) < dateTimeText(now())
const unusedUnits = (pack: BoughtPack) => Math.max(0, wholeNumber(pack.totalQty) - usedUnits(pack))

/** Units that can still be ordered; what lies in a cart is not eaten yet. */
export const unitsLeft = (pack: BoughtPack): number => (isExpired(pack) ? 0 : unusedUnits(pack))

/** Why a pack gives no unit more than those that are in the cart */
export function packRefusal(pack: BoughtPack | undefined, inCart = 0): string {
  if (pack && inCart < unitsLeft(pack)) return ''
  return pack && isExpired(pack) ? 'This pack has expired' : 'This pack is used up'
}

/** The customer's packs as the app reads them, the newest first; the active ones still have something to redeem. */
export function packsOf(customer: string, onlyActive: boolean): PackRecord[] {
  return store.packs
    .filter(pack => pack.customer === customer && (!onlyActive || unitsLeft(pack) > 0))
    .map(pack => {
      const { customer: _owner, until: _until, ...record } = pack
      return {
        ...record,
        redeeemQty: String(usedUnits(pack)),
        availableQty: String(unusedUnits(pack)),
        validTill: validTill(pack),
        isRedeem: unusedUnits(pack) ? 0 : 1,
        isExpired: isExpired(pack) ? 1 : 0,
      }
    })
}

/** A size that is sold, with the pack it belongs to */
export function findSize(packId: Loose): { offer: PackRecord; size: PackOption } | undefined {
  for (const offer of packOffers) {
    const size = offer.items?.find(({ id }) => sameId(id, packId))
    if (size) return { offer, size }
  }
  return undefined
}

/** The packs that an order buys, as the packs cart shows them */
export const packCartLines = ({ packs = [] }: Order): PackCartLine[] =>
  packs.flatMap(({ mapId, packId }) => {
    const { offer, size } = findSize(packId)!
    const { title, vegNonVeg, id: parentId } = offer
    const { quantity, validDays, total, isStock } = size
    return { title, vegNonVeg, quantity, validDays, total, isStock, packId, mapId, parentId }
  })

/** Paid: from now on the packs are the customer's. */
export function handOverPacks(customer: string, packs: PackSale[]) {
  for (const { mapId, packId } of packs) {
    const { offer, size } = findSize(packId)!
    const end = new Date(now().getTime() + wholeNumber(size.validDays) * DAY_MS)
    store.packs.unshift({
      ...createBoughtPack(customer, mapId, offer.id),
      totalQty: size.quantity,
      until: () => end,
    })
  }
}

/** Why the packs in a cart can't be paid for */
export function findPacksProblem(order: Order): string {
  const lines = packCartLines(order)
  if (!lines.length) return 'Your packs cart is empty.'
  const missing = lines.find(({ isStock }) => !isOn(isStock))
  return missing ? `${missing.title} can’t be had today. Please remove it.` : ''
}
