/*
 * Checks which cart lines get marked with the price that the customer knew before the server
 * charged another. The cases compare the lines before and after a reply; the last test adds the
 * effect of a freshly loaded menu.
 */
import { resetAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import { forgetKnownPrices, markPriceChanges } from './knownPrices'

// The reload must report success, or the time of the menu check isn't set.
jest.mock('../menu/menuFeed', () => ({ refreshMenu: async () => true }))

const inMenu = (price: string): CartLine => ({ itemId: '1', itemPrice: price })
const onServer = (price: string): CartLine => ({ itemId: '1', price, isItemAddedToCart: true })
const read = { ...onServer('139'), knownPrice: 109 }

// With two units, 109 and 139 before and 139 twice after, the first line uses up the 139 and the
// second is marked with 109.
test.each<[string, CartLine[], CartLine[], (number | undefined)[]]>([
  ['one unit costs more', [inMenu('109')], [onServer('139')], [109]],
  [
    'one of two units costs more',
    [onServer('109'), inMenu('139')],
    [onServer('139'), onServer('139')],
    [undefined, 109],
  ],
  [
    'an item has two prices',
    [onServer('109'), onServer('89')],
    [onServer('89'), onServer('109')],
    [undefined, undefined],
  ],
  [
    'one unit belongs to a pack',
    [onServer('0'), inMenu('109')],
    [onServer('109'), onServer('0')],
    [undefined, undefined],
  ],
  ['the customer hasn’t read of it yet', [read], [onServer('139')], [109]],
  ['the previous price is back', [read], [onServer('109')], [undefined]],
])('markPriceChanges remembers the known price of units that have changed: %s', (_, previous, lines, known) => {
  expect(markPriceChanges(previous, lines).map(({ knownPrice }) => knownPrice)).toEqual(known)
})

test('markPriceChanges ignores a server that always charges more than its menu shows, once the customer knows', async () => {
  // A line with a known price is needed here: without one, forgetKnownPrices returns before it
  // loads the menu. The check time outlives this test, so cases with menu prices have to run
  // earlier.
  resetAppState({ addedMenuItems: [read] })
  await forgetKnownPrices()
  const marks = [inMenu('109'), onServer('109')].map(line => markPriceChanges([line], [onServer('139')])[0]!.knownPrice)
  expect(marks).toEqual([undefined, 109])
})
