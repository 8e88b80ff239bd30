import type { CartLine } from '../../App/records/cart'
import { isCombo, isTwoForOne, type MenuItem, type ToppingOption } from '../../App/records/menu'
import type { OrderItemDetail, OrderSubItem } from '../../App/records/order'
import type { StoreData } from '../../App/records/outlet'
import { decimal, isOn, sameId } from '../../App/records/readers'
import { findItem, findOption, sectionSlugOf } from '../data/state'
import { formatAmount, sum } from '../shared/amounts'
import type { Order, Unit } from './orders'
import { findPack, packRefusal, unitsLeft, usedUnits } from './packs'

type Price = { sp: number; mrp: number }
const priceOf = (record?: Pick<MenuItem, 'sp' | 'mrp'>): Price => {
  const sp = decimal(record?.sp)
  return { sp, mrp: Math.max(sp, decimal(record?.mrp)) }
}

const findItemOrOption = (id: CartLine['itemId']): MenuItem | ToppingOption | undefined =>
  findItem(String(id)) ?? findOption(String(id))

/** Returns the parts of an item with their prices. Names and prices come from the menu, never from the request. */
function partsOf({ itemId, subItems = [] }: CartLine, item: MenuItem): OrderSubItem[] {
  const viewType = isTwoForOne(item) ? 3 : isCombo(item) ? 2 : 0
  // The price of such a combo is on its first part, so that the parts add up to the total.
  const hasOnePrice = viewType === 2 && !isOn(item.dynamic_combo)
  const prices = subItems.map((part, index) =>
    hasOnePrice ? priceOf(index ? undefined : item) : priceOf(findItemOrOption(part.itemId)),
  )
  // The customer pays for the dearer of two pizzas.
  const free = viewType === 3 && prices.length > 1 ? (prices[0].sp >= prices[1].sp ? 1 : 0) : -1
  return subItems.flatMap((part, index) => {
    const { sp, mrp } = prices[index]
    const paid = index === free ? 0 : sp
    const base = createSubItem(part, '0', { sp: paid, mrp: Math.max(paid, mrp) }, viewType)
    const toppings = (part.subItems ?? []).map(topping =>
      createSubItem(topping, String(part.itemId ?? itemId), priceOf(findItemOrOption(topping.itemId)), 0),
    )
    return [base, ...toppings]
  })
}

function createSubItem({ itemId }: CartLine, parentId: string, { sp, mrp }: Price, viewType: number): OrderSubItem {
  const choice = findItemOrOption(itemId)
  const isAvailable = choice !== undefined && !isSoldOut(choice)
  return {
    itemId,
    itemName: choice?.itemName ?? '',
    parentId,
    qty: '1',
    itemPrice: formatAmount(sp),
    subTotal: formatAmount(sp),
    mrp: formatAmount(mrp),
    vegnonvegboth: choice?.vegNonvegBoth ?? '',
    viewType,
    itemStatus: isAvailable ? 1 : 0,
    validateStatus: isAvailable ? 1 : 0,
    validateMsg: isAvailable ? '' : 'Sold out today',
  }
}

export const isSoldOut = (item: MenuItem | ToppingOption, outlet?: StoreData) =>
  sameId(item.status, -1) ||
  isOn(item.out_of_stock) ||
  (isOn(outlet?.inventoryFlow) && 'quantity' in item && item.quantity === '0')

/** Groups units into lines: the same item with the same parts in the same order is one line. */
export function groupUnits(units: Unit[]): Unit[][] {
  const groups = new Map<string, Unit[]>()
  for (const unit of units) {
    const key = JSON.stringify([String(unit.line.itemId), unit.line.packageId, idsOf(unit.line.subItems)])
    groups.set(key, [...(groups.get(key) ?? []), unit])
  }
  return [...groups.values()]
}
const idsOf = (parts: CartLine[] = []): unknown[] =>
  parts.map(({ itemId, subItems }) => [String(itemId), idsOf(subItems)])

export const linesOf = (order: Order, outlet: StoreData): OrderItemDetail[] =>
  groupUnits(order.units).map(([first, ...others]) => {
    const line = lineOf(first, 1 + others.length, outlet, unitsOf(order, first.line.itemId))
    return first.line.packageId ? packLine(order, first.line, line) : line
  })

export const isAvailable = ({ itemStatus }: OrderItemDetail) => itemStatus !== 0

/** Returns why nothing in the cart can be ordered; empty if something can. */
export const unavailableText = (lines: OrderItemDetail[]): string =>
  !lines.length || lines.some(isAvailable)
    ? ''
    : `${lines[0].itemName}: ${lines[0].validateMsg}. Please choose something else.`

/** Returns the order without what has sold out: that stays in the cart, but is neither paid nor delivered. */
export function withoutSoldOut(order: Order, outlet: StoreData): Order {
  const lines = linesOf(order, outlet).filter(isAvailable)
  const isOrdered = ([first]: Unit[]) => lines.some(({ orderItemId }) => orderItemId === first.id)
  return { ...order, units: groupUnits(order.units).filter(isOrdered).flat() }
}

/** Units of a pack cost nothing, since the pack is paid for. */
function packLine(order: Order, { packageId }: CartLine, line: OrderItemDetail): OrderItemDetail {
  const pack = findPack(order.customer, packageId)
  const left = pack ? unitsLeft(pack) : 0
  const isShort = Number(line.qty) > left
  return {
    ...line,
    itemPrice: '0',
    sp: '0',
    mrp: '0',
    subTotal: '0',
    saving_total: '0',
    package_item: 1,
    packageId,
    totalQty: String(pack?.totalQty ?? 0),
    redeemQty: String(pack ? usedUnits(pack) : 0),
    availableQty: String(left),
    ...(isShort && {
      itemStatus: 0,
      validateStatus: 0,
      validateMsg: left ? `Only ${left} left` : packRefusal(pack),
    }),
  }
}

/** Returns what the units of packs would cost without their packs. */
export const valueOfPackUnits = ({ units }: Order): number =>
  sum(units.filter(({ line }) => line.packageId).map(({ line }) => priceOf(findItemOrOption(line.itemId)).sp))

/** Returns how many units of an item are in the order, with any options. */
const unitsOf = ({ units }: Order, itemId: CartLine['itemId']) =>
  units.filter(({ line }) => sameId(line.itemId, itemId)).length

function lineOf({ id, line }: Unit, qty: number, outlet: StoreData, unitsOfItem: number): OrderItemDetail {
  const item = findItem(String(line.itemId))
  if (!item) return removedItemLine(id, line, qty)
  // A variant that was added without its parent is shown under the parent's name.
  const parent = Number(item.parentId) ? findItem(String(item.parentId)) : undefined
  const subItems = partsOf(line, item)
  const isMadeOfParts = isTwoForOne(item) || isCombo(item)
  const base = isMadeOfParts || item.variantsAvailable === 1 ? { sp: 0, mrp: 0 } : priceOf(item)
  const unit = base.sp + sum(subItems.map(part => decimal(part.subTotal)))
  const before = base.mrp + sum(subItems.map(part => decimal(part.mrp)))
  const stock = isOn(outlet.inventoryFlow) && item.quantity ? Number(item.quantity) : undefined
  const isShort = stock !== undefined && stock < unitsOfItem
  // An item with sizes or parts can't be ordered without them.
  const isWhole = subItems.length > 0 || !(isMadeOfParts || item.variantsAvailable === 1)
  const canBeMade = !isSoldOut(item, outlet) && !isShort && isWhole && subItems.every(part => part.itemStatus === 1)
  const reason = isShort && stock ? `Only ${stock} left` : isWhole ? 'Sold out today' : 'Please choose this dish again'
  return {
    orderItemId: id,
    itemId: item.id,
    parentId: parent ? parent.id : '0',
    iParentId: parent ? parent.id : '0',
    ...(parent && { parentName: parent.itemName }),
    sectionId: item.sectionId,
    sectionsSlug: sectionSlugOf(item),
    feed_Id: `${outlet.id}-${item.id}`,
    itemName: item.itemName,
    image: item.image,
    description: item.description,
    vegnonvegboth: item.vegNonvegBoth ?? '',
    qty: String(qty),
    itemPrice: formatAmount(base.sp),
    sp: formatAmount(unit),
    mrp: formatAmount(before),
    subTotal: formatAmount(unit * qty),
    saving_total: formatAmount((before - unit) * qty),
    viewType: isTwoForOne(item) ? 3 : isCombo(item) ? 2 : 0,
    subItems,
    itemStatus: canBeMade ? 1 : 0,
    validateStatus: canBeMade ? 1 : 0,
    validateMsg: canBeMade ? '' : reason,
    freeItems: '0',
    ...(stock !== undefined && { iQty: stock }),
    promo_applicable_master: '1',
    wallet_applicable_master: '1',
  }
}

const removedItemLine = (id: string, { itemId }: CartLine, qty: number): OrderItemDetail => ({
  orderItemId: id,
  itemId,
  parentId: '0',
  iParentId: '0',
  itemName: 'Dish from an earlier menu',
  vegnonvegboth: '',
  qty: String(qty),
  itemPrice: '0',
  sp: '0',
  mrp: '0',
  subTotal: '0',
  saving_total: '0',
  subItems: [],
  itemStatus: 0,
  validateStatus: 0,
  validateMsg: 'No longer on our menu',
  freeItems: '0',
  promo_applicable_master: '1',
  wallet_applicable_master: '1',
})

export function createFreeLine(itemId: string): OrderItemDetail[] {
  const item = findItem(itemId)
  if (!item) return []
  return [
    {
      ...removedItemLine('free', { itemId }, 1),
      itemName: item.itemName,
      sectionsSlug: sectionSlugOf(item),
      image: item.image,
      vegnonvegboth: item.vegNonvegBoth,
      itemStatus: 1,
      validateStatus: 1,
      validateMsg: '',
      freeItems: '1',
    },
  ]
}
