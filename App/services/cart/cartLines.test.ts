/*
 * Follows lines from the functions that add them into app state, storage and the analytics events,
 * and then out again by `removeOneLine`. Only the analytics module is replaced by a mock in these
 * tests, so state and storage are compared as the real helpers leave them. Both must hold the same
 * lines after every change.
 */
import { getAppState, resetAppState } from '../../core/AppContext'
import type { MenuItem } from '../../records/menu'
import { fbAddToCartEvent } from '../analytics/analyticsEvents'
import { getAddedMenuItems } from '../storage/storageHelpers'
import { appendLines, itemLineCount } from './cartLines'
import { addPlainLine, addVariantLine, addWizardLine } from './itemLines'
import { removeOneLine } from './removeOneLine'

jest.mock('../analytics/analyticsEvents', () => ({ fbAddToCartEvent: jest.fn() }))

const cola: MenuItem = { id: 12, itemName: 'Cola', sp: '45', tax: '5' }
const lines = () => getAppState().addedMenuItems
const stored = async () => JSON.parse((await getAddedMenuItems())!)

// The events are compared as a complete list, so calls from an earlier test must be cleared. The
// outlet's id, locality and city end up in each event.
beforeEach(async () => {
  jest.clearAllMocks()
  resetAppState({ currentStoreData: { id: '421', locality: 'Banyan Park', city: 'Pune' } })
})

test('plain items, options, variants and wizards become lines that are saved and reported', async () => {
  addPlainLine(cola)
  addPlainLine(cola, [{ id: '7', itemName: 'Ice', sp: '5', description: 'cold' }])
  const variant = { itemId: '131', qty: '1', parentItemId: '0', price: '199', itemName: 'Regular', subItems: [] }
  addVariantLine({ id: '13', itemName: 'Margherita', sp: '0' }, variant)
  addWizardLine(
    { id: '11', itemName: 'Two Pizzas' },
    { itemId: '11', subItems: [{ price: '299.50' }, { price: '99' }, {}] },
  )

  // The id stays the number 12, as in the menu, and a plain line has no `qty`. The option loses
  // its description.
  const drink = { itemId: 12, itemName: 'Cola', parentItemId: '0', itemPrice: '45', tax: '5' }
  expect(await stored()).toEqual([
    { ...drink, subItems: [] },
    { ...drink, subItems: [{ itemId: '7', parentItemId: '0', qty: '1', price: '5', itemName: 'Ice' }] },
    { itemId: '13', parentItemId: '0', qty: '1', price: '0', itemName: 'Margherita', subItems: [variant] },
    { itemId: '11', subItems: [{ price: '299.50' }, { price: '99' }, {}] },
  ])
  // The round trip through JSON drops undefined fields, which storage can't hold either.
  expect(await stored()).toEqual(JSON.parse(JSON.stringify(lines())))
  expect(itemLineCount(lines(), '12')).toBe(2)
  const outlet = ['421', 'Banyan Park', 'Pune']
  // The second cola reports 2, its number of units so far, and its price leaves out the ice. The
  // wizard's price is the sum of its parts: 299.50 + 99 + 0 for the part without a price.
  expect(jest.mocked(fbAddToCartEvent).mock.calls).toEqual([
    ['Cola', 12, '45', 1, ...outlet],
    ['Cola', 12, '45', 2, ...outlet],
    ['Regular', '131', '199', 1, ...outlet],
    ['Two Pizzas', '11', 398.5, 1, ...outlet],
  ])
})

test('minus removes the newest unsent unit, or the newest with the same choices, without the server', async () => {
  const [plain, iced] = [
    { itemId: '12', subItems: [] },
    { itemId: 12, subItems: [{ itemId: '7' }] },
  ]
  // The copies make each line an object of its own, since `dropLine` tells equal lines apart by
  // identity. With '7' the last iced line goes; without choices the newest line goes, which is
  // then the second plain one.
  appendLines({ ...plain }, { ...iced }, { ...plain }, { ...iced })
  expect(await removeOneLine(12, '7')).toBe(true)
  expect(lines()).toEqual([plain, iced, plain])
  expect(await removeOneLine('12')).toBe(true)
  expect(await stored()).toEqual([plain, iced])
})
