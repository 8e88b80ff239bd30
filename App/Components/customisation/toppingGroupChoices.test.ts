import type { ToppingGroup } from '../../records/customisation'
import type { ToppingOption } from '../../records/menu'
import type { Loose } from '../../records/readers'
import { chosenInGroups, missingChoices, pressOption, startGroups } from './toppingGroupChoices'

const options = (count: number): ToppingOption[] =>
  Array.from({ length: count }, (_, index) => ({ id: index, sectionId: '1', sectionName: 'Dips', checked: true }))

const full = 'Cannot add more items in this section'
const unmet = 'Please choose a dip to continue'

/** Presses options by their index. Returns the chosen ones, the last refusal and what is missing. */
function press(minQty: Loose, maxQty: Loose, pressed: number[], template = options(4)) {
  const group: ToppingGroup = { template, minQty, maxQty, help_text: 'a dip' }
  startGroups([group])
  const refusal = pressed.map(index => pressOption([group], group, template[index]!)).at(-1)
  return [chosenInGroups([group]).map(({ id }) => id), refusal ?? '', missingChoices([group]).join()]
}

test.each<[string, Loose, Loose, number[], number[], string, string]>([
  ['one of one starts with its first option', '1', 1, [], [0], '', ''],
  ['one of one replaces its choice', '1', '1', [2], [2], '', ''],
  ['one of one keeps its choice', 1, 1, [2, 2], [2], '', ''],
  ['at least one: none', '1', '3', [], [], '', unmet],
  ['at least one: one', '1', '3', [1], [1], '', ''],
  ['at most three: a fourth', '1', '3', [0, 1, 2, 3], [0, 1, 2], full, ''],
  ['two of two: one', 2, 2, [0], [0], '', unmet],
  ['two of two: a third', 2, 2, [0, 1, 2], [0, 1], full, ''],
  ['no limits', '0', '0', [0, 1, 2, 3], [0, 1, 2, 3], '', ''],
  ['no limits from the server', undefined, null, [0, 1], [0, 1], '', ''],
  ['minimum above the maximum: the maximum is enough', 3, 2, [0, 1], [0, 1], '', ''],
  ['a maximum of 0 refuses each option', 1, '0', [0], [], 'You can only choose 0 option(s)', unmet],
])('%s', (_rule, min, max, pressed, chosen, refusal, missing) => {
  expect(press(min, max, pressed)).toEqual([chosen, refusal, missing])
})

test('one of one starts with the first option in stock, or with none', () => {
  const [first, second, third] = options(3)
  const template = [{ ...first, status: '-1' }, { ...second, out_of_stock: 1 }, third]
  expect(press(1, 1, [], template)).toEqual([[2], '', ''])
  expect(press(1, 1, [], template.slice(0, 2))).toEqual([[], '', 'Sold out: Dips'])
  expect(press(2, 2, [2], template)).toEqual([[2], '', 'Sold out: Dips'])
})

test('a group without options is always complete', () => {
  expect(press(1, 3, [], [])).toEqual([[], '', ''])
})

test('options below a heading may exceed the maximum, and then nothing is refused', () => {
  const inner = options(3)
  const beside = { id: 'beside' }
  const group = { template: [{ id: 'heading', items: inner }, beside], minQty: 1, maxQty: 2 }
  startGroups([group])
  expect(missingChoices([group])).toEqual(['Please choose items to continue'])
  expect(inner.map(option => pressOption([group], group, option))).toEqual([undefined, undefined, undefined])
  expect(pressOption([group], group, beside)).toBeUndefined()
  expect([missingChoices([group]), chosenInGroups([group])]).toEqual([[], [...inner, beside]])
})
