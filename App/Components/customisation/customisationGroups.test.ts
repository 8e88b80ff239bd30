import type { CartLine } from '../../records/cart'
import { choiceText, groupUnits, copyUnit, variantUnitPrice } from './customisationGroups'

const large: CartLine = { itemId: '72', itemName: 'Large', price: '299' }
const toppings: CartLine[] = [
  { itemId: '81', itemName: 'Paneer', price: 50 },
  { itemId: '82', itemName: 'Onion', price: '60' },
]
const plain: CartLine = { itemId: 7, subItems: [large] }
const rich: CartLine = { itemId: '7', price: '0', subItems: [{ ...large, subItems: toppings }] }

test('groupUnits groups units with the same options, and leaves out other items', () => {
  const lines = [rich, plain, { ...rich }, { ...rich, itemId: '9' }, structuredClone(rich)]
  expect(groupUnits(lines, '7')).toMatchObject([
    { line: rich, quantity: 3 },
    { line: plain, quantity: 1 },
  ])
  expect(groupUnits([], '7')).toEqual([])
})

test('groupUnits keeps its order when the first unit has been removed', () => {
  const places = new Set<string>()
  const [first] = groupUnits([rich, plain, rich], '7', places)
  expect(groupUnits([plain, rich], '7', places)[0]).toEqual({ ...first, quantity: 1 })
})

test.each([
  ['a variant with its toppings', variantUnitPrice(rich), 409],
  ['a variant alone', variantUnitPrice(plain), 299],
  ['a variant from the server, with the toppings beside it', variantUnitPrice({ subItems: [large, ...toppings] }), 409],
])('variantUnitPrice of %s', (_kind, price, expected) => expect(price).toBe(expected))

test('choiceText reads names from the menu if the server left them out', () => {
  const item = { variants: [{ id: 72, itemName: 'Large' }] }
  const templates = [{ template: [{ id: '81', itemName: 'Paneer' }] }]
  const rebuilt = { subItems: [{ itemId: '72' }, { itemId: '81' }, { itemId: '99' }] }
  expect(choiceText(rich, {}, [])).toBe('Large, Paneer, Onion')
  expect(choiceText(rebuilt, item, templates)).toBe('Large, Paneer')
})

test('copyUnit returns a new line with the toppings inside their variant', () => {
  const [medium, small] = [
    { itemId: '72', parentItemId: '0' },
    { itemId: '73', parentItemId: '0' },
  ]
  const onIt = (itemId: string, parentItemId: string) => ({ itemId, parentItemId, price: '50' })
  const line: CartLine = {
    itemId: 7,
    parentItemId: '3',
    subItems: [medium, onIt('81', '72'), onIt('82', '72'), small, onIt('81', '73')],
    isItemAddedToCart: true,
    orderItemId: '5',
    orderId: '6',
  }
  const unit = copyUnit(line)
  expect(unit).toEqual({
    itemId: 7,
    parentItemId: '0',
    subItems: [
      { ...medium, subItems: [onIt('81', '0'), onIt('82', '0')] },
      { ...small, subItems: [onIt('81', '0')] },
    ],
  })
  // Both lines have the same options, so the sheet shows one row.
  expect(groupUnits([line, unit], '7')).toMatchObject([{ quantity: 2 }])
})
