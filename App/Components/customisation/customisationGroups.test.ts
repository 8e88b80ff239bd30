import type { CartLine } from '../../records/cart'
import { choiceText, groupUnits, plainUnitPrice, unitLike, variantUnitPrice } from './customisationGroups'

const large: CartLine = { itemId: '72', itemName: 'Large', price: '299' }
const toppings: CartLine[] = [
  { itemId: '81', itemName: 'Paneer', price: 50 },
  { itemId: '82', itemName: 'Onion', price: '60' },
]
const plain: CartLine = { itemId: 7, subItems: [large] }
const rich: CartLine = { itemId: '7', price: '0', subItems: [{ ...large, subItems: toppings }] }

test('units with the same choices stand together, those of other items stay out', () => {
  const lines = [rich, plain, { ...rich }, { ...rich, itemId: '9' }, structuredClone(rich)]
  expect(groupUnits(lines, '7')).toMatchObject([
    { line: rich, quantity: 3 },
    { line: plain, quantity: 1 },
  ])
  expect(groupUnits([], '7')).toEqual([])
})

test('a second press on minus meets the same choices, although the first unit of the cart has gone', () => {
  const places = new Set<string>()
  const [first] = groupUnits([rich, plain, rich], '7', places)
  expect(groupUnits([plain, rich], '7', places)[0]).toEqual({ ...first, quantity: 1 })
})

const extras = [{ price: '20' }, { price: '30' }, {}]
test.each([
  ['a variant with its toppings', variantUnitPrice(rich), 409],
  ['a variant alone', variantUnitPrice(plain), 299],
  [
    'a variant back from the platform, in one row with its toppings',
    variantUnitPrice({ subItems: [large, ...toppings] }),
    409,
  ],
  ['add-ons', plainUnitPrice({ itemPrice: '150', subItems: extras }), 200],
  ['add-ons back from the platform', plainUnitPrice({ price: '150', subItems: extras }), 200],
])('the price of a unit: %s', (_kind, price, expected) => expect(price).toBe(expected))

test('names that the platform left out come from the menu', () => {
  const item = { variants: [{ id: 72, itemName: 'Large' }] }
  const templates = [{ template: [{ id: '81', itemName: 'Paneer' }] }]
  const rebuilt = { subItems: [{ itemId: '72' }, { itemId: '81' }, { itemId: '99' }] }
  expect(choiceText(rich, {}, [])).toBe('Large, Paneer, Onion')
  expect(choiceText(rebuilt, item, templates)).toBe('Large, Paneer')
})

test('one more unit is new to the platform', () => {
  expect(unitLike({ ...plain, isItemAddedToCart: true, orderItemId: '5', orderId: '6' })).toEqual(plain)
})
