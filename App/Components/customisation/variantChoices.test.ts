import type { MenuItem, ToppingOption } from '../../records/menu'
import { firstInStock, missingChoices, pressOption, startVariant, variantLine } from './variantChoices'

const option = (id: string, own: Partial<ToppingOption> = {}): ToppingOption => ({
  id,
  itemName: id,
  sp: '20',
  sectionId: id[0],
  ...own,
})
const list = (...ids: string[]) => ids.map(id => option(id))

/** Returns a pizza with two crusts, of which one must be chosen, up to two vegetables, and any number of dips. */
const pizza = (): MenuItem & Required<Pick<MenuItem, 'toppings'>> => ({
  id: '7',
  sp: '299',
  itemName: 'Medium',
  toppings: [
    { items: list('c1', 'c2'), minQty: '1', maxQty: 1 },
    { items: list('v1', 'v2', 'v3'), minQty: '0', maxQty: '2' },
    { items: list('d1', 'd2', 'd3'), minQty: 0, maxQty: 0 },
  ],
})
const chosen = (variant: MenuItem) =>
  variantLine(variant)
    .subItems?.map(({ itemId }) => itemId)
    .join(' ')

/** Presses the options in order. The first letter of an id names its group. */
function press(variant: ReturnType<typeof pizza>, ids: string) {
  startVariant(variant)
  return ids.split(' ').map(id => {
    const group = variant.toppings.find(({ items }) => items?.some(other => other.id === id))!
    return pressOption(
      variant.toppings,
      group,
      group.items!.find(other => other.id === id)!,
    )
  })
}

const full = 'Cannot add more items in this section'

test.each([
  ['a press on another crust replaces the first', 'c2', 'c2', undefined],
  ['a second press on a crust keeps it', 'c1', 'c1', undefined],
  ['a second press removes a vegetable', 'v1 v2 v1', 'c1 v2', undefined],
  ['a third vegetable is refused', 'v1 v2 v3', 'c1 v1 v2', full],
  ['after removing a vegetable, another one can be chosen', 'v1 v2 v1 v3', 'c1 v2 v3', undefined],
  ['dips have no limit', 'd1 d2 d3', 'c1 d1 d2 d3', undefined],
])('pressOption: %s', (_rule, pressed, expected, refusal) => {
  const variant = pizza()
  expect(press(variant, pressed).at(-1)).toBe(refusal)
  expect(chosen(variant)).toBe(expected)
})

test('startVariant clears the marks of another item', () => {
  const variant = pizza()
  press(variant, 'c2 v1')
  startVariant(variant)
  expect(chosen(variant)).toBe('c1')
})

test('options below a heading count, but are never refused', () => {
  const drinks = list('i1', 'i2', 'i3')
  const group = { items: [option('h', { items: drinks })], minQty: 1, maxQty: 2, help_text: 'a drink' }
  startVariant({ toppings: [group] })
  expect(missingChoices([group])).toEqual(['Please add a drink'])
  expect(drinks.map(drink => pressOption([group], group, drink))).toEqual([undefined, undefined, undefined])
  expect([missingChoices([group]), chosen({ toppings: [group] })]).toEqual([[], 'i1 i2 i3'])
})

test('an option in two groups is chosen in both, and a list in two groups is changed only once', () => {
  const shared = list('x1')
  const groups = [{ items: list('x1') }, { items: shared }, { items: shared }]
  startVariant({ toppings: groups })
  pressOption(groups, groups[0]!, groups[0]!.items![0]!)
  expect(groups.map(({ items }) => items[0]?.checked)).toEqual([true, true, true])
})

test('missingChoices names each incomplete group that has options', () => {
  const groups = [
    { items: list('a1'), minQty: '1', maxQty: '3', help_text: 'a sauce' },
    { items: list('b1'), minQty: 2, maxQty: 3, help_text: '', sectionName: 'Toppings' },
    { items: [], minQty: 1, maxQty: 2, help_text: 'nothing' },
    { items: list('c1'), help_text: 'an extra' },
  ]
  expect(missingChoices(groups)).toEqual(['Please add a sauce', 'Please add Toppings'])
})

test('a sold-out variant or option is never chosen at the start', () => {
  const [out, off, fine] = [{ out_of_stock: '1' }, { out_of_stock: '0', status: '-1' }, { out_of_stock: '0' }]
  expect(firstInStock([out, off, fine])).toBe(fine)
  expect(firstInStock([out, off])).toBeUndefined()
  const crusts = [option('c1', out), option('c2', off), option('c3')]
  const variant = { toppings: [{ items: crusts, minQty: 1, maxQty: 1 }] }
  startVariant(variant)
  expect(chosen(variant)).toBe('c3')
})

test('variantLine contains the variant and its chosen toppings', () => {
  const variant = pizza()
  press(variant, 'v1')
  const part = { qty: '1', parentItemId: '0' }
  expect(variantLine(variant)).toEqual({
    ...part,
    itemId: '7',
    price: '299',
    itemName: 'Medium',
    subItems: [
      { ...part, itemId: 'c1', price: '20', itemName: 'c1' },
      { ...part, itemId: 'v1', price: '20', itemName: 'v1' },
    ],
  })
})
