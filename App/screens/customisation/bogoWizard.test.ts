import type { ToppingOption } from '../../records/menu'
import { bogoLine, bogoPriceText, pizzaLines, pizzaPrice, wrongCount } from './bogoWizard'
import { missingToppings, pressPizzaTopping, startPizzaGroups } from './wizardToppings'

const pizza = (sp: string, mrp: string, toppings: string[] = []) => ({
  bases: [{ id: sp, sp, mrp, checked: true }],
  toppings: [toppings.map((price): ToppingOption => ({ id: price, sp: price, checked: true }))],
})

/** Returns the price texts of two chosen pizzas. */
function finish(...steps: ReturnType<typeof pizza>[]) {
  steps.forEach(({ toppings }, page) => toppings.flat().forEach(topping => (topping.page = page)))
  const line = bogoLine({ id: '11' }, pizzaLines(steps))
  const picks = steps.map(({ bases }) => bases[0])
  return [bogoPriceText(line), ...picks.map((_, page) => pizzaPrice(picks, page, line))]
}
const paid = (price: string, extra = '') => ({ price, isFree: false, extra })
const free = (price: string, extra = '') => ({ price, isFree: true, extra })

test.each([
  [
    'only the dearer pizza is paid',
    pizza('359', '359'),
    pizza('299', '299'),
    '₹\u00a0359',
    paid('₹\u00a0359'),
    free('₹\u00a0299'),
  ],
  [
    'of two pizzas with the same price, the second is free',
    pizza('359', '359'),
    pizza('359', '359'),
    '₹\u00a0359',
    paid('₹\u00a0359'),
    free('₹\u00a0359'),
  ],
  [
    'prices are compared as numbers, not as texts',
    pizza('99', '99.00'),
    pizza('449', '449.00'),
    '₹\u00a0449',
    free('₹\u00a099.00'),
    paid('₹\u00a0449.00'),
  ],
  [
    'the total has the paise of the price',
    pizza('349.50', '350'),
    pizza('299.00', '300'),
    '₹\u00a0349.5',
    paid('₹\u00a0350'),
    free('₹\u00a0300'),
  ],
  [
    'toppings of both pizzas are paid',
    pizza('299', '299', ['50']),
    pizza('359', '359', ['60', '']),
    '₹\u00a0359 (+ ₹\u00a0110)',
    free('₹\u00a0299', ' (+ ₹\u00a050)'),
    paid('₹\u00a0359', ' (+ ₹\u00a060)'),
  ],
])('price texts: %s', (_rule, first, second, total, firstCard, secondCard) => {
  expect(finish(first, second)).toEqual([total, firstCard, secondCard])
})

test('pizzaPrice marks no pizza as free before both are in the cart', () => {
  expect(pizzaPrice([{ mrp: '299' }, { mrp: '359' }], 0)).toEqual(paid('₹\u00a0299'))
})

test('wrongCount refuses one pizza and three pizzas', () => {
  expect([1, 2, 3].map(length => wrongCount(Array(length).fill({})))).toEqual([
    'Please select atleast 2 Pizzas',
    undefined,
    'Please select only 2 Pizzas',
  ])
})

/** Starts a pizza with one group of two toppings. */
function startGroup(minQty: string, maxQty: string, sectionName: string) {
  const template = ['Onion', 'Paneer'].map(itemName => ({ itemName, sectionName, help_text: 'your toppings' }))
  const groups = startPizzaGroups(
    { template_arr: [{ templateId: '5', minQty, maxQty }] },
    [{ templateId: 5, template }],
    0,
  )
  return { groups, press: (index: number) => pressPizzaTopping(groups[0]!, template[index]!, 0) }
}

test.each([
  ['1', '1', 'Toppings', undefined],
  ['0', '2', 'Toppings', undefined],
  ['2', '2', 'Toppings', 'Please select your toppings to continue'],
  ['2', '2', 'Choose two', 'your toppings to continue'],
])('missingToppings for %s to %s toppings of "%s" returns %s', (min, max, name, request) => {
  expect(missingToppings(startGroup(min, max, name).groups)).toBe(request)
})

test('missingToppings returns a text until enough toppings are chosen', () => {
  const { groups, press } = startGroup('2', '2', 'Choose two')
  press(0)
  expect(missingToppings(groups)).toBe('Please select your toppings to continue')
  press(1)
  expect(missingToppings(groups)).toBeUndefined()
})
