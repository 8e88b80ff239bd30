import type { MenuItem } from '../../records/menu'
import { hasEmbeddedOptions, isCustomisable, isUnavailable } from './itemAvailability'

const [counting, notCounting] = [{ inventoryFlow: '1' }, { inventoryFlow: '0' }]

test.each<[MenuItem, typeof counting | '' | null, boolean]>([
  [{ status: '1', out_of_stock: '0' }, counting, false],
  [{ status: -1 }, notCounting, true],
  [{ out_of_stock: 1 }, null, true],
  [{ quantity: '0' }, counting, true],
  [{ quantity: '0' }, notCounting, false],
  [{ quantity: '0' }, '', false],
  [{ quantity: 0 }, counting, false],
  [{ quantity: 'null' }, counting, false],
  [{ quantity: '0', iQty: '24' }, counting, false],
  [{ quantity: '24', iQty: '0' }, counting, true],
])('isUnavailable(%j, %j) returns %s', (item, outlet, unavailable) => {
  expect(isUnavailable(item, outlet)).toBe(unavailable)
})

test.each<[MenuItem, boolean, boolean]>([
  [{ variantsAvailable: 1 }, true, true],
  [{ variantsAvailable: '1' }, false, false],
  [{ templateId: '101,111' }, true, true],
  [{ templateId: '0' }, false, false],
  [{ templateId: 'null' }, false, false],
  [{ template: [{}] }, true, true],
  [{ viewType: '1', templates: [{ templateId: '151' }] }, false, false],
  [{ viewType: '2', templates: [{ isPPItem: 1 }] }, true, false],
  [{ viewType: '3', wizardSteps: [{ vavazTemplateId: '301' }] }, true, false],
  [{ viewType: '3', wizardSteps: [] }, false, false],
])('isCustomisable and hasEmbeddedOptions for %j return %s and %s', (item, customisable, inPlace) => {
  expect([isCustomisable(item), hasEmbeddedOptions(item)]).toEqual([customisable, inPlace])
})
