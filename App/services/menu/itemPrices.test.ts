import { menuFeed } from '../../../sandbox/data/menuFeed'
import { outlets } from '../../../sandbox/data/outlets'
import type { MenuItem } from '../../records/menu'
import { computePriceModel, lowestTemplatePrice, savingLabel } from './itemPrices'

const { menu = [], templates = [] } = menuFeed(outlets[0]).rows ?? {}
const items = menu.flatMap(section => section.items ?? [])
const itemOf = (id: string, changes?: MenuItem) => ({ ...items.find(item => item.id === id), ...changes })

test.each<[string, MenuItem, string, string, string]>([
  ['a single price', itemOf('2102'), '₹65', '', ''],
  ['a struck price', itemOf('1201'), '₹199', '₹238', 'Save 16%'],
  ['a saving of exactly 10%', itemOf('2102', { sp: '180', mrp: '200' }), '₹180', '₹200', 'Save ₹20'],
  ['paise', itemOf('2102', { sp: '99.50', mrp: '99.50' }), '₹99.5', '', ''],
  ['the cheapest variant', itemOf('1301'), '₹189', '₹229', 'Save 17%'],
  [
    'variantsAvailable as a text, which means no variants',
    itemOf('1301', { variantsAvailable: '1', sp: '70', mrp: '70' }),
    '₹70',
    '',
    '',
  ],
  ['the cheapest option', itemOf('1701'), 'Starts @ ₹179', '', ''],
  ['unknown options', itemOf('1701', { templates: [], templateId: '999' }), 'Starts @ ₹0', '', ''],
  ['two for one', itemOf('1101'), 'Starts @ ₹359', '', ''],
  ['two for one and an mrp in another format', itemOf('1101', { mrp: '359.00' }), '₹359', '', ''],
  ['a price of 0', itemOf('2102', { sp: '0', mrp: '100' }), '₹0', '₹100', ''],
])('price, struck price and saving of an item with %s', (_, item, price, struck, saving) => {
  const model = computePriceModel(item, templates)
  expect([model.priceLabel, model.strikePriceLabel, savingLabel(model)]).toEqual([price, struck, saving])
  expect(model.enableStrikePrice).toBe(struck !== '')
})

test('computePriceModel has no displayPrice for an item without a price; every item of the menu has one', () => {
  const isHidden = (item: MenuItem) => Number.isNaN(computePriceModel(item, templates).displayPrice)
  expect([itemOf('2102', { sp: undefined }), itemOf('1301', { variants: [] })].filter(isHidden)).toHaveLength(2)
  expect(items.filter(isHidden)).toEqual([])
})

test('lowestTemplatePrice uses the last template with the id, and prefers the item’s groups to its templateId', () => {
  const lists = ['150', '120'].map(sp => ({ templateId: 7, template: [{ sp }, { sp: '135' }] }))
  expect(lowestTemplatePrice({ templateId: '7,8' }, lists)).toBe(120)
  expect(lowestTemplatePrice({ templateId: '7', templates: [{ templateId: '8' }] }, lists)).toBe(0)
})
