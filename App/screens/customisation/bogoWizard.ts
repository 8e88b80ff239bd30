import { flattenOptions } from '../../Components/customisation/optionMarks'
import { toppingLines } from '../../Components/customisation/stepToppings'
import type { CartLine } from '../../records/cart'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { decimal, isAmount, type Loose } from '../../records/readers'
import { fixDecimalPoints, formatRupees } from '../../services/texts/commonUtils'
import { searchToppings } from '../../services/texts/fuzzySearch'

export type Diet = 'veg' | 'non-veg' | 'egg'

export const findPizzas = (pizzas: ToppingOption[], text: string, diet: Diet | null): ToppingOption[] =>
  searchToppings(pizzas, text).filter(pizza => !diet || pizza.vegNonvegBoth === diet)

/** Unmarks the other visible pizzas. Hidden ones keep their mark. */
export function pickPizza(shown: ToppingOption[], picked: ToppingOption) {
  for (const pizza of flattenOptions(shown)) pizza.checked = false
  picked.checked = true
}

type FinishedPizza = { bases: ToppingOption[]; toppings: ToppingOption[][] }

/** Returns a line with toppings for each chosen pizza. */
export const pizzaLines = (steps: FinishedPizza[]): CartLine[] =>
  steps.flatMap(({ bases, toppings }, page) =>
    flattenOptions(bases)
      .filter(pizza => pizza.checked)
      .map(({ id, sp }) => ({
        itemId: id,
        qty: '1',
        parentItemId: '0',
        price: sp,
        subItems: toppingLines(toppings, page),
      })),
  )

export const bogoLine = (item: MenuItem, pizzas: CartLine[]): CartLine => ({
  itemId: item.id,
  qty: '1',
  parentItemId: '0',
  isBogo: true,
  subItems: pizzas,
})

/** Returns a refusal unless two pizzas are chosen. The search can hide a chosen pizza, so there can be one or three. */
export function wrongCount({ length }: CartLine[]): string | undefined {
  if (length > 2) return 'Please select only 2 Pizzas'
  if (length < 2) return 'Please select atleast 2 Pizzas'
}

const rupees = (prices: Loose[]) => fixDecimalPoints(prices.reduce<number>((sum, price) => sum + decimal(price), 0))
const toppingsPrice = (pizza?: CartLine) => rupees((pizza?.subItems ?? []).map(({ price }) => price))

/** Returns "₹ 359 (+ ₹ 50)": the price of the dearer pizza, and of all toppings. */
export function bogoPriceText({ subItems: pizzas = [] }: CartLine): string {
  const dearer = Math.max(...pizzas.map(({ price }) => decimal(price)))
  return `${formatRupees(dearer)}${extraText(rupees(pizzas.map(toppingsPrice)))}`
}

const extraText = (price: number) => (price > 0 ? ` (+ ${formatRupees(price)})` : '')

type PizzaPrice = { price: string; isFree: boolean; extra: string }

/** Returns the price texts of a step's card. The free pizza is known only when both are chosen. */
export function pizzaPrice(picks: (ToppingOption | undefined)[], page: number, line?: CartLine): PizzaPrice {
  const [first, second] = picks
  const free = decimal(first?.mrp) < decimal(second?.mrp) ? 0 : 1
  const mrp = picks[page]?.mrp
  return {
    price: isAmount(mrp) ? formatRupees(mrp) : '',
    isFree: Boolean(line) && page === free,
    extra: line ? extraText(toppingsPrice(line.subItems?.[page])) : '',
  }
}

/** Returns the text of the button. */
export function stepText(page: number, hasPick: boolean, hasToppings: boolean): string {
  if (!hasPick) return page === 0 ? 'Select 1st Vavaz' : 'Select 2nd Vavaz'
  if (hasToppings) return 'Choose Customization'
  return page === 0 ? 'Next' : 'Finish'
}
