/*
 * Checks that the sandbox's data fits together, since its records refer to each other by plain
 * ids, slugs and image names. The full menu is created once and flattened into items, variants and
 * options, which most tests share and none changes. What a single outlet offers is checked through
 * `menuFeed` instead. Many tests collect the offending values and compare them with an empty list,
 * so that a failure names them.
 */
import { readFileSync } from 'node:fs'
import type { MenuItem, ToppingOption } from '../../App/records/menu'
import { wholeNumber } from '../../App/records/readers'
import { addresses } from './addresses'
import { customers } from './customers'
import { INCOMPLETE_OUTLET_ID } from './incompleteOutlet'
import { createMenu } from './menu'
import { menuFeed } from './menuFeed'
import { outlets } from './outlets'
import { promos } from './promos'
import { sections } from './sections'

const menu = createMenu()
const items = menu.sections.flatMap(section => section.items ?? [])
const variants = items.flatMap(item => item.variants ?? [])
/**
 * Options can contain further items. Those are added beside their option, one level deep.
 */
const options = menu.templates
  .flatMap(group => group.template ?? [])
  .flatMap(option => [option, ...(option.items ?? [])])
/**
 * Compares ids as text, so a number as `id` finds nothing. An unknown id gives an empty list,
 * which then fails the checks on length or content.
 */
const optionsOf = (id: unknown) => menu.templates.find(group => String(group.templateId) === id)?.template ?? []

/**
 * Keeps a value from its second appearance on: a, b, a gives a.
 */
const repeated = (values: unknown[]) => values.filter((value, index) => values.indexOf(value) !== index)

test('ids, slugs, phone numbers and tokens are unique', () => {
  // Items, variants and options are checked in one list, so an option can't have the id of an item
  // either.
  expect(repeated([...items, ...variants, ...options].map(({ id }) => id))).toEqual([])
  expect(repeated(menu.templates.map(({ templateId }) => templateId))).toEqual([])
  expect(repeated(items.map(({ itemSlug }) => itemSlug))).toEqual([])
  // Ids and slugs go into the same list, so a slug can't equal the id of another section.
  expect(repeated(sections.flatMap(({ id, slug }) => [id, slug]))).toEqual([])
  expect(repeated(outlets.flatMap(({ id, slug }) => [id, slug]))).toEqual([])
  expect(repeated(customers.flatMap(({ contactMappingId, phone, token }) => [contactMappingId, phone, token]))).toEqual(
    [],
  )
  expect(
    repeated(
      Object.values(addresses)
        .flat()
        .map(({ deliveryAddressId }) => deliveryAddressId),
    ),
  ).toEqual([])
})

/** Returns the ids of all option lists that an item or an option refers to. */
const named = (record: MenuItem & ToppingOption): unknown[] => [
  ...(record.templates ?? []).flatMap(step => [
    step.templateId,
    ...(step.tempCond ?? []).map(({ addOnId }) => addOnId),
  ]),
  ...(record.wizardSteps ?? []).map(step => step.vavazTemplateId),
  ...(record.template_arr ?? []).map(({ templateId }) => templateId),
]

test.each(outlets.map(outlet => [outlet.name, outlet] as const))(
  '%s has every item and option that its menu refers to',
  (_, outlet) => {
    // The `!` expects a feed with rows; without them this line throws and the test fails.
    const { menu: offered = [], templates = [], popular = [] } = menuFeed(outlet).rows!
    const dishes = offered.flatMap(section => section.items ?? [])
    const records = [
      ...dishes,
      ...dishes.flatMap(dish => dish.variants ?? []),
      ...templates.flatMap(group => group.template ?? []),
    ]
    // A list without options doesn't count as known, so a reference to an empty list fails as
    // well.
    const known = templates.filter(group => group.template?.length).map(group => String(group.templateId))
    expect(records.flatMap(named).filter(id => !known.includes(id as string))).toEqual([])
    expect(popular.length).toBeGreaterThan(4)
    // A popular item has to be on this outlet's own menu and must not have variants.
    expect(popular.filter(({ id }) => !dishes.some(dish => dish.id === id && !dish.variants?.length))).toEqual([])
    const meat = records.filter(record => ['non-veg', 'egg'].includes(record.vegNonvegBoth ?? ''))
    // Works in both directions: a purely vegetarian outlet must offer no meat or egg, and any
    // other outlet must offer at least one such record.
    expect(meat.length === 0).toBe(outlet.pureVegetarian === '1')
  },
)

test('every step of a combo has enough options, and every pizza of a two-for-one has its crusts', () => {
  const steps = items.filter(item => item.viewType === '2').flatMap(item => item.templates ?? [])
  // Keeps the loop below from passing with nothing to check. The meals in `combos.ts` alone have
  // 13 steps.
  expect(steps.length).toBeGreaterThan(8)
  // A step for two sides needs at least two options, or it couldn't be filled to its maximum with
  // different ones.
  for (const step of steps) expect(optionsOf(step.templateId).length).toBeGreaterThanOrEqual(Number(step.maxQty))
  const pairs = items.filter(item => item.viewType === '3').map(item => item.wizardSteps ?? [])
  for (const pair of pairs) {
    expect(pair).toHaveLength(2)
    // The crusts are looked for in the first list of each pizza, so the order of `template_arr`
    // matters.
    for (const pizza of pair.flatMap(step => optionsOf(step.vavazTemplateId)))
      expect(optionsOf(pizza.template_arr?.[0]?.templateId).map(({ itemName }) => itemName)).toContain('Hand Tossed')
  }
})

test('every item has a price, or options with one', () => {
  // One price above 0 is enough, on the item, on a variant or in the list of its first step. The
  // "Snack Box" costs 0 itself and passes through the prices of its snacks. A missing price
  // becomes NaN, which isn't above 0.
  const free = items.filter(item => {
    const choices = [item, ...(item.variants ?? []), ...optionsOf(item.templates?.[0]?.templateId)]
    return !choices.some(({ sp }) => Number(sp) > 0)
  })
  expect(free.map(({ itemName }) => itemName)).toEqual([])
})

test('the artwork contains every image', () => {
  // The paths are relative to the working directory, so the tests have to run from the folder that
  // contains `artwork`.
  const artworkText = ['food/menu', 'feed'].map(name => readFileSync(`artwork/${name}.mjs`, 'utf8')).join('\n')
  // Searching the JSON text finds images at any depth, and several in one field:
  // "fries.webp,cola.webp" gives fries and cola. The `imageName` of a section has no extension, so
  // it is added separately below.
  const names = JSON.stringify([menu, sections, outlets]).match(/[\w-]+(?=\.webp)/g)!
  // An image counts as present if its name is a key at the start of a line, indented by two
  // spaces, with or without quotes.
  const missing = [...new Set([...names, ...sections.map(({ imageName: picture }) => picture)])].filter(
    name => !new RegExp(`^ {2}'?${name}'?: `, 'm').test(artworkText),
  )
  expect(missing).toEqual([])
})

test('outlets are grouped by city, and have valid opening hours', () => {
  const cities = outlets.map(({ city }) => city)
  // Counts where a new city begins. Pune, Mysuru, Pune would make three beginnings for two cities
  // and fail.
  expect(cities.filter((city, index) => city !== cities[index - 1])).toHaveLength(new Set(cities).size)
  for (const outlet of outlets.filter(({ id }) => id !== INCOMPLETE_OUTLET_ID)) {
    expect(wholeNumber(outlet.onlineOrdersStartHours)).toBeLessThan(24)
    expect(wholeNumber(outlet.onlineOrdersEndMins)).toBeLessThan(60)
    // Joins both hours, as in "11,23", so that one pattern shows that each consists of digits
    // alone.
    expect([outlet.onlineOrdersStartHours, outlet.onlineOrdersEndHours].join()).toMatch(/^\d+,\d+$/)
  }
})

test('promo codes refer to existing sections', () => {
  // `valid_cond` lists slugs separated by commas. Promos without it are skipped.
  const slugs = promos.flatMap(({ valid_cond }) => (valid_cond ? valid_cond.split(',') : []))
  expect(slugs.filter(slug => !sections.some(section => section.slug === slug))).toEqual([])
})
