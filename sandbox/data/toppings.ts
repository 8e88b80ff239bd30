import type { TemplateRef } from '../../App/records/customisation'
import type { ToppingOption, ToppingTemplate } from '../../App/records/menu'

/** "" means that the option is included in the item's price. */
type OptionRow = [name: string, price: number | '', own?: Partial<ToppingOption>]

const chicken: Partial<ToppingOption> = { vegNonvegBoth: 'non-veg' }

/** Creates a list of options, from `min` to `max` of which can be chosen. 0 and 0 mean any number. */
export function createGroup(
  templateId: number,
  sectionName: string,
  help_text: string,
  [min, max]: [min: number, max: number],
  rows: OptionRow[],
): ToppingTemplate {
  const template = rows.map(([itemName, price, own], index): ToppingOption => ({
    id: `${templateId}${String(index + 1).padStart(2, '0')}`,
    sectionId: String(templateId),
    sectionName,
    help_text,
    minQty: String(min),
    maxQty: String(max),
    itemName,
    description: '',
    sp: String(price),
    mrp: String(price),
    image: '',
    // If only one option can be chosen, it needs no diet mark of its own.
    vegNonvegBoth: max === 1 ? '' : 'veg',
    status: '1',
    out_of_stock: '0',
    recommended: 0,
    newItem: 0,
    avgRating: '',
    ...own,
  }))
  return { templateId, template }
}

/** Returns a reference to a group, with the limits of its options. */
export function refTo(id: number): TemplateRef {
  const first = toppings.find(({ templateId }) => templateId === id)?.template?.[0]
  return { templateId: String(id), minQty: first?.minQty, maxQty: first?.maxQty }
}

/** Crusts and toppings cost more on larger pizzas, so each size has its own groups. */
const sized = [
  { size: 1, crust: [30, 79], vegetable: 35, paneer: 45, chicken: 55 },
  { size: 2, crust: [45, 99], vegetable: 50, paneer: 65, chicken: 80 },
  { size: 3, crust: [60, 129], vegetable: 70, paneer: 90, chicken: 110 },
]
export const CRUST = 100
export const VEGETABLES = 110
const CHICKEN = 120

/** Returns the ids of the groups for a pizza of this size, from 1 to 3. */
export const pizzaGroups = (size: number, diet: string): number[] =>
  [CRUST, VEGETABLES, ...(diet === 'veg' ? [] : [CHICKEN])].map(base => base + size)

// prettier-ignore
export const toppings: ToppingTemplate[] = [
  ...sized.flatMap(({ size, crust, vegetable, paneer, chicken: meat }) => [
    createGroup(CRUST + size, 'Crust', 'a crust', [1, 1], [
      ['Hand Tossed', ''],
      ['Thin and Crisp', ''],
      ['Wholewheat', crust[0]!],
      ['Cheese Burst', crust[1]!, { recommended: 1, description: 'A rim full of molten cheese' }],
    ]),
    createGroup(VEGETABLES + size, 'Vegetables and cheese', 'your vegetables', [0, 5], [
      ['Extra Mozzarella', paneer, { recommended: 1 }],
      ['Paneer', paneer],
      ['Mushroom', vegetable],
      ['Capsicum', vegetable],
      ['Onion', vegetable],
      ['Sweet Corn', vegetable],
      ['Black Olives', vegetable],
      ['Jalapeño', vegetable],
      ['Pineapple', vegetable, { status: '-1' }],
    ]),
    createGroup(CHICKEN + size, 'Chicken', 'your chicken', [0, 3], [
      ['Chicken Pepperoni', meat, chicken],
      ['Chicken Tikka', meat, chicken],
      ['Chicken Sausage', meat, chicken],
      ['Barbecue Chicken', meat, chicken],
    ]),
  ]),

  // Options can contain further options.
  createGroup(131, 'Make it a meal', 'something to go with it', [0, 0], [
    ['Something warm', '', { items: createGroup(132, 'Something warm', '', [0, 0], [['Garlic Bread', 79], ['Salted Fries', 69]]).template }],
    ['Something cold', '', { items: createGroup(133, 'Something cold', '', [0, 0], [['Cola', 45], ['Lime Mojito', 75]]).template }],
  ]),

  // The size comes first, because the lowest price of the first group is shown for the item.
  createGroup(141, 'Size', 'a size', [1, 1], [['Regular (serves 1)', 179], ['Medium (serves 2)', 329], ['Large (serves 4)', 499]]),
  createGroup(142, 'Sauce', 'a sauce', [1, 1], [['Tomato and Basil', ''], ['Makhani', ''], ['Basil Pesto', 25], ['Smoky Barbecue', '']]),
  createGroup(143, 'Toppings', 'at least two toppings', [2, 6], [
    ['Mushroom', ''],
    ['Capsicum', ''],
    ['Onion', ''],
    ['Tomato', ''],
    ['Sweet Corn', ''],
    ['Black Olives', 20],
    ['Jalapeño', 20],
    ['Paneer', 35],
  ]),
  createGroup(144, 'Chicken', 'your chicken', [1, 2], [
    ['Chicken Tikka', 60, chicken],
    ['Chicken Pepperoni', 60, chicken],
    ['Chicken Sausage', 50, chicken],
  ]),

  createGroup(151, 'Dips', 'a dip', [0, 3], [['Garlic Dip', 25], ['Chilli Dip', 25], ['Cheese Dip', 35]]),
  createGroup(161, 'Pasta', 'a pasta', [1, 1], [['Penne', ''], ['Spaghetti', ''], ['Wholewheat Penne', 20]]),
  createGroup(162, 'Add to it', 'an extra', [0, 2], [['Garlic Bread', 59], ['Extra Cheese', 39]]),
  createGroup(163, 'Dressing', 'a dressing', [1, 1], [['Lemon and Olive Oil', ''], ['Honey and Mustard', ''], ['Creamy Garlic', '']]),
  createGroup(171, 'Sweetness', 'how sweet you like it', [1, 1], [['As usual', ''], ['Less sugar', ''], ['No sugar', '']]),
]
