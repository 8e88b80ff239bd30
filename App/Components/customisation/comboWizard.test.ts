import type { WizardStep } from '../../records/customisation'
import type { ToppingOption } from '../../records/menu'
import type { Loose } from '../../records/readers'
import { canBuildCombo, comboLine, missingInStep, pressBase, startStep } from './comboWizard'
import { pressTopping } from './stepToppings'

const options = (prefix: string, count: number, own: Partial<ToppingOption> = {}): ToppingOption[] =>
  Array.from({ length: count }, (_, index) => ({ id: prefix + index, sp: '40', ...own }))

/** Starts a step with three items and one group of three toppings. */
function makeStep(minQty: Loose, maxQty: Loose, toppingLimits: [Loose, Loose] = ['0', '0'], bases = options('b', 3)) {
  const [addon_item_selection_min, addon_item_selection_max] = toppingLimits
  const toppings = options('t', 3, { addon_item_selection_min, addon_item_selection_max })
  const step: WizardStep = { minQty, maxQty, templateIdList: bases, templates: [[{ templates: toppings }]] }
  return { step, bases, toppings, choice: startStep(step, 0) }
}
const idsOf = (list: ToppingOption[]) => list.filter(({ checked }) => checked).map(({ id }) => id)

test.each<[string, Loose, Loose, number[], string[], string, string]>([
  ['the minimum is chosen at the start', '2', '2', [], ['b0', 'b1'], '', ''],
  ['with one of one, a press replaces the choice', '1', '1', [2], ['b2'], '', ''],
  ['with two of two, a third is refused', '2', '2', [2], ['b0', 'b1'], 'You can only choose 2 option(s)', ''],
  [
    'with two of two, removing one makes the step incomplete',
    '2',
    '2',
    [1],
    ['b0'],
    '',
    'Please select at least 2 items',
  ],
  ['with a minimum above the maximum, the maximum is enough', '3', '2', [0], ['b1', 'b2'], '', ''],
  ['with a minimum of 0, the step is complete without items', '0', '1', [], [], '', ''],
  ['with a maximum of 0, each item is refused', 0, 0, [0], [], 'You can only choose 0 option(s)', ''],
  ['with fewer items than the minimum, the step is complete', 4, 4, [], ['b0', 'b1', 'b2'], '', ''],
])('the items of a step: %s', (_rule, min, max, pressed, chosen, refusal, missing) => {
  const { step, bases, choice } = makeStep(min, max)
  const refusals = pressed.map(index => pressBase(step, choice, bases[index]!, 0))
  expect([idsOf(bases), refusals.at(-1) ?? '', missingInStep(step, choice) ?? '']).toEqual([chosen, refusal, missing])
})

test.each<[string, Loose, number[], string[], string]>([
  ['chooses the next item in stock', '1', [0], ['b1'], ''],
  ['chooses the next two items in stock', '2', [1], ['b0', 'b2'], ''],
  ['is incomplete if too few are in stock', '2', [0, 1], ['b2'], 'Sold out'],
])('a step with sold-out items %s', (_rule, count, soldOut, chosen, missing) => {
  const dishes = options('b', 3).map((dish, index) => ({ ...dish, out_of_stock: soldOut.includes(index) ? '1' : '0' }))
  const { step, bases, choice } = makeStep(count, count, undefined, dishes)
  expect([idsOf(bases), missingInStep(step, choice) ?? '']).toEqual([chosen, missing])
})

const unmet = 'Please choose options to continue'

test.each<[string, [Loose, Loose], number[], string[], string, string]>([
  ['one of one is chosen at the start', ['1', '1'], [], ['t0'], '', ''],
  ['with one of one, a press replaces the choice', ['1', '1'], [1, 1], ['t1'], '', ''],
  ['one of one as numbers starts without a choice', [1, 1], [], [], '', unmet],
  ['one of one as numbers refuses a second choice', [1, 1], [0, 1], ['t0'], 'You can only choose 1 option(s)', ''],
  ['one is too few for a minimum of two', ['2', '3'], [0], ['t0'], '', unmet],
  [
    'a third is refused with a maximum of two',
    ['0', '2'],
    [0, 1, 2],
    ['t0', 't1'],
    'You can only choose 2 option(s)',
    '',
  ],
  ['the maximum is enough if the minimum is higher', ['3', '2'], [0, 1], ['t0', 't1'], '', ''],
  ['any number can be chosen without limits', ['0', '0'], [0, 1, 2, 0], ['t1', 't2'], '', ''],
])('the toppings of a step: %s', (_rule, limits, pressed, chosen, refusal, missing) => {
  const { step, toppings, choice } = makeStep('1', '1', limits)
  const refusals = pressed.map(index => pressTopping(choice.toppings[0]!, toppings[index]!, 0))
  expect([idsOf(toppings), refusals.at(-1) ?? '', missingInStep(step, choice) ?? '']).toEqual([
    chosen,
    refusal,
    missing,
  ])
})

test('each press on an item resets its toppings, even if the item is refused', () => {
  const { step, bases, toppings, choice } = makeStep('1', '2', ['0', '3'])
  pressTopping(choice.toppings[0]!, toppings[1]!, 0)
  pressBase(step, choice, bases[1]!, 0)
  expect(idsOf(toppings)).toEqual([])
  pressTopping(choice.toppings[0]!, toppings[1]!, 0)
  expect(pressBase(step, choice, bases[2]!, 0)).toBe('You can only choose 2 option(s)')
  expect(idsOf(toppings)).toEqual([])
})

test.each([
  ['the combo has', 0, '399'],
  ['each item has', '1', '40'],
])(
  'comboLine with the price that %s, and with all toppings of the step on each item',
  (_whose, dynamic_combo, price) => {
    const { toppings, choice } = makeStep('2', '2')
    pressTopping(choice.toppings[0]!, toppings[2]!, 0)
    const part = { qty: '1', parentItemId: '0', isCombo: true }
    const subItems = [{ ...part, itemId: 't2', price: '40' }]
    expect(comboLine({ id: '12', sp: '399', dynamic_combo }, [choice])).toEqual({
      itemId: '12',
      qty: '1',
      parentItemId: '0',
      dynamic_combo: dynamic_combo || undefined,
      subItems: [
        { ...part, itemId: 'b0', price, subItems },
        { ...part, itemId: 'b1', price, subItems },
      ],
    })
  },
)

test('items below a heading are used instead of the heading', () => {
  const { step, choice } = makeStep('1', '1', undefined, [{ id: 'heading', items: options('i', 2) }])
  expect(comboLine({}, [choice]).subItems?.map(({ itemId }) => itemId)).toEqual(['i0'])
  expect(canBuildCombo([step])).toBe(true)
  expect([canBuildCombo([]), canBuildCombo([step, { templateIdList: [] }])]).toEqual([false, false])
})
