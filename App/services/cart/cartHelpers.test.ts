/*
 * Checks the three conversions between the device's cart and the server's order: unsent lines
 * become the JSON of a request, the server's entries become lines, and the same entries update the
 * list of bought packs. The functions are called directly with literal data, without app state or
 * storage. Ids and quantities come as numbers in some places and as texts in others, because both
 * sides use both forms.
 */
import type { CartLine } from '../../records/cart'
import type { OrderItemDetail } from '../../records/order'
import { buildGlobalCartData, fetchCartAddedPacksData, getCartJson } from './cartHelpers'

// The last value is the text inside the `items` array. It is compared literally, so the order of
// the keys counts too. The item has a `qty` of 2 but is sent with "1", because a line stands for
// one unit.
test.each<[string, CartLine[] | undefined, string]>([
  ['nothing', undefined, ''],
  ['a line that the server already has', [{ itemId: 1, isItemAddedToCart: true }], ''],
  [
    'an item, without the fields that only the device needs',
    [
      {
        itemName: 'Pizza',
        subItems: [{ itemId: 7, price: '20' }],
        qty: 2,
        parentItemId: '0',
        itemId: 12,
        isBogo: true,
      },
    ],
    '{"itemId":12,"parentItemId":"0","qty":"1","subItems":[{"itemId":7,"price":"20"}]}',
  ],
  [
    'a pack',
    [{ itemId: '3', subItems: [], packageId: '88', package_item: '1' }],
    '{"itemId":"3","qty":"1","package_item":"1","packageId":"88","subItems":[]}',
  ],
])('getCartJson of %s', (_, lines, json) => {
  expect(getCartJson(lines)).toBe(`{"items":[${json}]}`)
})

test('buildGlobalCartData returns one line for each unit', () => {
  const entries: OrderItemDetail[] = [
    {
      itemId: '131',
      qty: '2',
      iParentId: '13',
      itemPrice: '199',
      orderItemId: 'a',
      itemName: 'Regular',
      subItems: [{ itemId: '7', qty: '1', parentId: '0', itemPrice: '20', itemName: 'Corn' }],
    },
    { itemId: '12', qty: 1, iParentId: '', itemPrice: '45', orderItemId: 'b' },
  ]
  // An entry's parent comes from `iParentId`, an option's from `parentId`. Names aren't copied.
  const pizza = {
    itemId: '131',
    qty: '1',
    parentItemId: '13',
    price: '199',
    orderItemId: 'a',
    orderId: 900,
    isItemAddedToCart: true,
    subItems: [{ itemId: '7', qty: '1', parentItemId: '0', price: '20' }],
  }
  // A single unit keeps its `qty` as it came, here the number 1; only split entries get the text
  // '1'. The empty `iParentId` becomes '0'.
  const cola = { ...pizza, itemId: '12', qty: 1, parentItemId: '0', price: '45', orderItemId: 'b', subItems: [] }
  const lines = buildGlobalCartData(entries, 900)
  expect(lines).toEqual([pizza, pizza, cola])
  // Each unit needs its own option objects, or a change to one unit would show up in the other.
  expect(lines[0].subItems![0]).not.toBe(lines[1].subItems![0])
  expect(buildGlobalCartData(undefined, 900)).toEqual([])
})

test('fetchCartAddedPacksData updates, adds and removes packs, also if two were bought for one item', () => {
  const packEntry = (packageId: string, qty: string) => ({
    itemId: '3',
    package_item: 1,
    packageId,
    qty,
    orderItemId: packageId,
  })
  // C and E must disappear: C has no entry, and the only entry for item 5 isn't marked as a pack.
  const known = [
    { id: 3, packageId: 'A', qty: '1' },
    { id: 3, packageId: 'B', qty: '1' },
    { id: 4, packageId: 'C' },
    { id: 5, packageId: 'E', qty: '1' },
  ]
  // B comes before A here, yet the result keeps the known order. D has an `iParentId`, so its pack
  // is identified by the parent 6 and not by the item 61.
  const packs = fetchCartAddedPacksData(
    [
      packEntry('B', '5'),
      packEntry('A', '2'),
      { itemId: '61', parentId: '6', iParentId: '6', package_item: '1', packageId: 'D' },
      // The same item as in pack E, but paid for
      { itemId: '5', qty: '1' },
    ],
    known,
    900,
  )
  expect(packs).toMatchObject([
    { id: '3', packageId: 'A', qty: '2', orderId: 900 },
    { id: '3', packageId: 'B', qty: '5' },
    { id: '6', packageId: 'D' },
  ])
})
