import type { CartLine } from '../../App/records/cart'

/** Orders from before the sandbox started. */
export type InitialOrder = [
  customer: string,
  daysAgo: number,
  outlet: string,
  orderType: 1 | 2 | 3 | 4,
  items: (string | CartLine)[],
  paymentMode: 'UPI' | 'Card' | 'COD',
  end: { rating?: string; status?: '4' | '5'; tableNo?: string },
]

const line = (itemId: string, ...subItems: CartLine[]): CartLine => ({ itemId, parentItemId: '0', qty: '1', subItems })

/** A medium chicken tikka pizza with a cheese burst crust and extra mozzarella */
const usualPizza = line('1502', line('15022', line('10204'), line('11201')))
/** A large margherita without extras */
const margherita = line('1301', line('13013', line('10301')))

// One order on each line is easier to read.
// prettier-ignore
/** The oldest first. Asha orders every Friday; Farhan hasn't ordered for two months. */
export const initialOrders: InitialOrder[] = [
  ['50002', 88, '432', 1, ['1604', '2102'], 'Card', { rating: '4' }],
  ['50001', 84, '421', 1, [usualPizza, '1802'], 'UPI', { rating: '5' }],
  ['50001', 77, '421', 1, [usualPizza, '2103', '2103'], 'UPI', { rating: '5' }],
  ['50001', 70, '422', 3, [margherita, '1801', '2105'], 'UPI', { rating: '4', tableNo: 'T4' }],
  ['50002', 66, '431', 2, ['1605', '1803'], 'COD', { rating: '5' }],
  ['50001', 63, '421', 1, [usualPizza, '2201', '2201'], 'Card', { rating: '5' }],
  ['50001', 56, '421', 2, ['1601', '1602', '2102'], 'COD', {}],
  ['50001', 49, '421', 1, [usualPizza, '1902'], 'UPI', { rating: '4' }],
  ['50001', 42, '423', 1, ['1604', '2002', '2205'], 'UPI', { status: '4' }],
  ['50001', 35, '421', 1, [margherita, '1805'], 'UPI', { rating: '5' }],
  ['50001', 28, '421', 1, [usualPizza, '2103'], 'UPI', { rating: '5' }],
  ['50001', 21, '421', 1, ['1605', '1802', '2201'], 'UPI', { rating: '5' }],
  ['50001', 14, '421', 2, ['1605', '2102'], 'COD', {}],
  ['50001', 7, '421', 1, ['1601', '1601', '1902'], 'UPI', {}],
]
