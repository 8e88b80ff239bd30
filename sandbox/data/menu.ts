/*
 * Assembles the complete menu from the tables of sections, combos, dishes and toppings. Each
 * section gets its combos first and then its dishes; dishes are expanded from their rows, and both
 * kinds pass through the same step that adds default fields. Items refer to option groups by id,
 * and the groups themselves are returned beside the sections. The helpers are constants declared
 * below their first use, so a menu can only be created once the module has loaded.
 */
import type { TemplateRef } from '../../App/records/customisation'
import type { MenuItem, MenuSection, NutritionFact, ToppingTemplate } from '../../App/records/menu'
import { combos, comboTemplates } from './combos'
import { type ItemRow, itemRows } from './itemRows'
import { type SectionRow, sections } from './sections'
import { pizzaGroups, refTo, toppings } from './toppings'

/**
 * The two lists belong together: items in `sections` only name their option groups, whose content
 * is in `templates`.
 */
export type Menu = { sections: MenuSection[]; templates: ToppingTemplate[] }

/** Creates the menu anew with each call, because tests change its records. */
export const createMenu = (): Menu =>
  structuredClone({
    sections: sections.map(section => ({
      sectionId: section.id,
      sectionName: section.name,
      image: `${section.imageName}.webp`,
      ...(section.viewType && { viewType: section.viewType }),
      items: [
        ...(combos[section.slug] ?? []).map(combo => fillItem(section, combo)),
        ...(itemRows[section.slug] ?? []).map(row => createItem(section, row)),
      ],
    })),
    templates: [...toppings, ...comboTemplates],
  })

/**
 * The index matches that in `prices`: 0 is the regular size. Cola has its own `sizes`, or its can
 * would be called 'Regular (serves 1)'.
 */
const pizzaSizes = ['Regular (serves 1)', 'Medium (serves 2)', 'Large (serves 4)']

/** Ids of the option groups for the items of each section, by size and diet. */
const groupsOf: Record<string, (size: number, diet: string) => number[]> = {
  'classic-veg-pizzas': pizzaGroups,
  'gourmet-veg-pizzas': pizzaGroups,
  'chicken-pizzas': pizzaGroups,
  'pizza-for-one': (size, diet) => [...pizzaGroups(size, diet), 131],
  'your-own-pizza': () => [141, 142, 143],
  // Dips opt out with an empty `groups` list in their rows. Sections without an entry here, such
  // as drinks, get groups only from their rows.
  sides: () => [151],
  'chicken-bites': () => [151],
  'pasta-and-salad': () => [161, 162],
}

function createItem(section: SectionRow, row: ItemRow): MenuItem {
  const [id, itemName, imageName, vegNonvegBoth, prices, avgRating, kcal, description, more = {}] = row
  // Without former prices `mrp` equals `sp`. The default for `quantity` replaces only undefined,
  // so a stock of 0 stays '0' (Glazed Doughnuts), while uncounted stock becomes ''.
  const { mrps = prices, sizes = pizzaSizes, quantity = '' } = more
  // Counts sizes from 1, unlike `price`. With `??` an empty list in the row stands and isn't
  // replaced by the section's groups.
  const groups = (size: number) => (more.groups ?? groupsOf[section.slug]?.(size, vegNonvegBoth) ?? []).map(refTo)
  const shared = { description, image: `${imageName}.webp`, vegNonvegBoth, avgRating }
  // Filters look at each size separately.
  const { recommended = 0, newItem = 0, custom_tags = '' } = more.own ?? {}
  const tags = { recommended, newItem, custom_tags }
  // Counts sizes from 0. For Margherita `price(1)` gives sp '359' and mrp '399'; an empty price
  // list gives '0' for both.
  const price = (size: number) => ({ sp: String(prices[size] ?? 0), mrp: String(mrps[size] ?? 0) })

  // A variant's id is the parent's id plus the size from 1, so the large Margherita is 13013. The
  // initial orders refer to such ids, so reordering prices would change what they mean.
  if (prices.length > 1)
    return fillItem(section, {
      ...shared,
      id,
      itemName,
      // The variants have the prices.
      sp: '0',
      mrp: '0',
      variantsAvailable: 1,
      variants: prices.map((_, size) =>
        fillItem(section, {
          ...shared,
          ...price(size),
          ...tags,
          ...choicesOf(section, groups(size + 1)),
          id: `${id}${size + 1}`,
          parentId: id,
          itemName: sizes[size],
          itemSlug: `${slugOf(itemName)}-${size + 1}`,
        }),
      ),
      nutrition: nutritionOf(kcal, vegNonvegBoth),
      ...more.own,
    })
  return fillItem(section, {
    ...shared,
    ...price(0),
    id,
    itemName,
    quantity: String(quantity),
    iQty: String(quantity),
    ...choicesOf(section, groups(1)),
    nutrition: nutritionOf(kcal, vegNonvegBoth),
    ...more.own,
  })
}

/** If `templateId` names the groups too, the choices open on the item's detail sheet. */
const choicesOf = ({ slug }: SectionRow, templates: TemplateRef[]): MenuItem => ({
  templates,
  templateId: slug.includes('pizza') ? templates.map(({ templateId }) => templateId).join(',') : '0',
})

/** Adds the fields that an item lacks. */
const fillItem = (section: SectionRow, own: MenuItem): MenuItem => ({
  sectionId: section.id,
  parentId: '0',
  itemSlug: slugOf(own.itemName ?? ''),
  tax: '5',
  secondaryImages: '',
  recommended: 0,
  newItem: 0,
  custom_tags: '',
  status: '1',
  out_of_stock: '0',
  quantity: '',
  iQty: '',
  start_time: '11',
  variantsAvailable: 0,
  variants: [],
  viewType: '1',
  templates: [],
  templateId: '0',
  content: reheatingTips[section.slug] ?? '',
  ...own,
})

/**
 * Each run of other characters becomes one hyphen: 'Margherita for One' gives
 * 'margherita-for-one'.
 */
const slugOf = (name: string) => name.toLowerCase().replace(/[^a-z0-9]+/g, '-')

const reheatPizza =
  '<p>Five minutes on the middle shelf at 180 °C, straight on the rack.</p><p>No microwave: it makes the crust chewy.</p>'
/**
 * Keyed by section slug. Sections without a tip, such as desserts, get an empty `content`.
 */
const reheatingTips: Record<string, string> = {
  'classic-veg-pizzas': reheatPizza,
  'gourmet-veg-pizzas': reheatPizza,
  'chicken-pizzas': reheatPizza,
  'pizza-for-one': reheatPizza,
  sides: '<p>Three minutes at 200 °C make it crisp again.</p>',
  'chicken-bites': '<p>Four minutes at 200 °C make it crisp again.</p>',
  'pasta-and-salad': '<p>Warm pasta in a pan with a spoonful of water. Keep salad cold.</p>',
}

/** A rough estimate: a sixth of the energy is protein, half is carbohydrates, the rest is fat. */
const nutritionOf = (kcal: number, diet: string): NutritionFact[] => [
  { label: 'Energy', display_flag: '1', amount: String(kcal), unit: 'kcal' },
  { label: 'Protein', display_flag: '1', amount: String(Math.round(kcal / 6 / 4)), unit: 'g' },
  { label: 'Carbohydrates', display_flag: '1', amount: String(Math.round(kcal / 2 / 4)), unit: 'g' },
  { label: 'Fat', display_flag: '1', amount: String(Math.round(kcal / 3 / 9)), unit: 'g' },
  {
    label: 'Allergens',
    display_flag: '2',
    info: diet === 'egg' ? 'Wheat, milk, egg' : 'Wheat, milk',
    remarks: 'Made in a kitchen that also handles nuts',
  },
  { display_flag: '3', label: 'Good to know', values: [{ label: 'Figures are for', value: 'the smallest size' }] },
]
