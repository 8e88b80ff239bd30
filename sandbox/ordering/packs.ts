import type { PackCartLine, PackOption, PackRecord } from '../../App/records/pack'
import { isOn, type Loose, sameId, wholeNumber } from '../../App/records/readers'
import { type InitialPack, initialPacks, packOffers, packTerms } from '../data/packs'
import { dateText, dateTimeText, daysFromOpening, now } from '../shared/clock'
import { resettable } from '../shared/resettable'
import { allOrders, type Order, type PackSale } from './orders'
import { isRejectedOrCancelled } from './orderSteps'

/** A pack that a customer has paid for. Its units are ordered like items, but cost nothing. */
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

/** Returns how many units were ordered, including those before the sandbox started. */
export const usedUnits = (pack: BoughtPack): number =>
  allOrders()
    .filter(order => order.customer === pack.customer && order.isPlaced && !isRejectedOrCancelled(order))
    .reduce((used, order) => used + unitsOfPack(order, pack.mapId), wholeNumber(pack.redeeemQty))

/** A pack is valid until the end of its last day. */
const validTill = ({ until }: BoughtPack) => `${dateText(until())} 23:59:59`
const isExpired = (pack: BoughtPack) => validTill(pack) < dateTimeText(now())
const unusedUnits = (pack: BoughtPack) => Math.max(0, wholeNumber(pack.totalQty) - usedUnits(pack))

/** Returns how many units can still be ordered. Units in a cart aren't used yet. */
export const unitsLeft = (pack: BoughtPack): number => (isExpired(pack) ? 0 : unusedUnits(pack))

/** Returns why the pack gives no further unit, or an empty text. */
export function packRefusal(pack: BoughtPack | undefined, inCart = 0): string {
  if (pack && inCart < unitsLeft(pack)) return ''
  return pack && isExpired(pack) ? 'This pack has expired' : 'This pack is used up'
}

/** Returns the customer's packs, the newest first. Active packs have units left and are valid. */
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

/** Returns a size with the pack that it belongs to. */
export function findSize(packId: Loose): { offer: PackRecord; size: PackOption } | undefined {
  for (const offer of packOffers) {
    const size = offer.items?.find(({ id }) => sameId(id, packId))
    if (size) return { offer, size }
  }
  return undefined
}

export const packCartLines = ({ packs = [] }: Order): PackCartLine[] =>
  packs.flatMap(({ mapId, packId }) => {
    const { offer, size } = findSize(packId)!
    const { title, vegNonVeg, id: parentId } = offer
    const { quantity, validDays, total, isStock } = size
    return { title, vegNonVeg, quantity, validDays, total, isStock, packId, mapId, parentId }
  })

/** Gives the packs to the customer once they are paid for. */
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

/** Returns why the packs can't be paid for, or an empty text. */
export function findPacksProblem(order: Order): string {
  const lines = packCartLines(order)
  if (!lines.length) return 'Your packs cart is empty.'
  const missing = lines.find(({ isStock }) => !isOn(isStock))
  return missing ? `${missing.title} can’t be had today. Please remove it.` : ''
}
