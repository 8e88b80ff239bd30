import { menuFeed } from '../../../sandbox/data/menuFeed'
import { outlets } from '../../../sandbox/data/outlets'
import type { ToppingGroup } from '../../records/customisation'
import type { MenuItem } from '../../records/menu'
import type { Loose } from '../../records/readers'
import {
  getDiscountFlowVavazItems,
  getHelperText,
  getTemplateIfExists,
  getTemplateIfExistsV4,
  getTemplateWithSectionsV2,
  getWizardList,
  getWizardListV2,
} from './menuFeedUtils'

const { menu = [], templates = [] } = menuFeed(outlets[0]).rows ?? {}
const itemOf = (id: string) => menu.flatMap(section => section.items ?? []).find(item => item.id === id)!
const optionsOf = (id: number) => templates.find(({ templateId }) => templateId === id)!.template!

test('getTemplateWithSectionsV2 gives each variant its own groups, written onto the menu’s record', () => {
  const margherita = itemOf('1301')
  const choices = getTemplateWithSectionsV2(margherita, templates)
  expect(choices).toEqual({ sectionName: 'Margherita', template: margherita.variants })
  const [crust, vegetables] = margherita.variants![1].toppings!
  expect(crust).toMatchObject({ minQty: '1', maxQty: '1', sectionName: optionsOf(102)[0].sectionName })
  expect(crust.items).toBe(optionsOf(102))
  expect(vegetables.items).toBe(optionsOf(112))
})

test('getTemplateWithSectionsV2 returns the groups of an item without variants', () => {
  const [first, ...others] = getTemplateWithSectionsV2(itemOf('1801'), templates) as object[]
  expect(first).toEqual({
    template: optionsOf(151),
    minQty: '0',
    maxQty: '3',
    sectionName: '',
    help_text: optionsOf(151)[0].help_text,
  })
  expect(others).toEqual([])
})

test('getTemplateWithSectionsV2 also finds a group by a number', () => {
  const [group] = getTemplateWithSectionsV2({ templates: [{ templateId: 151 }] }, templates) as ToppingGroup[]
  expect(group.template).toBe(optionsOf(151))
})

test.each<[string, MenuItem | undefined, unknown]>([
  ['no item', undefined, {}],
  ['an item without groups', { templates: [] }, {}],
  ['an unknown group', { templates: [{ templateId: '999' }] }, []],
])('getTemplateWithSectionsV2 returns no groups for %s', (_, item, choices) => {
  expect(getTemplateWithSectionsV2(item, templates)).toEqual(choices)
})

test.each<[Loose, number | null]>([
  ['201', 201],
  ['201,206', 206],
  ['201,999', 201],
  ['201, 206', 201],
  [201, 201],
  [undefined, null],
])('getTemplateIfExists(%j) returns template %j', (ids, found) => {
  expect(getTemplateIfExists(ids, templates)).toEqual(found ? optionsOf(found) : [])
})

test('getWizardList builds a combo’s steps with the limits of their toppings, or null if one can’t be built', () => {
  const [pizza, side, drink] = getWizardList(itemOf('1202'), templates)!
  expect(pizza.templateIdList).toBe(optionsOf(202))
  expect(pizza.templates!.map(([group]) => group.templates)).toEqual([optionsOf(101), optionsOf(111)])
  expect(side.templates![0][0].templates[0]).toMatchObject({
    addon_item_selection_min: '0',
    addon_item_selection_max: '3',
  })
  expect(drink.templates).toEqual([])

  expect(getWizardList({ templates: [{ isPPItem: 1 }, { isPPItem: '1' }] }, templates)).toBeNull()
  expect(getWizardList(undefined, templates)).toEqual([])
})

test('getWizardListV2 builds two steps for a two-for-one item and doesn’t change the menu', () => {
  const { wizardSteps } = itemOf('1101')
  const steps = getWizardListV2(wizardSteps, templates)!
  expect(steps.map(({ vavazTemplates }) => vavazTemplates)).toEqual([optionsOf(301), optionsOf(302)])
  expect(steps[0]).toMatchObject({ headerName: 'First pizza', minQty: 1, maxQty: 1, isPPItem: 1 })
  expect(wizardSteps![0]).not.toHaveProperty('vavazTemplates')
  expect(getWizardListV2([], templates)).toBeUndefined()

  const [crusts] = getTemplateIfExistsV4(steps[0].vavazTemplates![0].template_arr, templates)
  expect(crusts[0]).toMatchObject({ addon_item_selection_min: '1', addon_item_selection_max: '1' })
})

test('getDiscountFlowVavazItems finds the variants of variants', () => {
  const dish = { id: 33, templates: [{ templateId: '151', minQty: '1' }] }
  const offers = [{ items: [{ id: 11, variants: [{ id: 22, variants: [dish] }] }] }]
  expect(getDiscountFlowVavazItems('33', offers, templates)).toMatchObject([{ minQty: '1' }])
  expect(getDiscountFlowVavazItems('22', offers, templates)).toEqual([])
})

test.each([
  [1, '1', 'Please select any one option'],
  ['0', '3', 'You can choose up to 3 option(s)'],
  ['1', '2', 'Select a minimum of 1 and a maximum of 2'],
  ['2', '0', null],
  [undefined, undefined, null],
])('getHelperText for %j to %j options returns %j', (min, max, hint) => {
  expect(getHelperText(min, max)).toBe(hint)
})
