/*
 * Turns a short table of pack offers into the records for the app, and lists packs that a customer
 * already owns at the start. Each offer passes through `createPackRecord`, which calls
 * `createSize` for every size, so unit prices, totals and ids are derived, not typed in. The
 * initial packs refer to an offer by its id but carry their own unit counts.
 */
import type { PackOption, PackRecord, PacksConfiguration } from '../../App/records/pack'

/**
 * The `id` also becomes the `lockerId` of every size. `bgColour` is a JSON array inside a string,
 * so its inner double quotes must stay.
 */
export const packsConfiguration: PacksConfiguration = {
  id: '9',
  name: 'Brivola Packs',
  steps:
    '<ul><li>Pay for several dishes at once, and less for each.</li><li>Redeem them one by one, alone or with others, when you pick up your order or eat with us.</li><li>Each pack is yours for the days that it names, at every outlet that sells packs.</li><li>We can’t refund units that are left after that.</li></ul>',
  bgColour: '["#0a7a40", "#04391b"]',
  bgImage: '',
  banner: 'packs-header.webp',
}

export const packTerms =
  '<ul><li>For pick-up and dine-in orders.</li><li>Codes and coins count for the other dishes of an order.</li><li>One unit is one dish as it stands on the menu. Extras are paid for.</li></ul>'

type Offer = {
  id: string
  title: string
  description: string
  /**
   * Without an extension, because `createPackRecord` adds `.webp`.
   */
  image: string
  diet: string
  item: string
  variant?: string
  /** Price of one unit on the menu */
  price: number
  /** Number of units, saving in per cent, and days until they expire */
  sizes: [units: number, save: number, days: number][]
  /** Sizes that are out of stock */
  soldOut?: number[]
}

// prettier-ignore
const offers: Offer[] = [
  { id: '71', title: 'Margheritas for One', description: 'Lunch is sorted: seven inches of tomato, mozzarella and basil, whenever you drop in', image: 'margherita', diet: 'veg', item: '1601', price: 129, sizes: [[5, 15, 30], [10, 25, 60]] },
  { id: '72', title: 'Cola by the Bottle', description: 'Large bottles, served cold', image: 'cola', diet: 'veg', item: '2101', variant: '21012', price: 65, sizes: [[6, 10, 30], [12, 20, 60]] },
  { id: '73', title: 'Cappuccino Card', description: 'Freshly ground, with a cap of foam. The card that regulars carry, for the mornings that need one and for the afternoons that need another', image: 'cappuccino', diet: 'veg', item: '2107', price: 99, sizes: [[5, 20, 30], [10, 30, 45], [20, 40, 90]], soldOut: [20] },
  { id: '74', title: 'Pepperonis for One', description: 'Seven inches of chicken pepperoni, edge to edge', image: 'pepperoni', diet: 'non-veg', item: '1605', price: 199, sizes: [[3, 10, 30], [6, 20, 45], [12, 30, 90]] },
  { id: '75', title: 'Cheese Garlic Bread', description: 'Something to share while the oven works', image: 'cheese-garlic-bread', diet: 'veg', item: '1802', price: 129, sizes: [[4, 15, 30]] },
]

/**
 * The id joins the offer's id and the units, padded to two digits: 5 units of offer 71 give
 * `7105`. `soldOut` is matched by units, not by position, so `[20]` affects only the size of 20.
 */
const createSize = (
  { id, price, soldOut = [] }: Offer,
  [units, save, validDays]: Offer['sizes'][number],
): PackOption => {
  // Rounded to whole rupees before multiplying, so the total is exactly the units times the unit
  // price: 129 less 15% is 109.65, which becomes 110, and five cost 550.
  const sp = Math.round((price * (100 - save)) / 100)
  return {
    id: `${id}${String(units).padStart(2, '0')}`,
    total: String(sp * units),
    save: String(save),
    sp: String(sp),
    mrp: String(price),
    quantity: String(units),
    validDays: String(validDays),
    isStock: soldOut.includes(units) ? 0 : 1,
    lockerId: packsConfiguration.id,
  }
}

/**
 * The pack stays in stock even if one of its sizes is sold out, as with offer 73. Without a
 * variant the spread adds nothing, so the key `variantId` is absent, not undefined.
 */
const createPackRecord = (offer: Offer): PackRecord => ({
  id: offer.id,
  title: offer.title,
  description: offer.description,
  image: `${offer.image}.webp`,
  vegNonVeg: offer.diet,
  itemId: offer.item,
  isStock: 1,
  items: offer.sizes.map(size => createSize(offer, size)),
  ...(offer.variant && { variantId: offer.variant }),
})

export const packOffers: PackRecord[] = offers.map(createPackRecord)

/** Packs bought before the sandbox started. `daysLeft` counts from the start. */
export type InitialPack = [
  customer: string,
  mapId: string,
  offer: string,
  units: number,
  used: number,
  daysLeft: number,
  own?: Partial<PackRecord>,
]

/**
 * The rows cover different states: partly used, untouched, on its last day (0), used up, and
 * expired with units left (-3). The last row has 6 units, a size that offer 75 doesn't sell, so
 * units can't be looked up in `sizes`.
 */
export const initialPacks: InitialPack[] = [
  ['50001', '7301', '71', 10, 6, 40],
  // A second pack of the same item, with all its units left
  ['50001', '7304', '71', 5, 0, 12, { title: 'Five Margheritas, with love' }],
  ['50001', '7302', '72', 12, 10, 0],
  ['50001', '7303', '73', 5, 5, 12],
  ['50001', '7305', '75', 4, 1, -3],
  // This item was removed from the menu.
  ['50001', '7306', '75', 6, 2, 20, { title: 'Soups of the Season', itemId: '', image: '', parentId: '70' }],
]
