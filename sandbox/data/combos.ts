/*
 * Builds the combos of the menu and the option lists that they offer. Rows from `itemRows` are cut
 * into small pools, which become numbered lists in `comboTemplates`; the items in `combos` refer
 * to those lists by number. Meals have `templates`, whose steps name a list and the toppings that
 * go with it. Two-for-one offers have `wizardSteps` instead, and there each pizza brings its own
 * references to toppings. The compiler doesn't compare the numbers, so a list and the steps that
 * name it have to be changed together.
 */
import type { WizardStep } from '../../App/records/customisation'
import type { MenuItem, ToppingOption, ToppingTemplate } from '../../App/records/menu'
import { type ItemRow, itemRows } from './itemRows'
import { CRUST, createGroup, pizzaGroups, refTo, VEGETABLES } from './toppings'

/**
 * Reads the fourth value of a row. Anything but "veg" fails, so items with egg are left out too.
 */
const isVeg = ([, , , diet]: ItemRow) => diet === 'veg'
/**
 * The `!` only satisfies the compiler. If this section were renamed in `itemRows`, the filter for
 * list 201 would throw while the module loads.
 */
const soloPizzas = itemRows['pizza-for-one']!
const classics = itemRows['classic-veg-pizzas']!
const pizzas = [...classics, ...itemRows['gourmet-veg-pizzas']!, ...itemRows['chicken-pizzas']!]
/**
 * The pools depend on the order of the rows: moving a side in `itemRows` can change what the meals
 * offer.
 */
const sides = itemRows.sides!.slice(0, 5)
/**
 * Skips the first drink and takes the second to the fifth.
 */
const drinks = itemRows.drinks!.slice(1, 5)
/**
 * The filter has to come before the cut. The other way round, a dessert that isn't vegetarian
 * among the first two would leave fewer than two to choose from.
 */
const desserts = itemRows.desserts!.filter(isVeg).slice(0, 2)
const snacks = [...sides, ...itemRows['chicken-bites']!]

/** Items to choose from in a combo. They are included in its price, or have their own prices. */
const baseGroup = (templateId: number, title: string, from: ItemRow[], hasOwnPrices = false) =>
  createGroup(
    templateId,
    title,
    '',
    [0, 0],
    from.map(([, name, , diet, [price]]) => [name, hasOwnPrices ? price! : '', { vegNonvegBoth: diet }]),
  )

/**
 * Sizes count from 1. They select a price at `size - 1` and are added to a base number to name the
 * topping list of that size, as in `CRUST + MEDIUM`.
 */
const MEDIUM = 2
const LARGE = 3

/** The pizzas of one step of a two-for-one offer, with the toppings of their size. */
const pizzaGroup = (templateId: number, title: string, size: number) =>
  createGroup(
    templateId,
    title,
    'a pizza',
    [1, 1],
    pizzas.map(([, name, imageName, diet, prices, avgRating, , description, more]) => {
      // What differs from pizza to pizza goes on the option itself. The topping lists depend on
      // both the size and the diet, so they are worked out for each pizza, not once for the group.
      const own: Partial<ToppingOption> = {
        description,
        image: `${imageName}.webp`,
        vegNonvegBoth: diet,
        avgRating,
        recommended: more?.own?.recommended ?? 0,
        newItem: more?.own?.newItem ?? 0,
        template_arr: pizzaGroups(size, diet).map(refTo),
      }
      // Large is 3, so its price is the third, at index 2. A pizza needs a price for that size,
      // because the `!` would let undefined through.
      return [name, prices[size - 1]!, own]
    }),
  )

/**
 * Lists 201 to 208 belong to meals, 301 to 304 to two-for-one offers. One list can serve several
 * steps, since `createStep` sets the counts: 205 offers one side in "Meal for One" and two in
 * "Family Feast".
 */
export const comboTemplates: ToppingTemplate[] = [
  baseGroup(201, 'Pizza', soloPizzas.filter(isVeg)),
  baseGroup(202, 'Pizza', soloPizzas),
  baseGroup(203, 'Medium pizza', classics),
  baseGroup(204, 'Medium pizza', pizzas),
  baseGroup(205, 'Side', sides),
  baseGroup(206, 'Drink', drinks),
  baseGroup(207, 'Dessert', desserts),
  baseGroup(208, 'Snack', snacks, true),
  // The app marks a choice on the option itself, so each pizza needs its own list of options.
  pizzaGroup(301, 'First pizza', MEDIUM),
  pizzaGroup(302, 'Second pizza', MEDIUM),
  pizzaGroup(303, 'First pizza', LARGE),
  pizzaGroup(304, 'Second pizza', LARGE),
]

/**
 * Makes one step of a meal. `base` is the list to choose from, `count` says how many choices are
 * needed and allowed, and `toppings` are the lists that go with the chosen item. Numbers become
 * text: `createStep('Something sweet', 207, [0, 1])` gives "207", "0" and "1", so that step can be
 * skipped. Without toppings `tempCond` is an empty list.
 */
function createStep(
  headerName: string,
  base: number,
  count: [min: number, max: number],
  toppings: number[] = [],
): WizardStep {
  return {
    isPPItem: 1,
    templateId: String(base),
    headerName,
    minQty: String(count[0]),
    maxQty: String(count[1]),
    tempCond: toppings.map(refTo).map(({ templateId, minQty, maxQty }) => ({
      addOnId: templateId,
      addon_item_selection_min: minQty,
      addon_item_selection_max: maxQty,
    })),
  }
}

/**
 * The two lists of an offer must have consecutive numbers: 301 leads to 301 and 302 for medium
 * pizzas, 303 to 303 and 304 for large ones.
 */
const createPizzaSteps = (first: number): WizardStep[] => [
  { vavazTemplateId: String(first), headerName: 'First pizza', help_text: 'Choose your first pizza' },
  { vavazTemplateId: String(first + 1), headerName: 'Second pizza', help_text: 'The cheaper of the two is free' },
]

/**
 * Items that consist of several others, by the slug of their section. If they offer both, they are neither "veg" nor
 * "non-veg".
 */
export const combos: Record<string, MenuItem[]> = {
  'two-for-one': [
    {
      id: '1101',
      itemName: 'Two Medium Pizzas',
      description: 'Pay for the dearer one, the other is free',
      sp: '359',
      mrp: '359',
      image: 'two-medium.webp',
      vegNonvegBoth: '',
      avgRating: '4.7',
      recommended: 1,
      viewType: '3',
      wizardSteps: createPizzaSteps(301),
    },
    {
      id: '1102',
      itemName: 'Two Large Pizzas',
      description: 'For a full table: pay for the dearer one, the other is free',
      sp: '549',
      mrp: '549',
      image: 'two-large.webp',
      vegNonvegBoth: '',
      avgRating: '4.6',
      viewType: '3',
      wizardSteps: createPizzaSteps(303),
    },
  ],
  meals: [
    {
      id: '1201',
      itemName: 'Veg Meal for One',
      description: 'A seven-inch pizza and a drink',
      sp: '199',
      mrp: '238',
      image: 'meal-veg.webp',
      secondaryImages: 'lime-mojito.webp',
      vegNonvegBoth: 'veg',
      avgRating: '4.4',
      viewType: '2',
      templates: [createStep('Choose your pizza', 201, [1, 1], [CRUST + 1]), createStep('And a drink', 206, [1, 1])],
    },
    {
      id: '1202',
      itemName: 'Meal for One',
      description: 'A seven-inch pizza, a side and a drink',
      sp: '279',
      mrp: '353',
      image: 'meal-for-one.webp',
      secondaryImages: 'fries.webp,cola.webp',
      vegNonvegBoth: '',
      avgRating: '4.5',
      recommended: 1,
      viewType: '2',
      templates: [
        createStep('Choose your pizza', 202, [1, 1], [CRUST + 1, VEGETABLES + 1]),
        createStep('A side to it', 205, [1, 1], [151]),
        createStep('And a drink', 206, [1, 1]),
      ],
    },
    {
      id: '1203',
      itemName: 'Veg Dinner for Two',
      description: 'A medium pizza, two sides and two drinks',
      sp: '599',
      mrp: '735',
      image: 'meal-for-two.webp',
      secondaryImages: 'cheese-garlic-bread.webp,iced-tea.webp',
      vegNonvegBoth: 'veg',
      avgRating: '4.6',
      viewType: '2',
      templates: [
        createStep('Choose your pizza', 203, [1, 1], [CRUST + MEDIUM, VEGETABLES + MEDIUM]),
        createStep('Two sides', 205, [2, 2]),
        createStep('Two drinks', 206, [2, 2]),
      ],
    },
    {
      id: '1204',
      itemName: 'Family Feast',
      description: 'Two medium pizzas, two sides, and a dessert if you like',
      sp: '1199',
      mrp: '1456',
      image: 'meal-family.webp',
      secondaryImages: 'mozzarella-sticks.webp,lava-cake.webp',
      vegNonvegBoth: '',
      avgRating: '4.8',
      recommended: 1,
      viewType: '2',
      templates: [
        createStep('The first pizza', 204, [1, 1], [CRUST + MEDIUM]),
        createStep('The second pizza', 204, [1, 1], [CRUST + MEDIUM]),
        createStep('Two sides', 205, [2, 2], [151]),
        createStep('Something sweet', 207, [0, 1]),
      ],
    },
    {
      id: '1205',
      itemName: 'Snack Box',
      description: 'Up to four snacks in one box, each at its own price',
      sp: '0',
      mrp: '0',
      image: 'snack-box.webp',
      vegNonvegBoth: '',
      avgRating: '4.2',
      newItem: 1,
      viewType: '2',
      dynamic_combo: 1,
      templates: [createStep('Fill your box', 208, [1, 4], [151])],
    },
  ],
}
