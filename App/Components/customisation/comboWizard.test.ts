import type { WizardStep } from '../../records/customisation'
import type { ToppingOption } from '../../records/menu'
import type { Loose } from '../../records/readers'
import { canBuildCombo, comboLine, missingInStep, pressBase, startStep } from './comboWizard'
import { pressTopping } from './stepToppings'

const options = (prefix: string, count: number, own: Partial<ToppingOption> = {}): ToppingOption[] =>
  Array.from({ length: count }, (_, index) => ({ id: prefix + index, sp: '40', ...own }))

/** A step with three dishes and one group of three toppings. */
function makeStep(minQty: Loose, maxQty: Loose, toppingLimits: [Loose, Loose] = ['0', '0'], bases = options('b', 3)) {
  const [addon_item_selection_min, addon_item_selection_max] = toppingLimits
  const toppings = options('t', 3, { addon_item_selection_min, addon_item_selection_max })
  const step: WizardStep = { minQty, maxQty, templateIdList: bases, templates: [[{ templates: toppings }]] }
  return { step, bases, toppings, choice: startStep(step, 0) }
}
const idsOf = (list: ToppingOption[]) => list.filter(({ checked }) => checked).map(({ id }) => id)

test.each<[string, Loose, Loose, number[], string[], string, string]>([
  ['starts with as many as it wants', '2', '2', [], ['b0', 'b1'], '', ''],
  ['one of one moves its choice', '1', '1', [2], ['b2'], '', ''],
  ['two of two refuses a third', '2', '2', [2], ['b0', 'b1'], 'You can only choose 2 option(s)', ''],
  ['two of two lacks one', '2', '2', [1], ['b0'], '', 'Please select at least 2 items'],
  ['wants more than it allows is content with that', '3', '2', [0], ['b1', 'b2'], '', ''],
  ['none has to be chosen', '0', '1', [], [], '', ''],
  ['none may be chosen', 0, 0, [0], [], 'You can only choose 0 option(s)', ''],
  ['offers less than it wants, and lets the customer pass', 4, 4, [], ['b0', 'b1', 'b2'], '', ''],
])('a step that %s', (_rule, min, max, pressed, chosen, refusal, missing) => {
  const { step, bases, choice } = makeStep(min, max)
  const refusals = pressed.map(index => pressBase(step, choice, bases[index]!, 0))
  expect([idsOf(bases), refusals.at(-1) ?? '', missingInStep(step, choice) ?? '']).toEqual([chosen, refusal, missing])
})

test.each<[string, Loose, number[], string[], string]>([
  ['takes the next dish', '1', [0], ['b1'], ''],
  ['takes the next two', '2', [1], ['b0', 'b2'], ''],
  ['can’t be finished with less than it wants', '2', [0, 1], ['b2'], 'Sold out'],
])('a step with sold-out dishes %s', (_rule, count, soldOut, chosen, missing) => {
  const dishes = options('b', 3).map((dish, index) => ({ ...dish, out_of_stock: soldOut.includes(index) ? '1' : '0' }))
  const { step, bases, choice } = makeStep(count, count, undefined, dishes)
  expect([idsOf(bases), missingInStep(step, choice) ?? '']).toEqual([chosen, missing])
})

const unmet = 'Please choose options to continue'

test.each<[string, [Loose, Loose], number[], string[], string, string]>([
  ['one of one starts chosen', ['1', '1'], [], ['t0'], '', ''],
  ['one of one moves its choice', ['1', '1'], [1, 1], ['t1'], '', ''],
  ['one of one as numbers starts with none', [1, 1], [], [], '', unmet],
  ['one of one as numbers wants the first to go', [1, 1], [0, 1], ['t0'], 'You can only choose 1 option(s)', ''],
  ['at least two', ['2', '3'], [0], ['t0'], '', unmet],
  ['at most two', ['0', '2'], [0, 1, 2], ['t0', 't1'], 'You can only choose 2 option(s)', ''],
  ['more wanted than allowed', ['3', '2'], [0, 1], ['t0', 't1'], '', ''],
  ['no limits', ['0', '0'], [0, 1, 2, 0], ['t1', 't2'], '', ''],
])('toppings, %s', (_rule, limits, pressed, chosen, refusal, missing) => {
  const { step, toppings, choice } = makeStep('1', '1', limits)
  const refusals = pressed.map(index => pressTopping(choice.toppings[0]!, toppings[index]!, 0))
  expect([idsOf(toppings), refusals.at(-1) ?? '', missingInStep(step, choice) ?? '']).toEqual([
    chosen,
    refusal,
    missing,
  ])
})

test('every press on a dish starts its toppings anew, a refused one too', () => {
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
  ['each dish has', '1', '40'],
])('the line carries the price that %s, and all toppings of the step on each dish', (_whose, dynamic_combo, price) => {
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
})

test('dishes under a heading stand in its place', () => {
  const { step, choice } = makeStep('1', '1', undefined, [{ id: 'heading', items: options('i', 2) }])
  expect(comboLine({}, [choice]).subItems?.map(({ itemId }) => itemId)).toEqual(['i0'])
  expect(canBuildCombo([step])).toBe(true)
  expect([canBuildCombo([]), canBuildCombo([step, { templateIdList: [] }])]).toEqual([false, false])
})
